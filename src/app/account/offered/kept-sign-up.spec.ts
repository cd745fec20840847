/*
 * Moves a fake clock across the time limit: the sign-up is there after 14 minutes and gone after
 * 16.
 */
import { MINUTE } from '../../core/util/durations';
import { keepSignUp, type KeptSignUp, keptSignUp } from './kept-sign-up';

// Gives the real clock back, even when a test fails.
afterEach(() => vi.useRealTimers());

test('a sign-up that was left is found again for a while, and not by the next person', () => {
  vi.useFakeTimers({ now: 0 });
  keepSignUp({ values: { email: 'eloise@ecole.test' }, step: 2 } as KeptSignUp);
  vi.setSystemTime(14 * MINUTE);
  expect(keptSignUp()?.values.email).toBe('eloise@ecole.test');
  vi.setSystemTime(16 * MINUTE);
  expect(keptSignUp()).toBeNull();
});
