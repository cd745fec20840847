import { Component } from '@angular/core';
import { QrnIcon } from '../../ui';

/** Which papers to send, with and without a licence. */
@Component({
  selector: 'papers-help',
  imports: [QrnIcon],
  template: `
    <details>
      <summary>Si tu n’as pas encore le permis de conduire <qrn-icon name="Chevron" /></summary>
      <div class="reading">
        <p>Tu dois renseigner :</p>
        <ul>
          <li>
            <b>Les informations figurant sur ton attestation d'inscription :</b> Nous avons besoin
            de ton NEPH, nom de famille, date de naissance et catégorie de permis. Cela nous permet
            de vérifier que tu es bien inscrit dans le registre de la préfecture. Tu dois donc
            renseigner les informations comme elles figurent sur ton dossier cerfa 02 ou
            "attestation d'inscription".
          </li>
          <li>
            <b>Ton justificatif de réussite au code de la route :</b> Si tu as passé le code avec un
            organisme agréé (SGS, Code’nGo, La Poste...), il s’agit du mail t’informant que tu as
            obtenu ton code. Si tu l'as passé en préfecture, il s'agit du verso de ton cerfa 02 sur
            lequel figure un tampon avec ton résultat de code.
          </li>
        </ul>
      </div>
    </details>
    <details>
      <summary>Si tu as déjà le permis de conduire <qrn-icon name="Chevron" /></summary>
      <p class="reading">
        Si tu souhaites prendre des leçons de conduite et que tu as déjà le permis, alors il te
        suffit de mettre en ligne recto/verso une photo de ton permis.
      </p>
    </details>
  `,
  styleUrl: '../paper-forms.css',
  styles: `
    :host {
      display: block;
      padding-block: 0;
    }
    details + details {
      border-top: 1px solid var(--color-neutral-4);
    }
    summary {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
      min-height: 52px;
      padding-block: var(--space-2);
      font: 500 16px/22px var(--font);
      cursor: pointer;
    }
    summary::-webkit-details-marker {
      display: none;
    }
    qrn-icon {
      transition: transform var(--motion-change);
    }
    [open] qrn-icon {
      transform: rotate(90deg);
    }
    .reading {
      padding-bottom: var(--space-4);
    }
  `,
  host: { class: 'card' },
})
export class PapersHelp {}
