import type { UserLifeCycle } from '../core/student/user-life-cycle';

export interface FirstScreenFacts {
  lifeCycle: Pick<
    UserLifeCycle,
    'isUserGuest' | 'isUserRegistered' | 'isFrozen' | 'isUserCanDrive' | 'isUserDrivingSuccess'
  >;
  /** The guest was a student until this start. */
  sessionExpired: boolean;
  /** The account has a sub-status, and no failed instalment in it. */
  settled: boolean;
  /** A licence pack or driving hours. */
  ownsDriving: boolean;
  /** A theory pack. */
  ownsTheory: boolean;
  /** All that says what the student owns has come: a "no" is a no. */
  purchasesKnown: boolean;
  /** An iPhone that has not asked yet whether we may follow its owner. */
  trackingIsOpen: boolean;
  /** The student set out to settle an unpaid instalment. */
  outstandingPayment: boolean;
}

/** An introduction that the splash page shows itself, or a page. */
export type FirstScreen = 'welcome' | 'opening' | { link: string };

/** The first screen after the splash page. */
export function firstScreen(facts: FirstScreenFacts): FirstScreen {
  const { lifeCycle, settled, ownsDriving } = facts;
  // Who has an account is told there to sign in, and not invited to create one.
  if (lifeCycle.isUserGuest) return facts.sessionExpired ? { link: 'code' } : 'welcome';
  if (!ownsDriving && facts.purchasesKnown && !facts.trackingIsOpen) return 'opening';
  if (facts.outstandingPayment && !lifeCycle.isFrozen && settled) {
    return { link: 'paiement-confirmation' };
  }
  if (lifeCycle.isUserRegistered) return { link: 'code' };
  const drives = lifeCycle.isUserCanDrive || lifeCycle.isUserDrivingSuccess;
  return { link: drives && (ownsDriving || facts.ownsTheory) ? 'conduite' : 'code' };
}
