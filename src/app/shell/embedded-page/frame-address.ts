import { inject, Service } from '@angular/core';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { isRecord } from '../../core/util/json';
import { namedLink, withQuery } from '../navigation/link-address';
import { SiteOpener } from '../navigation/site-opener';
import type { StoredRedirect } from './page-messages';

const KEY = 'IframeUrlRedirect';

/** Tells a page that it is embedded, and in whose page. */
export const embeddedIn = (address: string, parent: string, startingPoint?: string): string => {
  const start = startingPoint ? `&starting_point=${encodeURIComponent(startingPoint)}` : '';
  const query = `iframe_rendering=true&url_parent=${encodeURIComponent(parent)}${start}`;
  return withQuery(address, query);
};

/** The address that the frame shows: the one asked for, or one that an earlier page left for now. */
@Service()
export class FrameAddress {
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);
  readonly #siteOpener = inject(SiteOpener);

  async leave(redirect: StoredRedirect): Promise<void> {
    await this.#storage.set(KEY, { ...redirect, remoteId: this.#remoteId });
  }

  async of(asked: string, parent: string): Promise<string> {
    const redirect = await this.#take();
    // "/examen-code/nouveau" stands in our table as "examen-code-nouveau".
    const link = redirect?.url.replaceAll('/', '-').replace(/^-/, '') ?? '';
    const instead = namedLink(link) ? await this.#siteOpener.getSecuredUrl(link, {}) : null;
    if (!redirect || !instead?.ok) return embeddedIn(asked, parent);
    return embeddedIn(instead.value, new URL(parent).hostname, redirect.route);
  }

  /** It holds once, and for the student who was there. */
  async #take(): Promise<StoredRedirect | null> {
    const stored = await this.#storage.get<unknown>(KEY);
    if (stored === null) return null;
    await this.#storage.remove(KEY).catch(() => undefined);
    const own = isRecord(stored) && stored['remoteId'] === this.#remoteId;
    return own && typeof stored['url'] === 'string' ? (stored as StoredRedirect) : null;
  }

  get #remoteId(): string {
    return this.#student.student?.remoteId ?? '';
  }
}
