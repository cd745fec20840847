/*
 * Draws a promotion as one large button that emits `opened` wherever it is pressed. 'happygift'
 * strikes out the given price beside a fixed one, and the other template shows the seasonal offer.
 */
import { Component, input, output } from '@angular/core';
import { type PromoTemplate, SEASONAL_OFFER } from '../promotions';

/**
 * The inner "Profiter de l'offre" is a span, since a button may not hold another button.
 */
@Component({
  selector: 'promo-card',
  template: `
    <button type="button" class="big-card p2" (click)="opened.emit()">
      @if (template() === 'happygift') {
        <b>
          Vadi Zidera<br /><s>{{ price() }}</s> 699€
        </b>
        Offre limitée
      } @else {
        <span>Qui dit Noël, dit cadeau 🎁&nbsp;!<br />{{ offer }}</span>
        <span class="btn white small">Profiter de l'offre</span>
      }
    </button>
  `,
  styles: `
    button {
      width: 100%;
      text-align: start;
    }
    .btn {
      align-self: end;
    }
    @media (width < 768px) {
      .btn {
        display: none;
      }
    }
  `,
})
export class PromoCard {
  readonly template = input.required<PromoTemplate>();
  /** That of the licence pack without it. */
  readonly price = input.required<string>();
  readonly opened = output();

  protected readonly offer = SEASONAL_OFFER;
}
