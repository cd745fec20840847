/*
 * Checks the pure rules on training days: the longest run, the days of a week or month, and the
 * reading of stored or fetched answers.
 */
import { TZDate } from '@date-fns/tz';
import { daysWithin, longestRun, noStreak, readStreak } from './streak-rules';

// Dates without a time parse as midnight UTC, so neighbours stay exactly one day apart when clocks
// change. Over the gap, the three days to 5 May set the run back to 1.
test.each([
  ['over the night when the clocks go forward', ['2026-03-28', '2026-03-29', '2026-03-30'], 3],
  ['over the night when they go back', ['2026-10-24', '2026-10-25', '2026-10-26'], 3],
  ['over a gap', ['2026-05-01', '2026-05-02', '2026-05-05', '2026-05-06', '2026-05-07'], 3],
  ['with a day twice', ['2026-05-01', '2026-05-01', '2026-05-02'], 2],
  ['without any day', [], 1],
])('the longest run %s', (_, dates, expected) => {
  expect(longestRun(dates)).toBe(expected);
});

const days = ['2026-03-01', '2026-03-22', '2026-03-23', '2026-03-29', '2026-03-30', '2026-04-01'];
// In Paris it is half an hour after midnight, or before it.
test.each([
  ['a Sunday evening', '2026-03-29T21:30:00Z', '2026-03-23,2026-03-29'],
  ['the Monday after', '2026-03-29T22:30:00Z', '2026-03-30,2026-04-01'],
])('a week goes from Monday to Sunday in Paris: %s', (_, now, expected) => {
  const paris = new TZDate(Date.parse(now), 'Europe/Paris');
  expect(daysWithin(days, 'Semaine', paris).join()).toBe(expected);
  // Both moments still lie in March, so only 1 April drops out of the six days.
  expect(daysWithin(days, 'Mois', paris)).toHaveLength(5);
});

test('reads the answer and what older versions kept of it', () => {
  const streak = { daily_streak_current: 1, daily_streak_max: 2, dates: ['2026-03-01'] };
  // With `data: null` the wrapper itself is read as the record, and its missing fields become
  // zeros and an empty list.
  expect([readStreak({ data: streak }), readStreak(streak)]).toEqual([[streak], [streak]]);
  expect([readStreak({ data: null }), readStreak(null)]).toEqual([[noStreak], [noStreak]]);
});
