/*
 * Runs the choice of the first screen through a table of cases, each naming only the facts that
 * differ from a usual student who owns nothing and whose purchases are known.
 */
import { firstScreen, type FirstScreen, type FirstScreenFacts } from './first-screen';

/**
 * All flags are off here; the variants below switch on one each.
 */
const stage = {
  isUserGuest: false,
  isUserRegistered: false,
  isFrozen: false,
  isUserCanDrive: false,
  isUserDrivingSuccess: false,
};
const drives = { ...stage, isUserCanDrive: true };
const registered = { ...stage, isUserRegistered: true };

const code = { link: 'code' };
const conduite = { link: 'conduite' };
const confirmation = { link: 'paiement-confirmation' };

// The order of the rules shows in pairs. A registered student without a pack gets 'opening', but
// with tracking still open that rule is skipped and the next match is 'code'. A driver with only a
// theory pack reaches 'conduite' because the purchases are in doubt; were they known, 'opening'
// would win. The frozen driver has settled, yet skips the confirmation and ends at 'conduite'.
test.each<[string, Partial<FirstScreenFacts>, FirstScreen]>([
  ['a guest', { lifeCycle: { ...stage, isUserGuest: true } }, 'welcome'],
  [
    'a student whose session has expired',
    { lifeCycle: { ...stage, isUserGuest: true }, sessionExpired: true },
    code,
  ],
  ['a new student', { lifeCycle: registered }, 'opening'],
  ['one whose iPhone has still to ask', { lifeCycle: registered, trackingIsOpen: true }, code],
  ['one whose purchases did not come', { lifeCycle: registered, purchasesKnown: false }, code],
  ['a driver with a licence pack', { lifeCycle: drives, ownsDriving: true }, conduite],
  [
    'a driver with a theory pack, purchases in doubt',
    { lifeCycle: drives, ownsTheory: true, purchasesKnown: false },
    conduite,
  ],
  ['a theory student with a licence pack', { ownsDriving: true }, code],
  ['a registered one with a pack', { lifeCycle: registered, ownsDriving: true }, code],
  [
    'a payment that was settled',
    { lifeCycle: drives, ownsDriving: true, outstandingPayment: true, settled: true },
    confirmation,
  ],
  [
    'a payment that failed again',
    { lifeCycle: drives, ownsDriving: true, outstandingPayment: true, settled: false },
    conduite,
  ],
  [
    'a frozen account',
    {
      lifeCycle: { ...drives, isFrozen: true },
      ownsDriving: true,
      outstandingPayment: true,
      settled: true,
    },
    conduite,
  ],
])('%s', (_, facts, expected) => {
  // The merge below is shallow: a case that gives `lifeCycle` replaces it whole, which is why the
  // cases spread `stage`.
  const usual: FirstScreenFacts = {
    lifeCycle: stage,
    sessionExpired: false,
    settled: false,
    ownsDriving: false,
    ownsTheory: false,
    purchasesKnown: true,
    trackingIsOpen: false,
    outstandingPayment: false,
  };
  expect(firstScreen({ ...usual, ...facts })).toEqual(expected);
});
