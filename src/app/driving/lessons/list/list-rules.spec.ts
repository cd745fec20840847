import type { DrivingLesson } from '../offered/driving-lesson';
import type { LessonStatus } from '../offered/lesson-status';
import { lessonView } from '../offered/lesson-view';
import { lessonIn, NOW } from '../offered/testing';
import { type Filters, isTaken, lessonLists, pageNumbers } from './list-rules';

const NAMES = ['waiting', 'confirmed', 'past', 'canceled'] as const;

function lists(lessons: DrivingLesson[], ticked: readonly (keyof Filters)[]) {
  const filters = { waiting: false, confirmed: false, past: false, canceled: false };
  for (const name of ticked) filters[name] = true;
  const taken = lessons.map((it) => lessonView(it, NOW)).filter((it) => isTaken(it, filters));
  return lessonLists(taken, (exam) => exam === 'unpaid');
}

describe('the list of lessons', () => {
  it.each<[string, number, string[], string?]>([
    ['confirmed', 5, ['confirmed'], 'Confirmée'],
    ['confirmed', -1, ['confirmed', 'past'], 'Confirmée'],
    ['confirmed', -3, ['past'], 'Réalisée'],
    ['awaiting confirmation', 5, ['waiting'], 'En attente de validation'],
    ['awaiting confirmation', -1, ['past'], 'En attente de validation'],
    ['no proposals', 5, []],
    ['no proposals', -1, ['past'], "En attente d'un enseignant"],
    ['awaiting student confirmation', 5, []],
    ['awaiting student confirmation', -1, []],
    ['cancelled by student not due', 5, ['canceled'], 'Annulée (non due)'],
    ['cancelled by student after deadline', -5, ['canceled'], 'Annulée (due)'],
    ['cancelled by teacher', -5, []],
    ['declined by student', 5, []],
    ['of tomorrow', 5, ['confirmed']],
    ['of tomorrow', -3, ['past']],
  ])('shows "%s" in %d hours under %j', (status, hours, under, label) => {
    const lesson = lessonIn(hours, { status: status as LessonStatus });
    expect(NAMES.filter((name) => lists([lesson], [name]).filteredLessons.length)).toEqual(under);
    const shown = lists([lesson], NAMES).filteredLessons[0];
    expect(shown?.state.label?.text).toBe(label);
  });

  it.each([
    [-0.5, ['confirmed', 'past']],
    [-3, ['past']],
  ])('tells of an absence that was reported, %d hours after the start', (hours, under) => {
    const lesson = lessonIn(hours, { teacher_reported_absent: true });
    const shown = NAMES.map(
      (name) => lists([lesson], [name]).filteredLessons[0]?.state.label?.text,
    );
    expect(NAMES.filter((_, i) => shown[i] === 'Absence signalée')).toEqual(under);
  });

  it('puts proposals apart, the latest first, an exam among them', () => {
    const status = 'awaiting student confirmation';
    const { waitingConfirmLessons } = lists(
      [
        lessonIn(5, { status, id: 'b' }),
        lessonIn(5, { status, id: 'c' }),
        lessonIn(9, { status, id: 'a', driving_exam_id: 'unpaid' }),
        lessonIn(7, { status: 'no proposals' }),
        lessonIn(-1, { status }),
      ],
      [],
    );
    expect(waitingConfirmLessons.map(({ id, state }) => [id, state.label?.text])).toEqual([
      ['a', 'En attente de crédit'],
      ['b', undefined],
      ['c', undefined],
    ]);
  });

  it.each([
    [1, 2, '1 2'],
    [5, 5, '1 2 3 4 5'],
    [1, 10, '1 2 3 4 10'],
    [3, 10, '1 2 3 4 10'],
    [4, 10, '1 3 4 5 10'],
    [7, 10, '1 6 7 8 10'],
    [8, 10, '1 7 8 9 10'],
    [10, 10, '1 7 8 9 10'],
  ])('on page %d of %d offers %s', (current, count, shown) => {
    expect(pageNumbers(current, count).join(' ')).toBe(shown);
  });
});
