/*
 * Pairs a student's stage and purchases with the page expected: registration done gives 'code'
 * even with a licence pack, while training gives 'dashboard' with hours or a theory pack.
 */
import { pageAfterSignIn } from './page-after-sign-in';

/**
 * `owned('hours')` answers true from `hasHours` alone; without an argument all four answer false.
 */
const owned = (what?: string) => {
  const owns = (name: string) => () => name === what;
  return {
    isPackPermis: owns('licence'),
    isPackCode: owns('theory'),
    isPackCodePremium: owns('premium'),
    hasHours: owns('hours'),
  };
};

test.each([
  ['registered, with a licence pack', true, owned('licence'), 'code'],
  ['in training, with hours', false, owned('hours'), 'dashboard'],
  ['in training, with a theory pack', false, owned('theory'), 'dashboard'],
  ['in training, with nothing', false, owned(), 'code'],
])('who is %s', (_, isUserRegistered, purchases, page) => {
  expect(pageAfterSignIn({ isUserRegistered }, purchases)).toBe(page);
});
