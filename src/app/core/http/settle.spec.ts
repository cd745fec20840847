/*
 * Checks on a fake clock how `settle` ends a change and after how long. `outcome` plays the
 * servers: an answer after a given time, and looks of 100 ms that find the act once it is booked.
 * It sorts the result into done, unknown or refused. The table follows single timings; the tests
 * after it cover second tries, failing looks and a student who leaves.
 */
import { ServiceError, STUDENT_LEFT } from '../errors/service-error';
import { failure, success, type Result } from '../result';
import { mayHaveArrived, settle } from './settle';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const failed = (status: number) => failure(new ServiceError('E301', 'Failed', undefined, status));
const after = <T>(time: number, value: T) =>
  new Promise<T>((resolve) => setTimeout(resolve, time, value));

/** The act reaches the servers' books after `books` milliseconds; a look then finds it. */
async function outcome(
  answer: Result<unknown>,
  answers: number,
  books: number,
  triedBefore = false,
) {
  const began = Date.now();
  const isHeld = () => after(100, success(Date.now() - began >= books));
  // The time is taken as `settle` ends, because the timers run on to the last one, even one set
  // 1e9 milliseconds ahead, and take the clock with them.
  const settled = settle(after(answers, answer), isHeld, { triedBefore }).then((result) => ({
    is: result.ok ? 'done' : mayHaveArrived(result.error) ? 'unknown' : 'refused',
    time: Date.now() - began,
  }));
  await vi.runAllTimersAsync();
  return settled;
}

// Times are in milliseconds. For the 504 that is done at 2000, the look from 1000 to 1100 finds
// nothing, the pause lasts until 3100, and the next look ends at 3200.
test.each([
  ['answered late', success(1), 24_000, 24_000, 'done', 24_000],
  ['the answer never comes', success(1), 1e9, 5000, 'done', 20_100],
  ['cut after it was done', failed(0), 1000, 0, 'done', 1100],
  ['a gateway gave up, and the server was done soon after', failed(504), 1000, 2000, 'done', 3200],
  ['a gateway gave up, and the server is still at work', failed(504), 1000, 1e9, 'unknown', 7300],
  ['the server says no', failed(422), 1000, 1e9, 'refused', 1100],
  ['a "no" to what the browser has sent a second time', failed(422), 1000, 0, 'done', 1100],
])('%s', async (_, answer, answers, books, is, time) => {
  expect(await outcome(answer, answers, books)).toEqual({ is, time });
});

test('a "no" to a second try means nothing before the servers have told what they hold', async () => {
  expect(await outcome(failed(422), 1000, 0, true)).toMatchObject({ is: 'done' });
  expect(await outcome(failed(422), 1000, 1e9, true)).toMatchObject({ is: 'refused' });
  // Without a successful look, the "no" to a second try becomes an error of status 0, which counts
  // as not known.
  const noLook = () => Promise.resolve(failed(500));
  const again = settle(Promise.resolve(failed(422)), noLook, { triedBefore: true });
  await vi.runAllTimersAsync();
  const result = await again;
  expect(!result.ok && mayHaveArrived(result.error)).toBe(true);
});

test('the reason of a first "no" is not lost when the servers do not tell what they hold', async () => {
  const noLook = () => Promise.resolve(failed(500));
  // The answer at 50 s comes too late: `settle` listens for 20 + 2 + 4 = 26 s and then gives
  // status 0.
  for (const answers of [1000, 50_000]) {
    const settled = settle(after(answers, failed(422)), noLook);
    await vi.runAllTimersAsync();
    expect(await settled).toMatchObject({ error: { status: answers < 45_000 ? 422 : 0 } });
  }
});

test('who comes after the student neither answers for them nor hears of it', async () => {
  let isHere = true;
  const isHeld = () => after(100, success(true));
  const settled = settle(Promise.resolve(failed(500)), isHeld, { isHere: () => isHere });
  // Changed before the look is judged. `isHere` is asked first, so even a look that finds the act
  // gives `STUDENT_LEFT`.
  isHere = false;
  await vi.runAllTimersAsync();
  expect(await settled).toEqual(failure(STUDENT_LEFT));
});
