/*
 * Tells the student why no pack is for sale and offers one way on. The template knows two cases:
 * 'unchecked' asks for another try, while both other reasons share one text that points to driving
 * hours. The modal decides nothing itself: it takes the reason and reports the click.
 */
import { Component, input, output } from '@angular/core';
import { ModalComponent, QrnIcon } from '../../ui';
import type { BlockingReason } from './pack-eligibility';

/** Why no licence pack can be bought. */
@Component({
  selector: 'app-pack-eligibility-modal',
  imports: [ModalComponent, QrnIcon],
  template: `
    <modal-comp
      data-free
      [compOptions]="{ dynamicHeight: true, closable: true }"
      (canClose)="closed.emit()"
    >
      <span class="tile"><qrn-icon name="Basket" /></span>
      <h2>Oups !</h2>
      @if (reason() === 'unchecked') {
        <p>Impossible de savoir si tu as déjà un Vadi Zidera. Vérifie ta connexion.</p>
        <button type="button" class="btn primary" (click)="retried.emit()">Réessayer</button>
      } @else {
        <p>
          Tu ne peux pas acheter un Vadi Zidera
          <b>si tu en as déjà un ou si tu as utilisé ton CPF</b> pour financer ta formation.
        </p>
        <p>Il te suffit d'acheter des <b>heures de conduite</b> à ajouter à ton pack&nbsp;!</p>
        <button type="button" class="btn primary" (click)="closed.emit()">
          Acheter des heures
        </button>
      }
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
  readonly reason = input.required<BlockingReason>();
  /**
   * Emitted only in the 'unchecked' case. The listener has to run the check again, as nothing here
   * does.
   */
  readonly retried = output();
  /**
   * Comes from the modal's own close and from the hours button alike, so a listener can't tell the
   * two apart.
   */
  readonly closed = output();
}
