/*
 * Checks what `lessonDay` makes of a day: mark, text and button before and after the start, the
 * choice among several lessons, and the instructor's line. `lessonIn` places lessons in hours from
 * `NOW`, which is also passed as the present, so the real clock plays no part.
 */
import type { DrivingLesson } from '../driving-lesson';
import { lessonIn, NOW } from '../testing';
import { lessonDay } from './lesson-days';

describe('a day of the calendar', () => {
  it.each<[number, Partial<DrivingLesson>, string, string, boolean]>([
    [1, {}, 'confirmedLesson', 'Leçon confirmée', true],
    [-1, {}, 'pastConfirmedLesson', 'Leçon réalisée', true],
    [1, { driving_exam_id: 4 }, 'confirmedExam', 'Examen confirmé', true],
    [-1, { driving_exam_id: 4 }, 'pastConfirmedExam', 'Examen réalisé', true],
    [1, { status: 'awaiting confirmation' }, 'waitingLesson', 'En attente de confirmation', false],
    [1, { status: 'declined' }, 'cancelledLesson', "Leçon refusée par l'enseignant", true],
  ])('in %d hours, %j', (hours, more, mark, text, showBtn) => {
    expect(lessonDay([lessonIn(hours, more)], NOW)).toMatchObject({ mark, text, showBtn });
  });

  // The two rules pick different lessons here: the confirmed one gives the colour, as its mark
  // ranks higher, while the cancelled one is last in the list and is the lesson told of.
  it('takes the strongest colour, and tells of the last lesson', () => {
    const day = lessonDay([lessonIn(1), lessonIn(4, { status: 'cancelled by teacher' })], NOW);
    expect(day).toMatchObject({ mark: 'confirmedLesson', lesson: { id: '4' } });
    expect(lessonDay([lessonIn(1, { status: 'no proposals' })], NOW)).toBeNull();
  });

  it.each([
    [{ first_name: 'Léa', last_name: 'de Vos' }, 'Léa D.'],
    [{ last_name: 'Martin', gender: 'f' }, 'Mme Martin'],
    [{ last_name: 'Martin' }, ''],
    [null, ''],
  ])('names the instructor %j', (teacher, line) => {
    expect(lessonDay([lessonIn(1, { teacher })], NOW)?.teacher).toBe(line);
  });
});
