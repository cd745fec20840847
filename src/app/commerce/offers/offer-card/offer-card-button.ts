/*
 * Draws a CardFace as one large button and reports taps through chosen. The parent's projected
 * content comes before the words; title, texts and price take part only when they are filled.
 */
import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../../ui';
import type { CardFace } from '../offer-cards';
import { OfferPrice } from '../offer-price/offer-price';

/** An ordinary card of the offers page, which is one button. What it holds comes first. */
@Component({
  selector: 'offer-card-button',
  imports: [OfferPrice, QrnIcon],
  template: `
    @let card = offerCard();
    <button
      type="button"
      class="card"
      [attr.aria-busy]="busy()"
      [class.wide]="card.forceWidth100"
      (click)="chosen.emit()"
    >
      <ng-content />
      <div class="words">
        @if (card.title) {
          <h3>{{ card.title }}</h3>
        }
        @if (card.description) {
          <p>{{ card.description }}</p>
        }
        @if (card.text) {
          <p>{{ card.text }}</p>
        }
      </div>
      <div class="end">
        @if (card.transformed_amount) {
          <offer-price [card]="card" />
        }
        @if (busy()) {
          <span class="spinner orange"></span>
        } @else {
          <qrn-icon name="ArrowRight" />
        }
      </div>
    </button>
  `,
  styleUrl: './offer-card-button.css',
})
export class OfferCardButton {
  /**
   * A CardFace is enough, so cards without an offer, such as the one from fundingCard, fit too.
   */
  readonly offerCard = input.required<CardFace>();
  /** It is being opened. */
  readonly busy = input(false);
  /**
   * Busy swaps the arrow for a spinner and sets aria-busy, but taps are still emitted meanwhile;
   * the parent decides what a second one does.
   */
  readonly chosen = output();
}
