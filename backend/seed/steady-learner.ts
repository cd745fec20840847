/*
 * Builds a learner whose results mostly climb from 12 to 37 right answers. `player` plays each
 * series on a given day; numbered series exist already, while thematic ones are first added to the
 * student's own list.
 */
import { bank } from '../bank/documents.ts';
import { THEMES } from '../bank/question.ts';
import { thematicSeries } from '../resources/theory/series-of.ts';
import type { School } from '../school/school.ts';
import { isoDay } from './days.ts';
import { addStudent, player } from './students.ts';

/** One a day, up to yesterday. */
const SCORES = [17, 23, 21, 27, 31, 33, 34, 37];

/** Two weeks of training, with one day off: more scores than the chart shows at once. */
export function seedSteadyLearner(school: School): void {
  const student = addStudent(school, '130', 16, {
    email: 'assidu@ecole.test',
    first_name: 'Malo',
    last_name: 'Renard',
    gender: 'm',
    postal_code: '35000',
    dob: '2007-04-18T00:00:00Z',
  });
  const add = player(school, student);
  // The series has to be stored before it is played, because `player` looks up its questions by
  // the new id.
  const thematic = (position: number, days: number, right: number) => {
    const theme = THEMES[position]!;
    const questions = bank.filter((one) => one.theme === theme).map(({ id }) => String(id));
    const { id } = school.list(thematicSeries, student.id).add({
      type: 'Thematic',
      position,
      scope: 'registered',
      theme,
      updated_at: isoDay(school.now(), days),
      questions: questions.slice(0, 40),
    });
    add(id, days, right);
  };
  add('1', -14, 12);
  thematic(0, -13, 24);
  thematic(1, -12, 19);
  add('2', -11, 20, 40, true);
  add('3', -10, 26, 40, true);
  // Index 0 plays series 1 eight days ago with 17 right; index 7 plays series 4 yesterday with 37.
  // Day -9 stays free.
  SCORES.forEach((right, i) => add(String(1 + (i % 4)), i - SCORES.length, right));
}
