/*
 * Checks the rules of theory as plain functions, on sessions and answers built in memory: judging
 * letters, scores and totals, spans of time, the end of a session, merging with the server's, the
 * next question or serie, and thematic draws. Two small builders supply records with defaults, and
 * each test overrides just the fields its rule depends on.
 */
import { TZDate } from '@date-fns/tz';
import { theoryTest } from '../../../../environments/exam-rules';
import { Answer } from './answer';
import { isRight } from './judge';
import {
  addRangedSession,
  getAverageScore,
  getBestScore,
  getSessionsBySlice,
  stateStats,
  totalStats,
} from './scoring';
import { nextSerie, Serie } from './serie';
import { drawSerie } from './serie-themes';
import { Session } from './session';
import { firstUnanswered, furthest, lastSessions, withAnswer } from './session-rules';
import { lacksAnswers } from './sessions-sync';
import { isRouteType } from './theory-modes';

/**
 * Goes through fromStore, as a stored record would; given fields replace the defaults.
 */
const session = (fields: object = {}) =>
  Session.fromStore({ id: '1', serieId: '12', state: 'pending', answersCount: 0, ...fields });
/**
 * Whatever is not good counts as bad, so the two always add up to the count.
 */
const played = (good: number, count = 40, state = 'right', more: object = {}) =>
  session({
    state,
    answersCount: count,
    stats: { goodAnswers: good, badAnswers: count - good },
    ...more,
  });
const answer = (questionId: string, state = 'right') => new Answer({ questionId, state });

/**
 * Taken from the exam rules, so the cases below follow the pass mark if it changes.
 */
const enough = theoryTest.passMark;

// "AA" is one letter given twice and so does not make "AB". Nothing chosen is never right, even
// where no letter is.
test.each<[string, string, boolean]>([
  ['AB', 'BA', true],
  ['AB', 'ab', true],
  ['AB', 'A', false],
  ['AB', 'AC', false],
  ['AB', 'AA', false],
  ['A', '', false],
  ['', '', false],
])('right letters %s, chosen %s: %s', (right, chosen, expected) => {
  expect(isRight({ correctAnswers: [...right] }, [...chosen])).toBe(expected);
});

test('scores on 40', () => {
  // 36 and 33 give 34.5, rounded to 35; the pending session is left out.
  expect(getAverageScore([played(36), played(33), played(1, 2, 'pending')])).toBe(35);
  expect(getAverageScore([])).toBe(0);
  // 8 out of 10 is 32 on 40 and beats 31.
  expect(getBestScore([played(8, 10), played(31)])).toBe(32);
  const pending = [played(1, 2, 'pending'), played(2, 2, 'pending')];
  const slices = getSessionsBySlice([
    played(enough),
    played(enough - 0.4),
    played(19.5),
    ...pending,
  ]);
  expect(slices.seriesRepartitionParTranche).toEqual({
    [`${enough}-40`]: 1,
    [`20-${enough - 1}`]: 1,
    '0-19': 1,
    pending: 1,
  });
});

test('totals put short series on 40 too', () => {
  const all = [played(8, 10), played(5, 5, 'pending'), played(1, 1, 'right', { serieId: '13' })];
  const serie = { id: '12', nbQuestions: 10 };
  // 8 good and 2 bad of 10 become 32 and 8. Answers are counted as given, 10 + 5, without the one
  // of serie "13", which is not in the list.
  expect(totalStats(stateStats(all), [serie], all)).toEqual({
    successAnswers: 32,
    badAnswers: 8,
    answeredTotal: 15,
    examTotal: 0,
    seriesTotal: 1,
    startedSeries: 3,
    finishedSeries: 2,
  });
});

test('weeks go from Monday to Sunday in Paris', () => {
  const at = (lastAnsweredAt: string | null, answersCount = 1) => ({
    lastAnsweredAt,
    answersCount,
  });
  // Paris is two hours ahead in summer: 22:00 UTC is Monday 1 July at midnight, 21:59 is still
  // Sunday, and still June. Months count from 0 in the date below, so 6 is July.
  const [monday, sunday] = [at('2024-06-30T22:00:00Z'), at('2024-06-30T21:59:00Z')];
  const wednesday = new TZDate(2024, 6, 3, 12, 0, 0, 'Europe/Paris');
  const all = [monday, sunday, at(null), at('2024-07-03T08:00:00Z', 0)];
  expect(addRangedSession(all, 'Semaine', wednesday)).toEqual([monday]);
  expect(addRangedSession(all, 'Mois', wednesday)).toEqual([monday]);
  // A session without a date counts here, one without answers does not.
  expect(addRangedSession(all, 'Tout', wednesday)).toHaveLength(3);
});

// The fortieth answer decides: one short of the pass mark, a good one reaches it and a wrong one
// does not. A discovery serie ends as right whatever the score.
test.each<[string, string, number, string]>([
  ['StaticSerie', 'right', enough - 1, 'right'],
  ['StaticSerie', 'false', enough - 1, 'wrong'],
  ['Discovery', 'false', 0, 'right'],
])('the last answer ends a serie: %s, %s after %d good ones', (type, state, good, expected) => {
  const serie = { type: type as Serie['type'], nbQuestions: 40 };
  const before = played(good, 39, 'pending', { type });
  const after = withAnswer(before, answer('z', state), serie, 'now');
  expect(after).toMatchObject({ state: expected, answersCount: 40, lastAnsweredAt: 'now' });
  // An ended session comes back as the same object, so a late answer changes nothing.
  expect(withAnswer(after, answer('z'), serie, 'later')).toBe(after);
});

test('the session of mistakes counts for ever and keeps no answer', () => {
  const serie = { type: 'Error', nbQuestions: 1 } as const;
  const once = withAnswer(session({ type: 'Error' }), answer('a', 'false'), serie, 'now');
  const twice = withAnswer(once, answer('a'), serie, 'now');
  // Two answers exceed the single question, yet the session stays pending.
  expect(twice).toMatchObject({ state: 'pending', answersCount: 2, answers: [] });
});

test('the server never takes answers away', () => {
  // An id marks an answer as known to the server.
  const posted = (questionId: string, state = 'right') =>
    answer(questionId, state).with({ id: '1' });
  const mine = session({ type: 'Static', answersCount: 2, answers: [posted('a'), posted('b')] });
  expect(furthest(mine, session({ answersCount: 1 }))).toBe(mine);
  expect(furthest(mine, session({ answersCount: 2 }))).toMatchObject({
    type: 'Static',
    answers: mine.answers,
  });
  // The server counts three answers but two are held, so the session is not whole.
  expect(furthest(mine, session({ answersCount: 3 })).isWhole).toBe(false);
});

test.each<[string, string[], string, string[], string]>([
  ['goes on elsewhere', ['a', 'd'], 'pending', ['a', 'd', 'b', 'c'], 'pending'],
  ['has the same question twice', ['a', 'c'], 'pending', ['a', 'c', 'b'], 'pending'],
  ['is over there', ['a', 'b', 'c', 'd'], 'right', ['a', 'b', 'c', 'd'], 'right'],
])('a session with answers of a phone without a network %s', (_, theirs, state, all, expected) => {
  const posted = answer('a').with({ id: '1' });
  const answers = [posted, answer('b'), answer('c', 'false')];
  const mine = session({ answersCount: 3, answers });
  const summary = session({ answersCount: theirs.length, state });
  // A summary has no answers to merge with, so the phone's session stays and lacksAnswers tells
  // that the full one must be fetched.
  expect(furthest(mine, summary)).toBe(mine);
  expect(lacksAnswers(mine, summary)).toBe(true);
  const whole = summary.with({ answers: theirs.map((id) => posted.with({ questionId: id })) });
  const merged = furthest(mine, whole);
  // The server's answers come first, then those it lacks. A question on both sides, such as "c" in
  // the second row, appears once.
  expect(merged.answers.map(({ questionId }) => questionId)).toEqual(all);
  expect(merged).toMatchObject({ answersCount: all.length, state: expected });
});

test('a serie that a phone has ended without a network stays so', () => {
  const posted = answer('a').with({ id: '1' });
  const answers = [posted, answer('b'), answer('c')];
  const mine = session({ type: 'Discovery', state: 'right', answersCount: 3, answers });
  // The server lacks "c" and is still pending, which must not reopen the session.
  const theirs = session({ answersCount: 2, answers: [posted, posted.with({ questionId: 'b' })] });
  expect(furthest(mine, theirs)).toMatchObject({ state: 'right', answersCount: 3 });
});

test('what comes next', () => {
  const serie = { questions: ['a', 'b', 'c'] };
  const some = session({ answers: [answer('a'), answer('c')] });
  expect(firstUnanswered(serie, some)).toBe(1);
  // The search starts at 2 and does not turn back to the open question at 1.
  expect(firstUnanswered(serie, some, 2)).toBeNull();
  expect(firstUnanswered(serie, session({ type: 'Error', answers: some.answers }))).toBe(0);

  const mode = 'Zaz::TrainingSession';
  // 10:00+02:00 is 08:00 UTC, earlier than 09:00Z although its text sorts later, so moments must
  // be compared. The newest session has no answer and is passed over. The pair is training, then
  // exam.
  const last = lastSessions([
    played(1, 1, 'right', { id: 'old', mode, lastAnsweredAt: '2024-07-01T10:00:00+02:00' }),
    played(1, 1, 'right', { id: 'new', mode, lastAnsweredAt: '2024-07-01T09:00:00Z' }),
    session({ id: 'empty', mode, lastAnsweredAt: '2024-07-02T09:00:00Z' }),
  ]);
  expect(last('12')).toEqual(['new', null]);

  const list = ['Discovery 0', 'Static 0', 'Static 1', 'Error 0'].map((name, i) => {
    const [type, position] = name.split(' ');
    return new Serie({ id: String(i), type, position: Number(position) });
  });
  // After the last static serie, and after the mistakes, the list goes back to the discovery
  // serie.
  expect(list.map((one) => nextSerie(list, one)?.id)).toEqual(['1', '2', '0', '0']);
});

test('thematic series use a theme up before they repeat it', () => {
  const ids = (from: number, count: number) =>
    Array.from({ length: count }, (_, i) => `${from + i}`);
  const whole = ids(0, 100);
  // Each draw takes 40: 100 leaves 60, then 20, which is too few without a bank to refill from.
  const first = drawSerie(whole, [])!;
  const second = drawSerie(first.left, [])!;
  expect(new Set([...first.questions, ...second.questions]).size).toBe(80);
  expect(drawSerie(second.left, [])).toBeNull();
  // The 20 left over are all used and 20 more come from the whole theme, which leaves 60 of the
  // 100.
  const third = drawSerie(second.left, whole)!;
  expect(new Set(third.questions).size).toBe(40);
  expect(third.questions).toEqual(expect.arrayContaining(second.left));
  expect(third.left).toHaveLength(60);
  expect(drawSerie(ids(0, 30), ids(0, 30))).toBeNull();
});

test('addresses name one of five types', () => {
  // "constructor" is a name that plain objects inherit, so a bare lookup would wrongly accept it.
  expect(['examens', 'constructor', 'Examens', null].map(isRouteType)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
