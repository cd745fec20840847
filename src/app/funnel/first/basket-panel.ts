/*
 * Draws a round button and, while it is open, a card beneath it with the title, price, prefecture
 * and list of the purchase so far. The parent owns the summary and passes it in; only whether the
 * card is open is kept here. A null summary shows a loading placeholder, whereas an empty object
 * counts as a summary and gives a card with a blank heading.
 */
import { Component, input, signal } from '@angular/core';
import { offerPrice } from '../../core/util/money';
import { closeOnBack, QrnIcon } from '../../ui';
import type { PurchaseSummary } from '../tunnel-contract';

/** The basket, and under it what the answers so far come to. */
@Component({
  selector: 'basket-panel',
  imports: [QrnIcon],
  template: `
    <button
      type="button"
      class="disc"
      aria-label="Ton panier"
      [attr.aria-expanded]="open()"
      (click)="open.set(!open())"
      (keydown.escape)="open.set(false)"
    >
      <qrn-icon name="Basket" />
    </button>
    @if (open()) {
      <div id="pack-permis-text" class="card">
        @if (summary(); as shown) {
          <p class="head">
            <span>{{ shown.title }}</span>
            @if (shown.price) {
              <span>{{ offerPrice(shown.price) }}</span>
            }
          </p>
          @if (shown.prefecture) {
            <p class="chip sky">
              <qrn-icon name="PinFill" size="smallIcon" />{{ shown.prefecture }}
            </p>
          }
          @for (item of shown.list; track $index) {
            <p class="item"><qrn-icon name="Check" />{{ item }}</p>
          }
        } @else {
          <i class="bone" role="status" aria-label="Chargement"></i>
        }
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
    }
    .card {
      position: absolute;
      top: calc(100% + var(--space-2));
      right: 0;
      z-index: 11;
      display: grid;
      gap: var(--space-3);
      width: min(100vw - var(--space-6), 344px);
      box-shadow: var(--shadow-float);
    }
    .head,
    .item {
      display: flex;
      align-items: flex-start;
      gap: var(--space-2);
    }
    .head {
      justify-content: space-between;
      font: var(--type-heading);
    }
    .chip {
      justify-self: start;
    }
    .item qrn-icon {
      color: var(--color-success-1);
    }
  `,
})
export class BasketPanel {
  /**
   * Templates see only members of their class, so the imported function has to be held as a field.
   */
  protected readonly offerPrice = offerPrice;
  /** Null while it is being counted. */
  readonly summary = input.required<PurchaseSummary | null>();
  /**
   * Escape closes the card only while the button has the focus, as the key is listened for there.
   */
  protected readonly open = signal(false);

  constructor() {
    // The signal itself is handed over, not its value, so that the helper can read the current
    // state later.
    closeOnBack(() => this.open.set(false), this.open);
  }
}
