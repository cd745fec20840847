/*
 * Tells the student why no licence pack can be bought and offers hours of driving instead. It
 * keeps no state of its own: the modal's closing and the button both call `close()` on the
 * checkout passed in. The text covers both blocking reasons at once, so the component is not told
 * which of them applied.
 */
import { Component, input } from '@angular/core';
import { ModalComponent, QrnIcon } from '../ui';
import type { FunnelCheckout } from './funnel-checkout';

/** Why no licence pack is sold: the student has one, or the training account pays. */
@Component({
  selector: 'app-pack-eligibility-modal',
  imports: [ModalComponent, QrnIcon],
  template: `
    <modal-comp
      [compOptions]="{ dynamicHeight: true, closable: true }"
      (canClose)="checkout().close()"
    >
      <span class="tile"><qrn-icon name="Basket" /></span>
      <h2>Oups !</h2>
      <p>
        Tu ne peux pas acheter un Vadi Zidera
        <b>si tu en as déjà un ou si tu as utilisé ton CPF</b> pour financer ta formation.
      </p>
      <p>Il te suffit d'acheter des <b>heures de conduite</b> à ajouter à ton pack&nbsp;!</p>
      <button type="button" class="btn primary" (click)="checkout().close()">
        Acheter des heures
      </button>
    </modal-comp>
  `,
  styles: `
    .tile {
      margin-inline: auto;
      color: var(--color-primary-1);
    }
    h2 {
      font: var(--type-title);
    }
  `,
})
export class PackEligibilityModal {
  /**
   * Required, so the template can call `close()` on it without a null check.
   */
  readonly checkout = input.required<FunnelCheckout>();
}
