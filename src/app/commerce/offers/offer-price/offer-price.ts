/*
 * Shows the price texts that the card's `CardFace` already holds; nothing is calculated here. The
 * former price and the badge appear only when their text is not empty. The `.promo` class outranks
 * the `strong` rule, so a promotion replaces the accent colour.
 */
import { Component, input } from '@angular/core';
import type { CardFace } from '../offer-cards';

/** A card's price, the former one and what is saved. The card gives `--price`, its type. */
@Component({
  selector: 'offer-price',
  template: `
    @let face = card();
    <strong [class.promo]="face.promo">{{ face.transformed_amount }}</strong>
    @if (face.transformed_price_desc) {
      <span class="spoken"> au lieu de </span>
      <s>{{ face.transformed_price_desc }}</s>
    }
    @if (face.badge) {
      <span class="chip text">{{ face.badge }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-1) var(--space-2);
    }
    strong {
      color: var(--accent);
      font: var(--price, var(--type-title));
    }
    .promo {
      color: var(--color-danger);
    }
    s {
      color: var(--color-neutral-2);
      font-weight: 500;
    }
    .chip {
      background: var(--accent-tint);
      color: var(--accent-ink);
    }
  `,
})
export class OfferPrice {
  /**
   * Required: a template that uses `offer-price` without binding `card` does not compile.
   */
  readonly card = input.required<CardFace>();
}
