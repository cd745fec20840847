import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { outsideSites } from '../../../environments/outside-sites';
import { liesIn, urlOf } from '../../core/http/own-servers';
import { NetworkService } from '../../core/network/network-service';
import { NavigationService } from '../navigation/navigation-service';

/** The film over one page, which names this in its `providers` and holds a `<video-panel />`. */
@Injectable()
export class VideoOverlay {
  readonly #network = inject(NetworkService);
  readonly #navigation = inject(NavigationService);
  readonly #leaving = inject(DestroyRef);
  readonly #film = signal<{ address: string; embedded: boolean } | null>(null);

  readonly film = this.#film.asReadonly();
  /** The page hides its bars meanwhile. */
  readonly shown = computed(() => this.#film() !== null);

  /** A player page of our video host, and no other. Offline it is kept for `replay()`. */
  async showEmbed(address: string): Promise<void> {
    const url = urlOf(address);
    if (!url || !liesIn(url, outsideSites.videos)) return;
    if (!this.#network.isOffline()) return this.#film.set({ address, embedded: true });
    await this.#navigation.saveLinkToReload({ modalToOpenOnReload: address });
  }

  /** A video file. */
  showVideo(address: string): void {
    this.#film.set({ address, embedded: false });
  }

  /** When the page has loaded: shows, once, the film that a lost connection stopped. */
  async replay(): Promise<void> {
    if (this.#network.isOffline() || this.#leaving.destroyed) return;
    const address = await this.#navigation.takeModalToOpen();
    if (address && !this.#leaving.destroyed) await this.showEmbed(address);
  }

  hide(): void {
    this.#film.set(null);
  }
}
