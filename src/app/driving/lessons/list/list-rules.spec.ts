import type { DrivingLesson, LessonStatus } from '../offered/driving-lesson';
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
  it.each<[LessonStatus, number, string[], number?]>([
    ['confirmed', 5, ['confirmed'], 2],
    ['confirmed', -1, ['confirmed', 'past'], 2],
    ['confirmed', -3, ['past'], 1],
    ['awaiting confirmation', 5, ['waiting'], 5],
    ['awaiting confirmation', -1, ['past'], 5],
    ['no proposals', 5, []],
    ['no proposals', -1, ['past'], 7],
    ['awaiting student confirmation', 5, []],
    ['awaiting student confirmation', -1, []],
    ['cancelled by student not due', 5, ['canceled'], 3],
    ['cancelled by student after deadline', -5, ['canceled'], 4],
    ['cancelled by teacher', -5, []],
    ['declined by student', 5, []],
  ])('shows "%s" in %d hours under %j', (status, hours, under, code) => {
    const lesson = lessonIn(hours, { status });
    expect(NAMES.filter((name) => lists([lesson], [name]).filteredLessons.length)).toEqual(under);
    const codes = lists([lesson], NAMES).filteredLessons.map((it) => it.statusCode);
    expect(codes).toEqual(code ? [code] : []);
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
    expect(waitingConfirmLessons.map((it) => it.id + it.statusCode)).toEqual(['a6', 'b0', 'c0']);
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
