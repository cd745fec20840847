import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../../ui';
import type { OfferCard } from '../offer-cards';
import { OfferPrice } from '../offer-price/offer-price';

/** The best offer: a card to tap anywhere on a phone, a banner with a button from 768 px. */
@Component({
  selector: 'special-offer',
  imports: [OfferPrice, QrnIcon],
  templateUrl: './special-offer.html',
  styleUrl: './special-offer.css',
  host: { class: 'card' },
})
export class SpecialOffer {
  readonly card = input.required<OfferCard>();
  /** It is being opened. */
  readonly busy = input(false);
  readonly chosen = output();
}
