/*
 * Shows a coupon code with its discount and copies the code at a click. The notice appears only
 * once the clipboard has taken the text, and a timer removes it after two seconds. Both texts come
 * from the parent, the discount already formatted.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { CLIPBOARD } from '../../../platform/clipboard/clipboard';
import { QrnIcon } from '../../../ui';

const NOTICE = 2000;

@Component({
  selector: 'coupon-banner',
  imports: [QrnIcon],
  template: `
    <p id="promo-text">
      Copie le code <b>{{ code() }}</b> et applique-le lors du paiement pour économiser
      {{ discount() }}
    </p>
    <span role="status">
      @if (copied()) {
        <span class="chip text">Copié dans le presse-papier</span>
      }
    </span>
    <button
      id="promo-code"
      type="button"
      class="icon-btn"
      aria-label="Copier le code"
      (click)="copy()"
    >
      <qrn-icon name="Copy" />
    </button>
  `,
  styles: `
    :host(.banner) {
      position: relative;
      align-items: center;
      padding-block: var(--space-3);
      padding-right: var(--space-2);
    }
    p {
      flex: 1;
      font-weight: 500;
    }
    [role='status'] {
      position: absolute;
      right: 60px;
    }
    .chip {
      background: var(--color-black);
      color: var(--color-white);
    }
  `,
  host: { class: 'banner sky' },
})
export class CouponBanner {
  readonly code = input.required<string>();
  readonly discount = input.required<string>();

  readonly #clipboard = inject(CLIPBOARD);
  protected readonly copied = signal(false);
  #timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // Without this a running timer would outlive the banner.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
  }

  protected async copy(): Promise<void> {
    // When the write fails no notice is set, and one that is still showing keeps its timer.
    if (!(await this.#clipboard.write(this.code()))) return;
    this.copied.set(true);
    // A second click restarts the wait. With clicks at 0 and 1.5 seconds the notice goes at 3.5;
    // the first timer would have hidden it at 2.
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.copied.set(false), NOTICE);
  }
}
