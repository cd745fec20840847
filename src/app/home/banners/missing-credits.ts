import { computed, inject } from '@angular/core';
import { OffersService } from '../../core/records/offers-service';
import { ExamCredits } from '../../exams/offered/exam-credits';
import { Checkouts } from '../../shell/checkout/checkouts';
import { NavigationService } from '../../shell/navigation/navigation-service';

/** Where the banner about the credits that an exam lacks leads. */
export class MissingCredits {
  readonly #offers = inject(OffersService);
  readonly #credits = inject(ExamCredits);
  readonly #navigation = inject(NavigationService);
  readonly checkouts = inject(Checkouts);

  readonly isAwaited = computed(() => this.checkouts.isAwaited('examCredits'));
  readonly isBusy = computed(() => this.checkouts.busy() === 'examCredits');

  /** To the shop, unless it is known to sell no single hours: the exam's page tells more. */
  async crediterCompte(): Promise<void> {
    const { offers } = this.#offers;
    const sellsHours = !offers.length || offers.some(({ offer_type }) => offer_type === 'hour');
    if (this.isAwaited() || !sellsHours) {
      return this.#navigation.open('mon-inscription-examen');
    }
    await this.#credits.pay(() => this.#navigation.open('examRegalurization'));
  }
}
