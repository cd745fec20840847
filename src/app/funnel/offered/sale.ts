/*
 * Tells what an offer is sold as and, for packs, how to find out whether buying it is needless.
 * `sales` needs an injection context because it injects its services at once, while the function
 * it returns can be called later. Choosing a sale starts no check; that happens when `isNeedless`
 * is called.
 */
import { inject } from '@angular/core';
import type { ToasterOptions } from '../../core/ports/notices';
import { OfferType } from '../../core/records/offer';
import { PaymentsService } from '../../core/records/payments-service';
import { success, type Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import type { Sale } from '../../shell/checkout/checkouts';
import type { Sold } from '../../shell/checkout/open-checkouts';
import { PackEligibilityService } from '../pack-eligibility';

export const OWNED: ToasterOptions = {
  text: 'Tu as déjà ce pack\u00a0: inutile de payer à nouveau.',
  kind: 'told',
  duration: 5000,
};

const SOLD: Partial<Record<string, Sold>> = {
  [OfferType.BigPack]: 'licencePack',
  [OfferType.Code]: 'theoryPack',
  [OfferType.CodePremium]: 'premiumTheoryPack',
};

/** An offer of the school as `Checkouts` sells it, by its type; the funnels' own is the licence pack. */
export function sales(): (offerType: string | null) => Pick<Sale, 'sold' | 'isNeedless'> {
  const eligibility = inject(PackEligibilityService);
  const payments = inject(PaymentsService).paymentsRecord;
  const session = inject(SessionService);
  const student = inject(CurrentStudent);

  const isBlocked = async (): Promise<Result<boolean>> => {
    const reason = await eligibility.checkPackEligibility();
    // Any reason makes the pack needless and null does not. A failure is passed on, so it can't be
    // mistaken for a no.
    return reason.ok ? success(reason.value !== null) : reason;
  };
  const hasTheoryOf = async (offer: OfferType): Promise<Result<boolean>> => {
    if (student.isGuest()) return success(false);
    const quietly = { quietly: true };
    const [list] = await Promise.all([
      payments.reload({ ...quietly, fresh: true }),
      session.isSignedInHard(quietly),
    ]);
    // The list only has to have loaded; the answer itself is read from `student`, once both calls
    // have ended.
    return list.ok ? success(student.hasTheoryOf(offer)) : list;
  };
  return (offerType) => {
    const type = (offerType ?? OfferType.BigPack) as OfferType;
    // Null has become the licence pack by now, and a type without an entry in `SOLD`, such as
    // "hour", counts as hours.
    const sold = SOLD[type] ?? 'hours';
    // Hours carry no check, since they can be bought again.
    if (sold === 'hours') return { sold };
    return { sold, isNeedless: sold === 'licencePack' ? isBlocked : () => hasTheoryOf(type) };
  };
}
