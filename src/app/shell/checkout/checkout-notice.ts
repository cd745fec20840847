import { Component, computed, inject, input } from '@angular/core';
import { Checkouts } from './checkouts';
import type { Sold } from './open-checkouts';

/** For a page that sells this, or shows what was bought: a payment is being looked for. */
@Component({
  selector: 'checkout-notice',
  template: `
    @if (isAwaited()) {
      <div class="banner sky" role="status">
        <div>
          <h2>Vérification de ton paiement</h2>
          <p>Cela peut prendre un moment&nbsp;: inutile de payer à nouveau. <ng-content /></p>
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .banner {
      text-align: start;
    }
    h2 {
      font: var(--type-heading);
    }
  `,
})
export class CheckoutNotice {
  readonly #checkouts = inject(Checkouts);
  /** Without any it tells of all. */
  readonly of = input<readonly Sold[]>([]);
  protected readonly isAwaited = computed(() => this.#checkouts.isAwaited(...this.of()));
}
