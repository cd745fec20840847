/*
 * Drives `Clock` through its two ways of moving on: its own timeout and the page's visibility
 * event.
 */
import { TestBed } from '@angular/core/testing';
import { Clock } from './clock';

afterEach(() => vi.useRealTimers());

it('moves on at the full minute, and when the phone wakes', () => {
  vi.useFakeTimers({ now: new Date('2026-03-05T08:59:45Z') });
  const { now } = TestBed.inject(Clock);
  const time = () => [now().getHours(), now().getMinutes()];
  // From 08:59:45 to 09:00 UTC, which is 10:00 in Paris in winter.
  vi.advanceTimersByTime(15_000);
  expect(time()).toEqual([10, 0]);
  // Fires no timer, so only the event can update the clock.
  vi.setSystemTime(new Date('2026-03-05T17:30:00Z'));
  document.dispatchEvent(new Event('visibilitychange'));
  expect(time()).toEqual([18, 30]);
});
