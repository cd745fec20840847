/*
 * Shows a window that asks the student to fill in the NEPH number, in a short or a long version as
 * brief says. It keeps no state of its own: the window reports that it can close, this is passed
 * on as closed, and the host has to act on it. The links go through the navigation service by
 * name.
 */
import { Component, inject, input, output } from '@angular/core';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { ModalComponent } from '../../ui';

/** Greets a buyer who has sent no paper yet. */
@Component({
  selector: 'neph-invitation',
  imports: [ModalComponent],
  template: `
    <modal-comp
      #window
      [compOptions]="{ id: 'customModalStartUpNEPH', dynamicHeight: true }"
      (canClose)="closed.emit()"
    >
      @if (brief()) {
        <h2 class="window-title">Tu as déjà été inscrit en auto-école&nbsp;?</h2>
        <p>
          Renseigne ton numéro NEPH dans la section <b>"Attestation d'inscription"</b> pour
          compléter ton dossier.
        </p>
        <p>
          Et si tu ne trouves pas ton numéro NEPH et que tu as besoin d'aide, lis
          <button type="button" class="link" (click)="open('howNEPH')">notre article</button>
          qui t'expliquera comment faire pour le récupérer&nbsp;!
        </p>
      } @else {
        <h2 class="window-title">Renseigne ton numéro NEPH pour compléter ton dossier</h2>
        <div class="reading">
          <ul>
            <li>
              <b>Tu as déjà ton NEPH ?</b> Indique-le dans la section "Attestation d'inscription".
            </li>
            <li>
              <b>Tu n'as pas encore de NEPH ?</b> Inscris-toi sur l'ANTS (Agence Nationale des
              Titres Sécurisés) pour le récupérer. Tu y trouveras ton attestation d'inscription avec
              ton numéro NEPH, nécessaire pour passer le code et le permis.
            </li>
          </ul>
          <p>
            Besoin d'aide ? Consulte
            <button type="button" class="link" (click)="open('howNEPH')">notre article</button>
            pour plus d'infos.
          </p>
        </div>
        <div class="buttons">
          <button type="button" class="btn primary" (click)="window.closeModal()">
            Je renseigne mon NEPH
          </button>
          <button type="button" class="btn secondary" (click)="open('gouvNEPH')">
            Je m'inscris sur l'ANTS
          </button>
        </div>
      }
    </modal-comp>
  `,
  styleUrl: '../paper-forms.css',
})
export class NephInvitation {
  /** For who has just read about the NEPH on a home page. */
  readonly brief = input.required<boolean>();
  /**
   * Emitted only on the window's canClose. The button "Je renseigne mon NEPH" does not emit it but
   * calls closeModal, so closing has a single path through the window.
   */
  readonly closed = output();

  readonly #navigation = inject(NavigationService);

  /**
   * Takes a link name, "howNEPH" or "gouvNEPH", and asks for "_system", the usual target in hybrid
   * apps for the device's own browser. It does not close the window, so the student can come back
   * to the text after reading.
   */
  protected open(link: string): void {
    // The promise is not awaited, so the click handler ends at once and nothing here depends on
    // how the opening went.
    void this.#navigation.open(link, { target: '_system' });
  }
}
