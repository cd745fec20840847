/*
 * Checks in which of its two lists `fundingNotices` puts a subscription, if in any. The clock
 * stands at an hour when Paris already has the next date: reckoned by the UTC date, the 10th,
 * training from 11/03/2026 would still be to come and 'starts today' would fail.
 */
import { CPFSubscription } from '../../core/records/cpf-subscription';
import { DateService } from '../../core/util/date-service';
import { fundingNotices } from './funding-notices';

beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-10T23:30:00Z') }));
afterEach(() => vi.useRealTimers());

const seen = '2026-03-01T10:00:00Z';

// It is half past midnight on the 11th in Paris.
test.each<[string, Partial<CPFSubscription>, 'startingSoon' | 'inProcess' | null]>([
  ['starts tomorrow', { session_start_date: '12/03/2026', state: 'in_training' }, 'startingSoon'],
  ['starts today', { session_start_date: '11/03/2026', state: 'in_training' }, null],
  ['waits', { session_start_date: '11/03/2026', state: 'accepted' }, 'inProcess'],
  ['starts next year', { session_start_date: '01/01/2027', state: 'accepted' }, 'startingSoon'],
  ['has no date', { state: 'accepted' }, null],
])('a subscription that %s', (_, fields, where) => {
  // `seen` is the default here, so date and state alone decide the cases of the table.
  const one = new CPFSubscription({ id: '1', cpf_subscription_displayed_at: seen, ...fields });
  const found = fundingNotices([one], new DateService());
  expect(found.startingSoon).toEqual(where === 'startingSoon' ? [one] : []);
  expect(found.inProcess).toEqual(where === 'inProcess' ? [one] : []);
});

test('nobody is told of credits before the welcome', () => {
  // Begun and accepted, so only the lack of `cpf_subscription_displayed_at` keeps it out of
  // `inProcess`.
  const one = new CPFSubscription({ id: '1', session_start_date: '01/03/2026', state: 'accepted' });
  expect(fundingNotices([one], new DateService()).inProcess).toEqual([]);
});
