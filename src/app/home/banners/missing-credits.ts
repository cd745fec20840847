import { inject } from '@angular/core';
import { OffersService } from '../../core/records/offers-service';
import { examCreditsCheckout } from '../../exams/offered/exam-credits';
import { NavigationService } from '../../shell/navigation/navigation-service';

/** Where the banner about the credits that an exam lacks leads. */
export class MissingCredits {
  readonly #offers = inject(OffersService);
  readonly #navigation = inject(NavigationService);
  readonly checkout = examCreditsCheckout();

  /** The shop settles what an exam lacks, as long as it sells single hours. */
  crediterCompte(): void {
    // The exam's page tells more of a payment that is being looked for.
    if (this.checkout.state()) return void this.#navigation.open('mon-inscription-examen');
    const sellsHours = this.#offers.offers.some(({ offer_type }) => offer_type === 'hour');
    if (sellsHours) void this.checkout.pay(() => this.#navigation.open('examRegalurization'));
    else console.error('MissingCredits crediterCompte: no offer of the type "hour"');
  }
}
