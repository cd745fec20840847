/*
 * Shows one of three texts in a modal and reports its closing through an output, so the parent
 * decides what happens next. Two objections are plain strings with a text of their own: a number
 * held by another account leads to customer service, a mismatched licence category back to the
 * form. Otherwise the objection is taken as a list of names, which the template strings into a
 * sentence, with a link to a help article.
 */
import { Component, inject, input, output } from '@angular/core';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { ModalComponent } from '../../ui';
import type { Objection } from '../certificate-rules';

/** Says what the server objects to in a declared certificate, and what helps. */
@Component({
  selector: 'neph-objection',
  imports: [ModalComponent],
  template: `
    @let objected = objection();
    <modal-comp
      [compOptions]="{ id: 'customModalError', dynamicHeight: true }"
      (canClose)="closed.emit()"
    >
      <h2 class="window-title">Oups !</h2>
      @if (objected === 'duplicateNEPHCase') {
        <p>Le <b>numéro NEPH</b> renseigné semble être enregistré sur un autre compte.</p>
        <p>Afin de tout mettre en ordre, contacte le service client !</p>
        <button type="button" class="btn primary" (click)="navigation.open('supportNewRequest')">
          Contacter le service client
        </button>
      } @else if (objected === 'wrongLicenseCase') {
        <p>
          Il semble y avoir une petite erreur dans le formulaire.<br />
          Tu as renseigné une <b>catégorie de permis</b> qui ne correspond pas à la catégorie de ton
          numéro NEPH.
        </p>
        <p>Pour remettre tout en ordre, <b>modifie la catégorie</b> avant de continuer.</p>
        <button type="button" class="btn primary" (click)="closed.emit()">J'ai compris</button>
      } @else {
        <p>
          <span>Il semble y avoir une petite erreur</span>
          @for (name of objected; track name) {
            <span>{{ $first ? ' avec ' : $last ? ' et ' : ', ' }}</span>
            <b>{{ name }}</b>
          }
          <span>.</span>
        </p>
        <p>
          Pour remettre tout en ordre, direction notre FAQ où un
          <button type="button" class="link" (click)="navigation.open('nephReject')">
            article
          </button>
          t'attend avec toutes les étapes à suivre.
        </p>
        <button type="button" class="btn primary" (click)="closed.emit()">Essayer à nouveau</button>
      }
    </modal-comp>
  `,
  styleUrl: '../paper-forms.css',
})
export class NephObjection {
  /**
   * With the names a, b and c the sentence reads "avec a, b et c". A single name gets "avec",
   * because `$first` is tested before `$last`, and an empty list ends the sentence after "erreur".
   */
  readonly objection = input.required<Objection>();
  /**
   * Fires when the modal asks to close and from the buttons that return to the form; the two
   * buttons that navigate don't emit it.
   */
  readonly closed = output();

  protected readonly navigation = inject(NavigationService);
}
