/*
 * Presents the licence pack and a film as two buttons, each with its own output, below a checkout
 * notice. It holds no state and fetches nothing itself: the parent supplies the price and decides
 * what a press leads to.
 */
import { Component, input, output } from '@angular/core';
import { CheckoutNotice } from '../../../shell/checkout/checkout-notice';
import { QrnIcon, QrnPicture } from '../../../ui';

/** The top of the sales page: the licence pack, and the film about the lessons. */
@Component({
  selector: 'pack-pitch',
  imports: [CheckoutNotice, QrnIcon, QrnPicture],
  template: `
    <checkout-notice [of]="['licencePack', 'hours']" />
    <button type="button" class="card pack" (click)="chosen.emit()">
      <span class="words">
        <b class="name">Découvrir le Vadi Zidera</b>
        <span>
          La meilleure formation au code de la route et à la conduite
          {{ isExact() ? 'pour seulement' : 'à partir de' }} <b>{{ price() }}</b>
        </span>
      </span>
      <span class="round-arrow"><qrn-icon name="ArrowRight" /></span>
      <span class="town">
        <qrn-picture name="office-building" [size]="56" />
        <qrn-picture name="vertical-traffic-light" [size]="32" />
        <qrn-picture name="automobile" [size]="48" />
        <qrn-picture name="classical-building" [size]="52" />
        <qrn-picture name="office-building" [size]="44" />
      </span>
    </button>
    <button type="button" class="film" aria-label="Voir la vidéo" (click)="played.emit()">
      <img src="quorna-assets/mascot.svg" alt="" width="112" height="112" />
      <span class="disc"><qrn-icon name="Play" /></span>
    </button>
  `,
  styleUrl: './pack-pitch.css',
})
export class PackPitch {
  /**
   * Printed as it comes, so the caller formats it, as HomeState does for packPermisPrice with
   * euros(). The words before it depend on isExact: "pour seulement" when true, "à partir de" when
   * false.
   */
  readonly price = input.required<string>();
  /** It is the price of the student's own zone. */
  readonly isExact = input.required<boolean>();
  readonly chosen = output();
  /**
   * The film does not play here. Its button holds only pictures, so the aria-label is what names
   * it to a screen reader.
   */
  readonly played = output();
}
