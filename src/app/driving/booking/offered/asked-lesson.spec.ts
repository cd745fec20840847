/*
 * Checks how an asked lesson is written for the server and when a held lesson counts as the asked
 * one. All times are offsets from a fixed NOW, and the asked lesson runs from hour 24 to hour 26.
 */
import { DateService } from '../../../core/util/date-service';
import type { DrivingLesson } from '../../lessons/offered/driving-lesson';
import { HOUR, lessonIn, NOW } from '../../lessons/offered/testing';
import { type AskedLesson, bookingRequest, isAsked } from './asked-lesson';

const asked: AskedLesson = {
  start: NOW + 24 * HOUR,
  hours: 2,
  pointId: '3',
  teacherId: '1',
  automatic: false,
};

// The # takes the hour: 09:00 UTC in winter and 08:00 UTC in summer are both 10 in Paris, and two
// hours later it is 12.
it.each([
  ['2026-03-05T09:00:00Z', 'Thu Mar 05 2026 #:00:00 GMT+0100 (Central European Standard Time)'],
  ['2026-07-02T08:00:00Z', 'Thu Jul 02 2026 #:00:00 GMT+0200 (Central European Summer Time)'],
])('%s is booked in Paris time', (iso, form) => {
  const lesson = { ...asked, teacherId: null, start: Date.parse(iso), automatic: true };
  expect(bookingRequest(lesson, new DateService())).toEqual({
    teacher_id: null,
    departure_id: '3',
    starts_at: form.replace('#', '10'),
    ends_at: form.replace('#', '12'),
    automatic: true,
  });
});

const hours = (from: number, to: number): Partial<DrivingLesson> => ({
  starts_at: new Date(NOW + from * HOUR).toISOString(),
  ends_at: new Date(NOW + to * HOUR).toISOString(),
});

// The first boolean is the normal answer, where an overlap is enough; the second is the one after
// a refusal, where start and end must match exactly. Hours 25 to 27 overlap without matching,
// while 22 to 24 merely touches the start and counts in neither case.
it.each<[string, Partial<DrivingLesson>, boolean, boolean]>([
  ['that very lesson', {}, true, true],
  ['one that waits for its instructor', { status: 'awaiting confirmation' }, true, true],
  ['one that was cancelled', { status: 'cancelled by student not due' }, false, false],
  ['a proposal', { status: 'awaiting student confirmation' }, false, false],
  ['one whose place is called otherwise', { departure_point: { name: 'La gare' } }, true, true],
  ['one that begins in the middle of it', hours(25, 27), true, false],
  ['the one before', hours(22, 24), false, false],
  ['the one after', hours(26, 28), false, false],
])('asked for a lesson, the servers hold %s', (_, more, isIt, isItAfterNo) => {
  const held = lessonIn(24, more);
  expect([isAsked(held, asked), isAsked(held, asked, true)]).toEqual([isIt, isItAfterNo]);
});
