import { DateService } from '../../../core/util/date-service';
import type { DrivingLesson } from '../../lessons/offered/driving-lesson';
import { HOUR, lessonIn, NOW } from '../../lessons/offered/testing';
import { type AskedLesson, bookingRequest, isAsked } from './asked-lesson';

const asked: AskedLesson = {
  start: NOW + 24 * HOUR,
  hours: 2,
  point: { id: '3', name: 'Gare' },
  teacher: { id: '1', first_name: 'Léa' },
  automatic: false,
};
const anybody = { ...asked, teacher: null };

it.each([
  ['2026-03-05T09:00:00Z', 'Thu Mar 05 2026 #:00:00 GMT+0100 (Central European Standard Time)'],
  ['2026-07-02T08:00:00Z', 'Thu Jul 02 2026 #:00:00 GMT+0200 (Central European Summer Time)'],
])('%s is booked in Paris time', (iso, form) => {
  const lesson = { ...anybody, start: Date.parse(iso), automatic: true };
  expect(bookingRequest(lesson, new DateService())).toEqual({
    teacher_id: null,
    departure_id: '3',
    starts_at: form.replace('#', '10'),
    ends_at: form.replace('#', '12'),
    automatic: true,
  });
});

it.each<[string, Partial<DrivingLesson>, AskedLesson, boolean]>([
  ['the same', {}, asked, true],
  ['waiting for its instructor', { status: 'awaiting confirmation', teacher: null }, asked, true],
  ['cancelled since', { status: 'cancelled by student not due' }, asked, false],
  ['another instructor', { teacher: { first_name: 'Marc' } }, asked, false],
  ['whoever was free', { teacher: { first_name: 'Marc' } }, anybody, true],
  ['another place', { departure_point: { name: 'Bellecour' } }, asked, false],
  ['the other gearbox', { automatic: true }, anybody, false],
  ['another length', { ends_at: new Date(NOW + 25 * HOUR).toISOString() }, asked, false],
])('a lesson that is held is the one that was asked for: %s', (_, more, wanted, is) => {
  const given = { teacher: { first_name: 'Léa' }, departure_point: { name: 'Gare' } };
  expect(isAsked(lessonIn(24, { ...given, automatic: false, ...more }), wanted)).toBe(is);
});
