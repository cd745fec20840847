/*
 * Checks which count of finished sessions makes a question due, and which sessions count.
 */
import { dueStep, finishedSessions } from './rating-rules';

// 45 finished reach step 40, above the 20 asked at, so 40 is due; 12 reach only 10 again.
test.each([
  [2, 0, null],
  [3, 0, 3],
  [4, 3, null],
  [5, 3, 5],
  [7, 0, 5],
  [12, 10, null],
  [45, 20, 40],
  [500, 40, null],
])('%i finished, asked at %i: %s', (finished, asked, expected) => {
  expect(dueStep(finished, asked)).toBe(expected);
});

test('mistakes, discovery and what is not finished do not count', () => {
  const played = { mode: 'Zaz::ExamSession', type: 'StaticSerie', state: 'wrong' } as const;
  expect(
    finishedSessions([
      played,
      { ...played, mode: 'Zaz::ErrorSession' },
      { ...played, type: 'Discovery' },
      { ...played, state: 'pending' },
    ]),
  ).toBe(1);
});
