import { inject } from '@angular/core';
import { Notices } from '../../core/ports/notices';
import { type Offer, OfferType } from '../../core/records/offer';
import { ExamenCodeService } from '../../exams/offered/examen-code-service';
import { OWNED, PAID, saleOf } from '../../funnel/offered/sale';
import { Checkout } from '../../shell/checkout/checkout';
import { NavigationService } from '../../shell/navigation/navigation-service';
import type { OfferLink } from '../offer-link';

/** The ways from the offers, some of which lead to the checkout at once. */
export class OfferCheckouts {
  readonly #navigation = inject(NavigationService);
  readonly #notices = inject(Notices);
  readonly #tests = inject(ExamenCodeService);
  readonly #packs: Partial<Record<OfferType, Checkout>> = {
    [OfferType.Code]: this.#make(OfferType.Code),
    [OfferType.CodePremium]: this.#make(OfferType.CodePremium),
  };
  readonly #others = this.#make(OfferType.Hour);

  /** Nobody pays for a theory that they have passed. */
  isWanted({ offer_type }: Offer): boolean {
    if (offer_type === OfferType.CodeExam) return !this.#tests.needsNone();
    return !this.#packs[offer_type] || !this.#tests.hasPassed();
  }

  /** For a `checkout-notice` in the offer's place. */
  of({ offer_type }: Offer): Checkout {
    return this.#packs[offer_type] ?? this.#others;
  }

  look(): void {
    for (const checkout of Object.values(this.#packs)) void checkout.look();
  }

  async open(offer: Offer, { link, options }: OfferLink): Promise<void> {
    const open = () => this.#navigation.open(link, options);
    await (link === 'tunnelOffer' ? this.of(offer).pay(open) : open());
  }

  #make(offerType: OfferType): Checkout {
    return new Checkout({
      ...saleOf(offerType),
      settled: (hasPaid) => {
        this.#notices.toast(hasPaid ? PAID : OWNED);
        if (!hasPaid) void this.#navigation.open('achats');
      },
    });
  }
}
