/*
 * Filters out offers the student no longer needs, and takes a chosen one to the place where it is
 * sold. A link other than 'tunnelOffer' is plain navigation; that one goes to `Checkouts.pay` with
 * the sale's details.
 */
import { inject } from '@angular/core';
import { Notices } from '../../core/ports/notices';
import { type Offer, OfferType } from '../../core/records/offer';
import { CurrentStudent } from '../../core/student/current-student';
import { ExamenCodeService } from '../../exams/offered/examen-code-service';
import { OWNED, sales } from '../../funnel/offered/sale';
import { Checkouts } from '../../shell/checkout/checkouts';
import { NavigationService } from '../../shell/navigation/navigation-service';
import type { OfferLink } from '../offer-link';

/** The ways from an offer, some of which lead to the checkout at once. */
export class OfferCheckouts {
  readonly #navigation = inject(NavigationService);
  readonly #notices = inject(Notices);
  readonly #tests = inject(ExamenCodeService);
  readonly #student = inject(CurrentStudent);
  readonly #checkouts = inject(Checkouts);
  readonly #saleOf = sales();

  /** Nobody pays for a theory that they have, or have passed. */
  isWanted({ offer_type }: Offer): boolean {
    // Types other than the exam and the two theories stay wanted, whatever the student owns.
    if (offer_type === OfferType.CodeExam) return !this.#tests.needsNone();
    const isTheory = offer_type === OfferType.Code || offer_type === OfferType.CodePremium;
    return !isTheory || !(this.#tests.hasPassed() || this.#student.hasTheoryOf(offer_type));
  }

  async open({ id, offer_type }: Offer, { link, options }: OfferLink): Promise<void> {
    const open = () => this.#navigation.open(link, options);
    if (link !== 'tunnelOffer') return open();
    // `open` goes along, so the checkout has the plain navigation to the same link at hand.
    const end = await this.#checkouts.pay({ ...this.#saleOf(offer_type), offer: String(id), open });
    // 'needless' alone is followed up: a toast with OWNED, then the student's purchases.
    if (end !== 'needless') return;
    this.#notices.toast(OWNED);
    await this.#navigation.open('achats');
  }
}
