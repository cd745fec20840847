import { inject } from '@angular/core';
import type { ToasterOptions } from '../../core/ports/notices';
import { OfferType } from '../../core/records/offer';
import type { Payment } from '../../core/records/payment';
import { PaymentsService } from '../../core/records/payments-service';
import { success, type Result } from '../../core/result';
import { counts } from '../../core/student/purchases';
import { DAY, MINUTE } from '../../core/util/durations';
import type { CheckoutOptions } from '../../shell/checkout/checkout';
import type { OpenCheckout, Sold } from '../../shell/checkout/open-checkouts';
import { isOwnedPack, PackEligibilityService } from '../pack-eligibility';

export type Sale = Pick<CheckoutOptions, 'sold' | 'isSettled'>;

export const PAID: ToasterOptions = { text: 'Ton paiement est bien reçu\u00a0!', kind: 'done' };
export const OWNED: ToasterOptions = {
  text: 'Tu as déjà ce pack\u00a0: inutile de payer à nouveau.',
  kind: 'told',
  duration: 5000,
};

/** The access to the theory ends one day: who bought it longer ago may need it again. */
const LASTS = 180 * DAY;
/** The device's and the school's. */
const CLOCKS_DIFFER = 5 * MINUTE;

const isTheoryPack = (type: OfferType) => (payment: Payment) =>
  payment.offer_type === type &&
  counts(payment) &&
  !(Date.now() - Date.parse(payment.created_at) > LASTS);

/** What is needed once, and which payment says that it is there. */
const isPaidBy: Partial<Record<Sold, (payment: Payment) => boolean>> = {
  licencePack: isOwnedPack,
  theoryPack: isTheoryPack(OfferType.Code),
  premiumTheoryPack: isTheoryPack(OfferType.CodePremium),
};

const SOLD: Partial<Record<string, Sold>> = {
  [OfferType.BigPack]: 'licencePack',
  [OfferType.Code]: 'theoryPack',
  [OfferType.CodePremium]: 'premiumTheoryPack',
};

/** Whether the purchase for which a checkout was opened is among the payments by now. */
export function purchaseCheck(): CheckoutOptions['isSettled'] {
  const payments = inject(PaymentsService).paymentsRecord;
  return async (open) => {
    if (!open) return success(false);
    const isPaid = isPaidBy[open.sold];
    if (isPaid) return payments.isHeld(isPaid);
    const list = await payments.reload({ fresh: true, quietly: true });
    if (!list.ok) return list;
    const since = open.openedAt - CLOCKS_DIFFER;
    const isNew = ({ created_at }: Payment) => Date.parse(created_at) > since;
    return success(
      open.payments === null ? list.value.some(isNew) : list.value.length > open.payments,
    );
  };
}

/** What the checkout must know of an offer of this kind; what is no pack may be bought twice. */
export function saleOf(offerType: string | null): Sale {
  const eligibility = inject(PackEligibilityService);
  const payments = inject(PaymentsService).paymentsRecord;
  const sold = SOLD[offerType ?? OfferType.BigPack] ?? 'hours';
  const isPaid = isPaidBy[sold];
  const isSettled = async (open: OpenCheckout | null): Promise<Result<boolean>> => {
    if (!isPaid) return success(false);
    if (open || sold !== 'licencePack') return payments.isHeld(isPaid);
    const blocked = await eligibility.checkPackEligibility();
    return blocked.ok ? success(blocked.value !== null) : blocked;
  };
  return { sold, isSettled };
}
