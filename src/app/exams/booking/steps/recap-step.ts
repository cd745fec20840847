/*
 * Shows the chosen slot and center for a last look, and leaves the booking to ExamCheckout. The
 * checkout's signals decide which banner appears, what the button says and whether it is busy.
 * Pressing the button calls validateReservation; nothing is booked or paid in this component
 * itself.
 */
import { Component, inject, input } from '@angular/core';
import { theoryTest } from '../../../../environments/exam-rules';
import { CheckoutNotice } from '../../../shell/checkout/checkout-notice';
import { ActButton } from '../../../ui/act-button/act-button';
import { CodeExamReservation } from '../code-exam-reservation';
import type { ChosenSession, ExamCenter } from '../exam-center';
import { ExamCheckout } from '../exam-checkout';

/**
 * The banners exclude one another and their order is their priority: a test whose booking is still
 * unknown hides the payment notice, which in turn hides the fee. The button label follows isToPay
 * alone, so it can read 'Valider et payer' while one of the first two banners is showing.
 */
@Component({
  selector: 'recap-step',
  imports: [ActButton, CheckoutNotice],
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
          Nous ne savons pas encore si ton examen du {{ reservation.inWords(test) }} est réservé.
          Nous te le dirons ici.
        </p>
      </div>
    } @else if (checkout.isAwaited()) {
      <checkout-notice [of]="['codeExam']">
        @if (checkout.booksWhenPaid()) {
          Ton examen sera réservé dès réception de ton paiement.
        }
      </checkout-notice>
    } @else if (checkout.isToPay()) {
      <div class="banner butter">
        <h2>Frais d’inscription</h2>
        <p>
          Pour finaliser ton inscription, tu dois régler des frais d’inscription à l’examen de
          {{ fee }}€. Ce tarif fixé par l’État est demandé à tous les candidats.
        </p>
      </div>
    }
    <act-button
      class="last"
      [label]="checkout.isToPay() ? 'Valider et payer' : 'Valider'"
      [busy]="checkout.isBusy()"
      (act)="checkout.validateReservation()"
    />
  `,
  styleUrl: './step.css',
  styles: `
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
  /**
   * Shown in the fee banner with the euro sign after it, so it has to be an amount in euros.
   */
  protected readonly fee = theoryTest.fee;
  /**
   * This and the session are required and never null here, whereas the wizard holds null for both
   * until they are chosen: the parent must render the step only once both exist.
   */
  readonly center = input.required<ExamCenter>();
  readonly session = input.required<ChosenSession>();

  protected readonly checkout = inject(ExamCheckout);
  /**
   * Puts the unknown test into words for the banner.
   */
  protected readonly reservation = inject(CodeExamReservation);
}
