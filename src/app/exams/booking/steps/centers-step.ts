/*
 * Lists the exam centers that the wizard found and passes the chosen one back to it. The list is
 * read straight from the wizard's signal, so nothing is kept here. A click leads to
 * selectExamCenter, which stores the center and moves to the next step.
 */
import { Component, inject } from '@angular/core';
import { QrnPicture } from '../../../ui';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'centers-step',
  imports: [QrnPicture],
  template: `
    <h1>Choisir mon centre <em>d'examen</em></h1>
    <div class="centers">
      @for (center of wizard.examCenters(); track $index) {
        <button
          type="button"
          class="card"
          [disabled]="!center.first_session"
          (click)="wizard.selectExamCenter(center)"
        >
          <div class="center">
            <span class="tile butter"><qrn-picture name="classical-building" /></span>
            <div>
              <h2>{{ center.site_name }}</h2>
              <p class="address">
                {{ center.address }}<br />{{ center.zipcode }} {{ center.city }}
              </p>
            </div>
          </div>
          <p class="when">
            @if (center.first_session) {
              Prochaine disponibilité <b>{{ center.first_session }}</b>
            } @else {
              Aucune disponibilité
            }
          </p>
        </button>
      } @empty {
        <p class="none"><b>Aucun centre n'a été trouvé, réessaie plus tard.</b></p>
      }
    </div>
  `,
  styleUrl: './step.css',
  styles: `
    .centers,
    .card {
      display: grid;
      gap: var(--space-3);
    }
    .card {
      align-content: space-between;
      text-align: start;
      transition: transform var(--motion-press);
    }
    .card:enabled:active {
      transform: scale(0.98);
    }
    .when {
      display: grid;
      place-content: center;
      min-height: 56px;
      border-radius: var(--radius-inner);
      background: var(--color-primary-4);
      color: var(--color-primary-1);
      font: var(--type-label);
      text-align: center;
    }
    .when b {
      font: var(--type-strong);
    }
    :disabled {
      cursor: default;
    }
    :disabled .when {
      background: var(--color-neutral-4);
      color: var(--color-neutral-2);
    }
    .none {
      grid-column: 1 / -1;
      padding-block: var(--space-10);
      text-align: center;
    }
    @media (width >= 768px) {
      .centers {
        grid-template-columns: 1fr 1fr;
        gap: var(--space-4);
      }
    }
  `,
})
export class CentersStep {
  /**
   * ExamWizard names no providedIn, so a provider above this component has to supply it, and the
   * steps must share that one instance to see the same choices.
   */
  protected readonly wizard = inject(ExamWizard);
}
