/*
 * Lays a film over the whole page, provided its address lies on the video host. The address passes
 * through `trusted`, which yields either a value the iframe may load or null, and with null only
 * the close button is drawn. Button and Escape key both emit `closed`; the panel doesn't hide
 * itself, so the parent has to remove it.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { liesIn } from '../../../core/http/own-servers';
import { outsideSites } from '../../../shell/navigation/outside-sites';
import { HoldFocus, QrnIcon } from '../../../ui';

/** The film about the training that a training account (CPF) pays. */
export const trainingFilm = `${outsideSites.videos}/embed/formation-cpf?autoplay=1`;

/** A film of our video host, over the whole page. Any other address shows nothing. */
@Component({
  selector: 'video-panel',
  imports: [QrnIcon],
  hostDirectives: [HoldFocus],
  template: `
    <button type="button" class="disc" aria-label="Fermer" (click)="closed.emit()">
      <qrn-icon name="Times" />
    </button>
    @if (trusted(); as film) {
      <iframe
        title="Vidéo"
        loading="lazy"
        allow="autoplay; fullscreen"
        allowfullscreen
        [src]="film"
      ></iframe>
    }
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: 3080;
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
      padding: calc(var(--space-2) + var(--ion-safe-area-top, 0px)) 0
        var(--ion-safe-area-bottom, 0px);
      background: var(--color-black);
    }
    .disc {
      align-self: end;
      margin-right: var(--space-3);
    }
    iframe {
      flex: 1;
      width: 100%;
      border: 0;
    }
  `,
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    'aria-label': 'Vidéo',
    '(document:keydown.escape)': 'closed.emit()',
  },
})
export class VideoPanel {
  readonly address = input.required<string>();
  readonly closed = output();

  readonly #sanitizer = inject(DomSanitizer);
  /**
   * Angular refuses a plain string as an iframe's source, hence the bypass, and the host check
   * before it is what limits it. `canParse` goes first because `new URL` throws on an empty or
   * relative address. Being computed, the result stays the same object while the address does, so
   * the film isn't loaded anew at each change detection.
   */
  protected readonly trusted = computed(() => {
    const address = this.address();
    const ours = URL.canParse(address) && liesIn(new URL(address), outsideSites.videos);
    return ours ? this.#sanitizer.bypassSecurityTrustResourceUrl(address) : null;
  });
}
