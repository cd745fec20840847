/*
 * Shows one promotion as a single button with two possible faces: 'happygift' strikes out the
 * usual price beside the gift price, and any other template gets the Christmas call and offer.
 */
import { Component, input, output } from '@angular/core';
import { CHRISTMAS, GIFT_PRICE, type PromoTemplate } from '../../../commerce/offered/promotions';
import { EmojiText } from '../../../ui/text/emoji-text';

@Component({
  selector: 'promo-card',
  imports: [EmojiText],
  template: `
    <button type="button" class="big-card p2" (click)="opened.emit()">
      @if (template() === 'happygift') {
        <b>
          Vadi Zidera<br /><s>{{ price() }}</s> {{ giftPrice }}
        </b>
        Offre limitée
      } @else {
        <span class="callout"
          ><emoji-text [text]="christmas.call" /><br />{{ christmas.offer }}</span
        >
        <span class="btn white small">Profiter de l'offre</span>
      }
    </button>
  `,
  styles: `
    button {
      width: 100%;
      text-align: start;
    }
    .callout {
      align-self: center;
      padding-block: 10px;
      text-align: center;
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
  /**
   * A template added to PromoTemplate needs a branch of its own, or it shows the Christmas texts.
   */
  readonly template = input.required<PromoTemplate>();
  /** That of the licence pack without it. */
  readonly price = input.required<string>();
  readonly opened = output();

  /**
   * Kept as a field because the component's template can reach only its members, not imported
   * constants.
   */
  protected readonly christmas = CHRISTMAS;
  protected readonly giftPrice = GIFT_PRICE;
}
