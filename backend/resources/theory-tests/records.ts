import { type Account, accounts } from '../../school/accounts.ts';
import type { School } from '../../school/school.ts';
import { type Stored, table } from '../../server/store.ts';

export interface TheoryTest extends Stored {
  type: 'code_exam';
  attributes: { date: string; result: 'success' | 'failed' | null; cancelled_at: string | null };
}

export const theoryTests = table<TheoryTest>('theory_tests');

const MARKING_TAKES = 3 * 3600_000;

/** The test that is booked and not marked yet. */
export function openTest(school: School, student: Account): TheoryTest | undefined {
  return school
    .list(theoryTests, student.id)
    .all()
    .find(({ attributes }) => !attributes.result && !attributes.cancelled_at);
}

export function mark(school: School, student: Account, test: TheoryTest, passed: boolean): void {
  test.attributes.result = passed ? 'success' : 'failed';
  school.list(theoryTests, student.id).save(test);
  student.info.has_code_booked = false;
  if (passed) student.info.code_passed_at = test.attributes.date;
  school.list(accounts).save(student);
}

/** Some hours after the test the student has passed it. */
export function markDueTest(school: School, student: Account): void {
  const test = openTest(school, student);
  if (test && Date.parse(test.attributes.date) + MARKING_TAKES < school.now().getTime()) {
    mark(school, student, test, true);
  }
}
