/*
 * Checks what `LessonActions` returns and tells when an answer is lost, is a refusal, or is
 * overtaken by another try or another student. `school` sets up a student and a server made of the
 * given `get` and `post`, and collects the toasts in `told`. The tests then move fake time
 * forward, so that the repeated looks at the lessons run at once.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../../core/errors/service-error';
import type { HttpService } from '../../../core/http/http-service';
import { Notices, type ToasterOptions } from '../../../core/ports/notices';
import { AccountRecords } from '../../../core/records/account-record';
import { recordsTestBed } from '../../../core/records/testing';
import { failure, success } from '../../../core/result';
import { StudentStore } from '../../../core/student/student-store';
import { provideStudent } from '../../../core/student/testing';
import { LessonActions } from './lesson-actions';
import { lessonIn } from './testing';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * The status matters: it decides whether the request may have reached the server all the same, and
 * so whether a look at the lists can still turn the failure into a success.
 */
const failed = (status: number) => failure(new ServiceError('E301', 'Failed', undefined, status));
const lesson = lessonIn(72);
const { id, starts_at } = lesson;

/**
 * The module has to be configured before the first `inject`. The records follow the same id as the
 * student, '12'.
 */
function school(server: Partial<HttpService>) {
  const told: ToasterOptions[] = [];
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12' }),
      { provide: Notices, useValue: { toast: (it: ToasterOptions) => told.push(it) } },
    ],
  });
  recordsTestBed(server);
  TestBed.inject(AccountRecords).follow('12');
  return { actions: TestBed.inject(LessonActions), told };
}

/** The school cancels the lesson `works` milliseconds after each request, whose answer is lost. */
function slowSchool(works: number) {
  // Shared by `get` and `post`: a look finds the lesson confirmed until the timer has fired. The
  // status it then gets differs from the 'cancelled by student' that was asked for, and must still
  // count as that change.
  let status = 'confirmed';
  return school({
    get: async <T>() =>
      success({ data: [{ id, type: 'lesson', attributes: { status, starts_at } }] } as T),
    post: async () => {
      setTimeout(() => (status = 'cancelled by student not due'), works);
      return failed(504);
    },
  });
}

const [done, denied] = ['a bien été annulée\u00a0!', 'n’a pas été annulée. Tu peux réessayer.'];

// After 20 s the first round of looks finds the cancellation. After 70 s that round has ended and
// told of a failure, and the second one corrects it. 1e9 ms lies beyond the time played here, so
// only the failure is told.
test.each([
  [20_000, [done]],
  [70_000, [denied, done]],
  [1e9, [denied]],
])('what came of a cancellation that was not known is told: %s', async (works, ends) => {
  const { actions, told } = slowSchool(works);
  const outcome = actions.postCancelLesson(lesson);
  // Within 8 s the call itself gives up, without a toast. All that is told later comes from the
  // looks that go on in the background.
  await vi.advanceTimersByTimeAsync(8000);
  expect([(await outcome).ok, told]).toEqual([false, []]);
  await vi.advanceTimersByTimeAsync(120_000);
  const texts = ends.map((end) => `Ta leçon du jeudi 12 mars à 10h00 ${end}`);
  expect(told.map(({ text }) => text)).toEqual(texts);
});

// The server agrees with an empty answer, so a body makes a failure even of a successful request.
// The list still shows the lesson confirmed, which leaves nothing to overrule it.
test('an answer with words in it is a refusal', async () => {
  const { actions } = school({
    get: async <T>() =>
      success({
        data: [{ id, type: 'lesson', attributes: { status: 'confirmed', starts_at } }],
      } as T),
    post: async <T>() => success({ errors: 'Trop tard' } as T),
  });
  const outcome = actions.postCancelLesson(lesson);
  await vi.advanceTimersByTimeAsync(8000);
  expect((await outcome).ok).toBe(false);
});

test('who tries again is told once', async () => {
  const { actions, told } = slowSchool(12_000);
  void actions.postCancelLesson(lesson);
  await vi.advanceTimersByTimeAsync(7000);
  // This try takes the place of the first one, whose follow-up then stays silent. As each `post`
  // fails, it can only succeed by finding the lesson cancelled, 12 s after the first request. The
  // caller has that result in hand, so no toast is due.
  const again = actions.postCancelLesson(lesson);
  await vi.advanceTimersByTimeAsync(120_000);
  expect([(await again).ok, told]).toEqual([true, []]);
});

// The lesson has left the unrated list in all three cases, so the status alone decides. 504 leaves
// open that the rating arrived, 403 may be the answer to its second sending, but 422 is a plain
// refusal.
test.each([
  ['cut after it was taken', 504, true],
  ['sent again by the browser', 403, true],
  ['of a lesson that was cancelled meanwhile', 422, false],
])('a rating whose lesson is no longer to rate: %s', async (_, status, isDone) => {
  const { actions } = school({
    get: async <T>() => success({ data: [] } as T),
    post: async () => failed(status),
  });
  const rated = actions.postUserNotation({ id, rate: 5, comment: '', anonymous: false, tags: [] });
  await vi.advanceTimersByTimeAsync(8000);
  expect((await rated).ok).toBe(isDone);
});

test('what became of a rating is not read from the next student’s lessons', async () => {
  let toRate = [{ id, type: 'lesson', attributes: { status: 'confirmed', starts_at } }];
  const { actions } = school({
    get: async <T>() => success({ data: toRate } as T),
    post: async () => failed(500),
  });
  const rated = actions.postUserNotation({ id, rate: 5, comment: '', anonymous: false, tags: [] });
  await vi.advanceTimersByTimeAsync(1000);
  await TestBed.inject(StudentStore).change({ remoteId: '13' });
  // Emptied only once the student has changed. Any earlier, a look made for the first student
  // could find the lesson gone and rightly take it for rated.
  toRate = [];
  await vi.advanceTimersByTimeAsync(8000);
  expect((await rated).ok).toBe(false);
});
