/*
 * Fixes the clock at `NOW` and checks what `lessonView` makes of a lesson: whether cancelling is
 * charged, when an instructor counts as late or absent, and what fills the gaps in the data. The
 * lessons come from `lessonIn`, confirmed unless a case overrides it. The last test goes straight
 * to the link helpers.
 */
import type { DrivingLesson } from './driving-lesson';
import { FREE_HOURS } from './free-cancellation';
import { mapTerm, phoneLink } from './lesson-display';
import type { LessonStatus } from './lesson-status';
import { lessonView } from './lesson-view';
import { HOUR, lessonIn, NOW } from './testing';

describe('lessonView', () => {
  // `undefined` means no cancellation at all, as the lesson has begun or is called off. The limit
  // itself is already charged: at exactly `FREE_HOURS` it is due, 3.6 seconds earlier it is free.
  it.each<[LessonStatus, number, boolean | undefined]>([
    ['confirmed', FREE_HOURS + 0.001, false],
    ['confirmed', FREE_HOURS, true],
    ['confirmed', 0.01, true],
    ['confirmed', -0.01, undefined],
    ['awaiting confirmation', 1, false],
    ['awaiting student confirmation', FREE_HOURS + 1, false],
    ['cancelled by student not due', 72, undefined],
    ['cancelled by teacher', 72, undefined],
    ['declined', 72, undefined],
  ])('%s, in %d hours: cancelling is charged: %s', (status, hours, due) => {
    expect(lessonView(lessonIn(hours, { status }), NOW).cancellation?.due).toBe(due);
  });

  // Here the lesson starts at `NOW` and the clock moves. Minute 15 is already "absent", and the
  // last minute that counts is 10080, seven days after the start.
  it.each<[number, Partial<DrivingLesson>, string | null]>([
    [0, {}, null],
    [14.9, {}, 'late'],
    [15, {}, 'absent'],
    [7 * 24 * 60, {}, 'absent'],
    [7 * 24 * 60 + 1, {}, null],
    [20, { teacher_reported_absent: true }, null],
    [10, { status: 'cancelled by teacher' }, null],
    [20, { status: 'cancelled by student after deadline' }, null],
  ])('%d minutes after the start of %j the instructor is %s', (minutes, more, type) => {
    const view = lessonView(lessonIn(0, more), NOW + (minutes * HOUR) / 60);
    expect(view.teacherNotFoundType).toBe(type);
  });

  it('stands in for what the server left out', () => {
    // Without a last name the full name falls back as a whole, yet the first name is still used. A
    // place without street and postcode shows its name, and the missing arrival borrows that of
    // the departure.
    const teacher = { first_name: 'Léa', picture: { thumb: 'missing_avatar.png' } };
    const departure_point = { name: 'Gare', city: 'Lyon' };
    expect(lessonView(lessonIn(1, { teacher, departure_point }), NOW)).toMatchObject({
      teacherName: 'Non renseigné',
      teacherFirstName: 'Léa',
      teacherPicture: null,
      carImmat: 'Non renseigné',
      fullDepartureLocation: 'Gare',
      fullArrivalLocation: 'Gare',
    });
  });

  it('keeps what the server sent from changing a link', () => {
    expect(mapTerm('2/4 rue A & B #1')).toBe('2%2F4+rue+A+%26+B+%231');
    expect(phoneLink('+33 6 39.98;ext')).toBe('tel:+3363998');
  });
});
