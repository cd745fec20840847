/*
 * Checks the player's small rules with hand-made answers, sessions and series, where a few letters
 * such as "rfrr" stand for a whole history. The first tests call pure functions with plain values
 * and compare what comes back. The last two need Angular's injector: one runs the answer time on a
 * fake clock, the other sends an answer through stubbed services. Since Vitest's fake clock is
 * shared by the tests, it is put back after each of them.
 */
import { TestBed } from '@angular/core/testing';
import { success } from '../../core/result';
import { provideStudent } from '../../core/student/testing';
import { Answer } from '../engine/offered/answer';
import { AnswerService } from '../engine/offered/answer-service';
import { Question } from '../engine/offered/question';
import { Serie } from '../engine/offered/serie';
import type { Run } from '../engine/offered/serie-launcher';
import { Session } from '../engine/offered/session';
import { SessionsService } from '../engine/offered/sessions-service';
import { SuddenDeathRun } from '../engine/offered/sudden-death-run';
import { AnswerSending } from './answer-sending';
import { AnswerTime } from './answer-time';
import { cheeredRun, firstSession } from './first-serie';
import { partsOf } from './offered/answer-cards/question-parts';
import { NO_PICTURE, readingTime, sourcesOf } from './offered/media/media-sources';
import { mistakesPitch, trainingPitch } from './pitch-rules';
import { QuestionVisit } from './question-visit';
import { nextQuestion } from './serie-steps';

// Without this the fake clock of one test would stay on for the next, and whatever waits there for
// a real timer would hang.
afterEach(() => vi.useRealTimers());

/**
 * "rf" gives a right answer to q0 and a wrong one to q1. The ids follow the position in the
 * string, so they match the questions of a serie listed as q0, q1, q2.
 */
const answers = (states: string) =>
  [...states].map(
    (one, i) => new Answer({ questionId: `q${i}`, state: one === 'r' ? 'right' : 'false' }),
  );
/**
 * The given fields are spread last and so replace the defaults, the id and the mode included.
 */
const session = (fields: object) =>
  new Session({ id: '900', serieId: '12', mode: 'Zaz::TrainingSession', answers: [], ...fields });

// The second text decides whether there are one or two parts. With answer_b null the split is not
// simply AB and CD: C moves up to the first part and D stands alone in the second.
test.each([
  [{ text2: null }, ['ABCD']],
  [{ text2: 'et toi' }, ['AB', 'CD']],
  [{ text2: 'et toi', answer_b: null }, ['AC', 'D']],
])('a question with %o has the answers %o', (fields, expected) => {
  const all = { text1: 'moi', answer_a: 'a', answer_b: 'b', answer_c: 'c', answer_d: 'd' };
  const parts = partsOf({ ...all, ...fields });
  expect(parts.map((part) => part.answers.map(({ letter }) => letter).join(''))).toEqual(expected);
});

// The run that counts is the one at the end, and it must be exactly 2, 5 or 10 long: eleven right
// answers give null. A length already reached earlier is not cheered again, so "rrfrr" gives null
// while "rfrr" gives 2.
test.each([
  ['r', null],
  ['rr', 2],
  ['rfrr', 2],
  ['rrfrr', null],
  ['rrfrrrrr', 5],
  ['rrrrrrrrrr', 10],
  ['rrrrrrrrrrr', null],
])('after %s the student is cheered for a run of %s', (states, length) => {
  expect(cheeredRun(answers(states))).toBe(length);
});

// A session of mistakes on the same serie does not count. Another serie's id gives null, and so
// does a second training session, as the first is then no longer the only one.
test('the first series is the only session, but for that of mistakes', () => {
  const [own, mistakes] = [session({}), session({ id: '800', mode: 'Zaz::ErrorSession' })];
  expect(firstSession([mistakes, own], '12')).toBe(own);
  expect(firstSession([own], '13')).toBeNull();
  expect(firstSession([own, session({ id: '901' })], '12')).toBeNull();
});

const place = { serieId: '12', sessionId: '900', type: 'entrainements' };

// After 20 of 40 answers it is too early. At 39 of 40 the 12 good answers are praised and the
// place joins the list; given that list, the drawn question brings nothing more for this session.
test('a training session brings one offer, at the drawn or the last but one question', () => {
  const played = { drawn: false, answered: 20, questions: 40, good: 12 };
  expect(trainingPitch([], place, played).praised).toBe(0);
  expect(trainingPitch([], place, { ...played, drawn: true, good: 0 }).praised).toBe(0);
  const first = trainingPitch([], place, { ...played, answered: 39 });
  expect(first).toEqual({ praised: 12, series: [place] });
  expect(trainingPitch(first.series, place, { ...played, drawn: true }).praised).toBe(0);
});

// The count starts with 20 mistakes at answer 1. At answer 16, 15 answers later, 14 are left, so
// 20 - 14 = 6 is praised. At answer 31 there are still 14, and a difference of 0 is not praised.
// The list must be handed from call to call, since it carries the earlier count.
test('mistakes are praised each 15 answers, by how many were corrected since', () => {
  let series = mistakesPitch([], place, 20).series;
  const praised: number[] = [];
  for (let answer = 2; answer <= 31; answer++) {
    const pitch = mistakesPitch(series, place, answer < 16 ? 20 : 14);
    series = pitch.series;
    if (pitch.praised) praised.push(answer, pitch.praised);
  }
  expect(praised).toEqual([16, 6]);
});

test('the next question is the first without an answer; mistakes begin again until none is left', () => {
  const serie = new Serie({ id: '12', questions: ['q0', 'q1', 'q2'], nbQuestions: 3 });
  const run = { serie, session: session({}), questionIndex: 0, nextIndex: 1 };
  // After "rf" q0 and q1 have answers, so the link leads to index 2; after "rff" there is none
  // left.
  const training = (states: string) =>
    nextQuestion(
      { ...run, type: 'entrainements', session: session({ answers: answers(states) }) },
      true,
    );
  expect(training('rf')).toBe('series/entrainements/12/2/900');
  expect(training('rff')).toBeNull();
  const mistakes = {
    ...run,
    type: 'erreurs',
    session: session({ mode: 'Zaz::ErrorSession' }),
  } as const;
  // With one mistake left the verdict decides: a wrong answer leads back to index 0, a right one
  // ends the series.
  const last = { ...mistakes, serie: serie.with({ questions: ['q0'], nbQuestions: 1 }) };
  expect(nextQuestion(mistakes, true)).toBe('series/erreurs/12/0/900');
  expect(nextQuestion(last, false)).toBe('series/erreurs/12/0/900');
  expect(nextQuestion(last, true)).toBeNull();
});

// The folder in the path changes with the kind of media: pictures go from original to medium, the
// film to large-mp4, and the sound keeps its path. Without any picture the answer scope falls back
// on NO_PICTURE, while the results get an empty list.
test('each scope has media of its own', () => {
  const question = new Question({
    question_img1: '/original/a.jpg',
    question_img2: '/original/b.jpg',
    question_video: '/original/v.mp4',
    question_audio: '/original/a.mp3',
    answer_img1: '/original/c.jpg',
    answer_img2: null,
    answer_audio: null,
  });
  expect(sourcesOf(question, 'question')).toEqual({
    video: '/large-mp4/v.mp4',
    pictures: ['/medium/a.jpg', '/medium/b.jpg'],
    audio: '/original/a.mp3',
  });
  expect(sourcesOf(question, 'answer')).toEqual({
    video: null,
    pictures: ['/medium/c.jpg'],
    audio: null,
  });
  expect(sourcesOf(question, 'results')).toMatchObject({ video: null, audio: null });
  const bare = question.with({ question_img1: null, question_img2: null, answer_img1: null });
  expect(sourcesOf(bare, 'answer').pictures).toEqual([NO_PICTURE]);
  expect(sourcesOf(bare, 'results').pictures).toEqual([]);
});

test('reading takes 150 ms a plain letter, and one more', () => {
  // Four characters of the two texts count, and the one more makes 5, so 750 ms.
  expect(readingTime(new Question({ question_text: 'é ? ', answer_a: 'Oui, 1' }))).toBe(5 * 150);
});

test('an answer that was not taken is sent again without haste', () => {
  // The fake clock must be in place before start(), or the countdown would run on the real one.
  vi.useFakeTimers();
  const over = vi.fn();
  const time = TestBed.runInInjectionContext(() => new AnswerTime(over));
  time.start();
  vi.advanceTimersByTime(5000);
  time.stop();
  // The student is asked whether to quit, and stays.
  time.pause();
  // Resuming must not revive a countdown that was stopped: a whole minute passes and the callback
  // stays silent.
  time.resume();
  vi.advanceTimersByTime(60_000);
  expect(over).not.toHaveBeenCalled();
});

test('a serie begun without a network is sent, if there is one by its first answer', async () => {
  // The stubbed givesWay says yes to this very object and to no other session, so the one opened
  // in its place, 901, is not replaced in turn.
  const own = session({ fakeId: 'offline', answersCount: 0 });
  const openSessionBySerie = vi.fn(async () => success(session({ id: '901', fakeId: null })));
  // Answering 'error' makes the first sending fail, which is what leads to the second. The rest
  // parameter is there for the types, so that the fourth argument can be read below.
  const sendAnswer = vi.fn(async (..._: unknown[]) => 'error');
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12' }),
      { provide: AnswerService, useValue: { sendAnswer } },
      { provide: SuddenDeathRun, useValue: {} },
      {
        provide: SessionsService,
        useValue: { givesWay: (one: Session) => one === own, openSessionBySerie },
      },
    ],
  });
  const visit = new QuestionVisit('examens');
  const run = { type: 'examens', serie: new Serie({ id: '12' }), session: own } as Run;
  visit.show({ question: new Question({ id: 'q0' }), run, index: 0 });
  // What is not taken goes again, to the same session.
  for (const time of [1, 2]) {
    await TestBed.inject(AnswerSending).send(visit, 'submitAnswer');
    // The fourth argument is the id of the session that receives the answer.
    expect(sendAnswer.mock.lastCall?.[3], `time ${time}`).toBe('901');
  }
  // Two sendings, one opening: the new session has to outlast the failed first attempt.
  expect(openSessionBySerie).toHaveBeenCalledTimes(1);
});
