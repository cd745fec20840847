import { OfferType } from '../../core/records/offer';
import type { Payment } from '../../core/records/payment';
import type { CurrentStudent } from '../../core/student/current-student';
import { isLicencePack } from '../../core/student/offer-contents';
import { MINUTE } from '../../core/util/durations';
import type { OpenCheckout, Sold, Wish } from './open-checkouts';

/** The device's and the school's. */
const CLOCKS_DIFFER = 5 * MINUTE;

export interface Account {
  student: CurrentStudent;
  payments: readonly Payment[];
}
type Sign = Partial<Payment> & Pick<Payment, 'id'>;

const paid =
  (...types: OfferType[]) =>
  ({ payments }: Account) =>
    payments.filter(({ offer_type }) => types.includes(offer_type));
const hours = paid(OfferType.Hour, OfferType.HourPack);
const fact = (id: string, isSo: boolean): Sign[] => (isSo ? [{ id }] : []);

/** By what an account shows that such a thing is paid. */
export const signsOf: Record<Sold, (account: Account) => readonly Sign[]> = {
  licencePack: ({ payments }) => payments.filter(isLicencePack),
  theoryPack: paid(OfferType.Code),
  premiumTheoryPack: paid(OfferType.CodePremium),
  hours,
  examCredits: hours,
  instalment: ({ student }) => fact('settled', !student.owes),
  codeExam: ({ student }) => fact('credit', Number(student.creditStocks['codeExam']?.quantity) > 0),
};

/** These come with the student's profile; the others are payments. */
export const isInProfile = ({ sold }: Wish): boolean =>
  sold === 'instalment' || sold === 'codeExam';

/** What the account shows, and did not when the checkout opened; undefined for nothing. */
export function signFor(
  { sold, had, openedAt }: OpenCheckout,
  account: Account,
): string | undefined {
  // A guest has signed in since: what their account had was not known.
  const isNew = ({ id, created_at = '' }: Sign) =>
    had ? !had.includes(id) : Date.parse(created_at) > openedAt - CLOCKS_DIFFER;
  return signsOf[sold](account).find(isNew)?.id;
}
