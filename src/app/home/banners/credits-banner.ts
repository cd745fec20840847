/*
 * Shows one button whose words and whose target both follow the state of a checkout for exam
 * credits. On creation it has the checkout look for a payment. As long as there is a state, a tap
 * opens the exam's page instead of starting another payment. Without one, a tap pays, provided
 * that an offer of the type 'hour' is on sale.
 */
import { Component, inject } from '@angular/core';
import { OffersService } from '../../core/records/offers-service';
import { examCreditsCheckout } from '../../exams/offered/exam-credits';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { QrnIcon } from '../../ui/icon/qrn-icon';

/** The driving exam lacks credits. */
@Component({
  selector: 'credits-banner',
  imports: [QrnIcon],
  template: `
    <button type="button" class="banner butter" (click)="crediterCompte()">
      <qrn-icon name="WarningCircle" />
      <span>
        @switch (checkout.state()) {
          @case ('checking') {
            Vérification de ton paiement…
          }
          @case ('late') {
            <b>Paiement pas encore reçu&nbsp;:</b> cela peut prendre un moment
          }
          @default {
            <b>IMPORTANT&nbsp;:</b> crédit(s) manquant(s) pour ta réservation d'examen
          }
        }
      </span>
      <qrn-icon name="Chevron" />
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }
    .banner {
      align-items: center;
      width: 100%;
      text-align: start;
    }
    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class CreditsBanner {
  readonly #offers = inject(OffersService);
  readonly #navigation = inject(NavigationService);
  /**
   * 'checking' and 'late' have words of their own; any other state, or none, shows the plea for
   * credits.
   */
  protected readonly checkout = examCreditsCheckout();

  constructor() {
    // Not awaited, as a constructor cannot wait: the banner is drawn meanwhile and changes its
    // words with the state.
    void this.checkout.look();
  }

  /** The shop settles what an exam lacks, as long as it sells single hours. */
  protected crediterCompte(): void {
    // The exam's page tells more of a payment that is being looked for.
    if (this.checkout.state()) return void this.#navigation.open('mon-inscription-examen');
    const sellsHours = this.#offers.offers.some(({ offer_type }) => offer_type === 'hour');
    if (sellsHours) void this.checkout.pay(() => this.#navigation.open('examRegalurization'));
    else console.error('CreditsBanner crediterCompte: no offer of the type "hour"');
  }
}
