/*
 * Checks both sides of the limit and the limit itself: at exactly `FREE_HOURS` a lesson is neither
 * free to cancel nor booked with a warning.
 */
import { FREE_HOURS, isBookedLate, isFree } from './free-cancellation';

test.each([
  [0.5, true, false],
  [0, false, false],
  [-0.5, false, true],
])(
  '%d hours before the limit: free to cancel %s, booked with a warning %s',
  (hours, free, late) => {
    const start = (FREE_HOURS + hours) * 3_600_000;
    expect([isFree(start, 0), isBookedLate(start, 0)]).toEqual([free, late]);
  },
);
