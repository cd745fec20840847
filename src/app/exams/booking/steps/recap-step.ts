import { Component, computed, inject, input } from '@angular/core';
import { tapsBelongTo } from '../../../ui/taps/tap-guard';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { CodeExamReservation } from '../code-exam-reservation';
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
    @if (checkout.unknown(); as test) {
      <div class="banner sky" role="status">
        <h2>Vérification en cours</h2>
        <p>
          Nous ne savons pas encore si ton examen du {{ reservation.inWords(test) }} est réservé. Tu
          le sauras ici.
        </p>
      </div>
    } @else if (checkout.awaitsPayment()) {
      <div class="banner sky" role="status">
        @if (wizard.isBusy()) {
          <h2>Vérification de ton paiement</h2>
          <p>
            Cela peut prendre un moment. Ton examen sera réservé dès que ton paiement sera arrivé.
          </p>
        } @else {
          <h2>Ton paiement n’est pas arrivé</h2>
          <p>
            Si tu viens de payer, cela peut prendre un moment. Sinon, règle les 30€ de frais
            d’inscription.
          </p>
        }
      </div>
    } @else if (!checkout.hasCredit()) {
      <div class="banner butter">
        <h2>Frais d’inscription</h2>
        <p>
          Pour finaliser ton inscription, tu dois régler des frais d’inscription à l’examen de 30€.
          Ce tarif fixé par l’État est demandé à tous les candidats.
        </p>
      </div>
    }
    <div class="last">
      <loading-button-comp
        [compOptions]="{ text: label(), loading: wizard.isBusy() }"
        (click)="checkout.awaitsPayment() ? lookAgain() : checkout.validateReservation()"
      />
      @if (checkout.awaitsPayment()) {
        <button
          type="button"
          class="btn secondary"
          [style.visibility]="wizard.isBusy() ? 'hidden' : null"
          (click)="checkout.validateReservation()"
        >
          Valider et payer
        </button>
      }
    </div>
  `,
  styleUrl: './step.css',
  styles: `
    .last {
      display: grid;
      gap: var(--space-2);
    }
    .card {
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
  protected readonly reservation = inject(CodeExamReservation);
  protected readonly label = computed(() => {
    if (this.checkout.awaitsPayment()) return 'Vérifier à nouveau';
    return this.checkout.hasCredit() ? 'Valider' : 'Valider et payer';
  });

  constructor() {
    tapsBelongTo(this.label, { isDecision: true });
  }

  protected lookAgain(): void {
    if (!this.wizard.isBusy()) void this.checkout.awaitPayment();
  }
}
