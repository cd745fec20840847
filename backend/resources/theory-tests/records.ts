import { type Account, accounts } from '../../school/accounts.ts';
import type { School } from '../../school/school.ts';
import { type Stored, table } from '../../server/store.ts';

export interface TheoryTest extends Stored {
  type: 'code_exam';
  attributes: { date: string; result: 'success' | 'failed' | null; cancelled_at: string | null };
  /** The student did not come, and never gets a result. */
  missed?: true;
}

export const theoryTests = table<TheoryTest>('theory_tests');

const MARKING_TAKES = 3 * 3600_000;
const FORGOTTEN_AFTER = 7 * 24 * 3600_000;

/** The test that is booked, or was taken in the last days and is not marked yet. */
export function openTest(school: School, student: Account): TheoryTest | undefined {
  const timeOf = ({ attributes }: TheoryTest) => Date.parse(attributes.date);
  const [last] = school
    .list(theoryTests, student.id)
    .all()
    .filter(({ attributes }) => !attributes.cancelled_at)
    .sort((a, b) => timeOf(b) - timeOf(a));
  const isAwaited =
    last && !last.attributes.result && timeOf(last) > school.now().getTime() - FORGOTTEN_AFTER;
  return isAwaited ? last : undefined;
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
  if (
    test &&
    !test.missed &&
    Date.parse(test.attributes.date) + MARKING_TAKES < school.now().getTime()
  ) {
    mark(school, student, test, true);
  }
}
