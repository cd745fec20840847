import { Component, input } from '@angular/core';
import { QrnButton } from '../../ui/button/qrn-button';
import type { Checkout } from './checkout';

/** Stands in place of a button that would ask for money again. */
@Component({
  selector: 'checkout-notice',
  imports: [QrnButton],
  template: `
    @let isLate = checkout().state() === 'late';
    <div class="banner sky" role="status">
      <div>
        <h2>{{ isLate ? 'Paiement pas encore reçu' : 'Vérification de ton paiement' }}</h2>
        <p>
          {{ isLate ? 'Si tu viens de payer, cela' : 'Cela' }} peut prendre un moment&nbsp;: inutile
          de payer à nouveau. <ng-content />
        </p>
      </div>
    </div>
    <qrn-button
      [buttonData]="{ type: 'primaryButton', label: 'Vérifier à nouveau', loading: !isLate }"
      (click)="isLate && checkout().lookAgain()"
    />
    <button type="button" class="btn secondary" (click)="checkout().forget()">
      Je n’ai pas payé
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
      text-align: start;
    }
    h2 {
      font: var(--type-heading);
    }
  `,
})
export class CheckoutNotice {
  readonly checkout = input.required<Checkout>();
}
