import { GUEST_ID } from '../student/student';

/** What the device keeps of an account though the servers have it: it leaves with the student. */
const ACCOUNT_COPIES = [
  'CPFSubscriptions',
  'DashboardCards',
  'booklets',
  'cerfa',
  'confirmedLessons',
  'coupons',
  'creditsProvisionsHistory',
  'customOffers',
  'dailyStreakInfo',
  'dataProperties',
  'examens',
  'gifts',
  'lessons',
  'newUnratedLessons',
  'nextLessons',
  'payments',
  'studentDocuments',
  'unratedLessons',
] as const;

/** The badges stay: some are earned on this device. */
export type AccountRecordKey = (typeof ACCOUNT_COPIES)[number] | 'badges';

/** Whose it is does not matter, unless it is nobody's. */
export const isAccountCopy = (key: string): boolean =>
  !key.startsWith(`${GUEST_ID}-`) && ACCOUNT_COPIES.some((name) => key.endsWith(`-${name}`));
