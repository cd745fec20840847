/*
 * Draws an iframe for an embedded player page and a video element for a plain file, both in a
 * dialog that holds the focus. What to show comes from the overlay's signal alone: setting a film
 * makes the dialog appear, and Escape or the cross clears it again.
 */
import { Component, computed, inject } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { HoldFocus } from '../../ui/dialog/hold-focus';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { VideoOverlay } from './video-overlay';

/** Draws the film of the page's `VideoOverlay`, over the whole page. */
@Component({
  selector: 'video-panel',
  imports: [HoldFocus, QrnIcon],
  template: `
    @if (overlay.film(); as film) {
      <div holdFocus role="dialog" aria-modal="true" aria-label="Vidéo" (escaped)="overlay.hide()">
        <button type="button" class="disc" aria-label="Fermer" (click)="overlay.hide()">
          <qrn-icon name="Times" />
        </button>
        @if (frame(); as address) {
          <iframe
            title="Vidéo"
            loading="lazy"
            allow="autoplay; fullscreen"
            allowfullscreen
            [src]="address"
          ></iframe>
        } @else {
          <video autoplay controls playsinline tabindex="0" [src]="film.address"></video>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    div {
      position: fixed;
      inset: 0;
      z-index: 3080;
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
      padding: calc(var(--space-2) + var(--ion-safe-area-top, 0px)) 0
        var(--ion-safe-area-bottom, 0px);
      overflow: auto;
      overscroll-behavior: contain;
      background: var(--color-black);
    }
    .disc {
      align-self: end;
      margin-right: var(--space-3);
    }
    iframe,
    video {
      flex: 1;
      width: 100%;
      min-height: 0;
      border: 0;
    }
    video {
      max-width: 1008px;
      margin-inline: auto;
    }
  `,
})
export class VideoPanel {
  /**
   * The overlay has no root provider, so the panel works only inside a page that provides one.
   */
  protected readonly overlay = inject(VideoOverlay);
  readonly #sanitizer = inject(DomSanitizer);

  /** The overlay has checked the address. */
  protected readonly frame = computed(() => {
    // Being computed, it hands out the same object until the film changes; a new one at each check
    // would load the iframe again.
    const film = this.overlay.film();
    // Only showEmbed() sets `embedded`, after it has compared the address with the video host. An
    // address from showVideo() has had no such check and must not get here; null sends it to the
    // video element.
    return film?.embedded ? this.#sanitizer.bypassSecurityTrustResourceUrl(film.address) : null;
  });
}
