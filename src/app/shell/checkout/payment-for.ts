import { OfferType } from '../../core/records/offer';
import type { Payment } from '../../core/records/payment';
import type { CurrentStudent } from '../../core/student/current-student';
import { isLicencePack } from '../../core/student/offer-contents';
import { MINUTE } from '../../core/util/durations';
import type { OpenCheckout, Sold } from './open-checkouts';

/** The device's and the school's. */
const CLOCKS_DIFFER = 5 * MINUTE;

const isOne =
  (...types: OfferType[]) =>
  ({ offer_type }: Payment) =>
    types.includes(offer_type);
const isHours = isOne(OfferType.Hour, OfferType.HourPack);

/** Which payments are for it. */
const payments: Partial<Record<Sold, (payment: Payment) => boolean>> = {
  licencePack: isLicencePack,
  theoryPack: isOne(OfferType.Code),
  premiumTheoryPack: isOne(OfferType.CodePremium),
  hours: isHours,
  examCredits: isHours,
};

/** What the account itself tells: these checkouts open only while it is not so. */
export const accountTells: Partial<Record<Sold, (student: CurrentStudent) => boolean>> = {
  instalment: (it) => !it.owes,
  codeExam: (it) =>
    it.lifeCycle.isUserHasCodeBooked || Number(it.creditStocks['codeExam']?.quantity) > 0,
};

/** Which payment is for this checkout: one that the servers did not have when it opened. */
export function isPaymentFor({ sold, had, openedAt }: OpenCheckout): (one: Payment) => boolean {
  return (one) => {
    if (!payments[sold]?.(one)) return false;
    // A guest has signed in since: their earlier ones were not known.
    return had ? !had.includes(one.id) : Date.parse(one.created_at) > openedAt - CLOCKS_DIFFER;
  };
}
