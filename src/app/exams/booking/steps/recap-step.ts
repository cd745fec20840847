import { Component, inject, input } from '@angular/core';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import type { ChosenSession, ExamCenter } from '../exam-center';
import { ExamCheckout } from '../exam-checkout';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'recap-step',
  imports: [LoadingButtonComponent],
  template: `
    @let place = center();
    <section class="card">
      <h1>
        {{ session().formattedDate }} <b>{{ session().formattedHour }}</b>
      </h1>
      <h2>{{ place.site_name }}</h2>
      <p class="address">{{ place.address }}<br />{{ place.zipcode }} {{ place.city }}</p>
    </section>
    @if (!checkout.hasCredit()) {
      <div class="banner butter">
        <h2>Frais d’inscription</h2>
        <p>
          Pour finaliser ton inscription, tu dois régler des frais d’inscription à l’examen de 30€.
          Ce tarif fixé par l’État est demandé à tous les candidats.
        </p>
      </div>
    }
    <loading-button-comp
      class="last"
      [compOptions]="{
        text: checkout.hasCredit() ? 'Valider' : 'Valider et payer',
        loading: wizard.isBusy(),
      }"
      (click)="validate($event)"
    />
  `,
  styleUrl: './step.css',
  styles: `
    .card {
      padding-block: var(--space-6);
      text-align: center;
    }
    .card h1 {
      display: grid;
      gap: var(--space-1);
      margin-bottom: var(--space-4);
      font: var(--type-heading);
    }
    b {
      color: var(--color-primary-2);
      font: var(--type-hero);
    }
  `,
})
export class RecapStep {
  readonly center = input.required<ExamCenter>();
  readonly session = input.required<ChosenSession>();

  protected readonly wizard = inject(ExamWizard);
  protected readonly checkout = inject(ExamCheckout);

  /** The step before has its button in the same place: the second half of a double tap books nothing. */
  protected validate({ detail }: MouseEvent): void {
    if (detail < 2) void this.checkout.validateReservation();
  }
}
