import { inject, Service } from '@angular/core';
import type { NavigationOptions } from '../../core/ports/links';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { isRecord } from '../../core/util/json';

/** What a lost connection stopped: one of our pages, or a web page asked for on one of them. */
export type OfflineLastLink =
  | { type: 'app'; link: string; modalToOpenOnReload?: string }
  | { type: 'siteopener'; from: string; link: string; options: NavigationOptions | null };

/** Keeps one such link for each student. */
@Service()
export class KeptLink {
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);

  async keep(link: OfflineLastLink): Promise<void> {
    await this.#storage.set(this.#key, link);
  }

  async read(): Promise<OfflineLastLink | null> {
    const kept = await this.#storage.get<unknown>(this.#key);
    return isRecord(kept) && typeof kept['link'] === 'string' ? (kept as OfflineLastLink) : null;
  }

  /** The video or page that the present page was to show; only once. */
  async takeModalToOpen(): Promise<string | null> {
    const kept = await this.read();
    if (kept?.type !== 'app' || !kept.modalToOpenOnReload) return null;
    await this.#storage.remove(this.#key);
    return kept.modalToOpenOnReload;
  }

  get #key(): string {
    return `${this.#student.student?.remoteId ?? 'GUEST'}-OfflineLastLink`;
  }
}
