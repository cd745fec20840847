import { Component, inject, input, linkedSignal, resource } from '@angular/core';
import type { Position } from '../../../platform/map/position';
import { STREET_PICTURES } from '../../../platform/map/street-pictures';
import { QrnIcon } from '../../icon/qrn-icon';

/** What a place looks like from the street; its address where nobody has taken a picture. */
@Component({
  selector: 'qrn-street-view',
  imports: [QrnIcon],
  templateUrl: './qrn-street-view.html',
  styleUrl: './qrn-street-view.css',
})
export class QrnStreetView {
  readonly position = input.required<Position | null>();
  readonly address = input.required<string>();

  readonly #pictures = inject(STREET_PICTURES);
  protected readonly picture = resource({
    params: () => this.position() ?? undefined,
    loader: ({ params, abortSignal }) => this.#pictures.at(params, abortSignal),
  });
  protected readonly broken = linkedSignal({ source: this.position, computation: () => false });
  protected readonly canEnlarge = document.fullscreenEnabled;

  /** A picture that goes all round is turned to the north, another to its middle. */
  protected turn(strip: HTMLElement, image: HTMLImageElement, azimuth: number): void {
    const allRound = image.naturalWidth >= 2 * image.naturalHeight;
    const share = allRound ? (1.5 - azimuth / 360) % 1 : 0.5;
    strip.scrollLeft = share * strip.scrollWidth - strip.clientWidth / 2;
  }

  protected enlarge(figure: HTMLElement): void {
    const change = document.fullscreenElement
      ? document.exitFullscreen()
      : figure.requestFullscreen();
    change.catch(() => undefined);
  }
}
