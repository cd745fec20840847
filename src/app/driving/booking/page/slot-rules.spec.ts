/*
 * Pins the rules about free hours, the day that follows a date, and the gearbox a booking asks
 * for. `days` turns a short string into free days whose dates and labels stay blank, as these
 * rules read nothing but the slots.
 */
import { askedLesson, dayAfter, type FreeDay, offersOnly, oneHourRule } from './slot-rules';

/** "12 2": a day with a slot of one hour and one of two, then a day with one of two. */
const days = (lengths: string): FreeDay[] =>
  lengths.split(' ').map((day) => ({
    rawDate: '',
    label: '',
    slots: [...day].map((hours) => ({ start: 0, hours: Number(hours) })),
  }));

// In "12 21" the first slots last 1 and 2 hours: the 2 ends the advice, yet the very first slot
// still has one hour chosen.
describe('free hours', () => {
  it.each([
    ['12 12', true, true, true],
    ['21 12', true, false, false],
    ['12 21', true, false, true],
    ['12 12', false, false, false],
  ])('%s, advice asked: %s', (lengths, asked, advised, choosesOneHour) => {
    expect(oneHourRule(days(lengths), asked)).toEqual({ advised, choosesOneHour });
  });

  it('knows when there is one length only', () => {
    expect(offersOnly(days('22 2'), 2)).toBe(true);
    expect(offersOnly(days('22 21'), 2)).toBe(false);
  });

  // On 2026-10-25 many European clocks go back, which would make a local day 25 hours long.
  // Counted in UTC, 24 hours reach the 26th.
  it('goes on with the next day, over the end of a month and a change of clock', () => {
    const after = ['2026-02-28', '2026-10-25', '2026-12-31'].map(dayAfter);
    expect(after).toEqual(['2026-03-01', '2026-10-26', '2027-01-01']);
  });

  it.each([
    ['bvm', false],
    ['bva', true],
  ] as const)('are booked for the gearbox that shows: %s', (gearbox, automatic) => {
    const point = { id: '3', name: '', city: '' };
    const lesson = askedLesson({ start: 0, hours: 1, point, teacher: null, gearbox });
    expect(lesson.automatic).toBe(automatic);
  });
});
