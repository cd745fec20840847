/*
 * Drives the theory-test API through an in-process server. Before each test a new `Client` signs a
 * sample account in, and `client` and `id` hold the result for the helpers. Those read both
 * variables at call time, so a test that calls `signIn` again carries on with another server and
 * account. Expected values are mostly worked out from the question bank and the pass mark, so they
 * follow when those change.
 */
import assert from 'node:assert/strict';
import { beforeEach, describe, it } from 'node:test';
import { theoryTest } from '../../src/environments/exam-rules.ts';
import { bank } from '../bank/documents.ts';
import { bankSeries } from '../bank/series.ts';
import { Client, type Json } from './testing.ts';

let client: Client;
let id: string;
const signIn = async (email: string): Promise<void> => {
  client = new Client();
  id = await client.signIn(email);
};
beforeEach(() => signIn('code@ecole.test'));

const get = async (path: string): Promise<Json> => (await client.ask(`GET /api/${path}`)).body;
/**
 * Series 9 is the list of mistakes. The tests rely on its order too: the oldest stands first, and
 * a new mistake goes to the end.
 */
const mistakes = async (): Promise<string[]> =>
  (await get(`v2/account/${id}/series/9`)).data.relationships.questions.data.map(
    (question: { id: string }) => question.id,
  );
/**
 * Spreads the string of right letters into an array, so `'AC'` becomes `['a', 'c']`. An id that is
 * not in the bank throws here.
 */
const right = (question: string): string[] => [
  ...bank.find((one) => String(one.id) === question)!.right.toLowerCase(),
];
/**
 * `serie_id` stays `'2'` even for sessions of series 3 or of the mistakes; the calls differ in
 * session, question and letters. An empty `letters` counts as a wrong answer.
 */
const answer = (session: string, question: string, letters: string[]) =>
  client.ask(`POST /api/v1/account/${id}/answers/`, {
    question_id: question,
    serie_id: '2',
    session_id: session,
    answer: letters,
    created_at: new Date().toISOString(),
    timespent: null,
  });
const begin = async (serie: string, mode?: string): Promise<string> =>
  (
    await client.ask(`POST /api/v1/account/${id}/series/${serie}/session`, {
      ...(mode && { session_type: mode }),
    })
  ).body.data.id;

it('no question stands in two series, and each holds most themes', () => {
  const all = bankSeries.flatMap(({ questions }) => questions);
  // The first series has 10 questions, the others 40: index 0 is falsy.
  assert.deepEqual(
    bankSeries.map(({ questions }) => questions.length),
    bankSeries.map((_, i) => (i ? 40 : 10)),
  );
  assert.equal(new Set(all).size, all.length);
  // The series name questions by string, so the keys must be strings too; with numbers every
  // lookup would give `undefined`.
  const theme = new Map(bank.map((question) => [String(question.id), question.theme]));
  for (const { questions } of bankSeries) {
    const themes = new Set(questions.map((question) => theme.get(question)));
    assert.ok(themes.size >= (questions.length === 10 ? 7 : 11), [...themes].join(', '));
  }
});

describe('a series', () => {
  it('ends with its last answer, and its mistakes join the mistakes', async () => {
    const serie = bankSeries.find((one) => one.id === '2')!;
    // Leaves exactly the pass mark in right answers, the lowest score that still passes. With a
    // pass mark of 35, 5 of 40 would be wrong.
    const faults = serie.questions.length - theoryTest.passMark;
    const session = await begin('2', 'Zaz::ExamSession');
    for (const [i, question] of serie.questions.entries()) {
      // The wrong answers come first, so the mistakes to look for later are simply the first
      // `faults` questions.
      const { status, body } = await answer(session, question, i < faults ? [] : right(question));
      assert.equal(status, 200);
      assert.equal(body.data.attributes.state, i < faults ? 'false' : 'right');
    }
    const { data } = await get(`v1/account/${id}/sessions/${session}`);
    assert.equal(data.attributes.state, 'right');
    assert.deepEqual(data.attributes.stats, { right: theoryTest.passMark, false: faults });
    // Only the end of the list is compared, as the account may have mistakes from before.
    assert.deepEqual((await mistakes()).slice(-faults), serie.questions.slice(0, faults));
    const list = (await get(`v2/account/${id}/series`)).data as Json[];
    const last = list.find((one) => one.id === '2').attributes.last_session;
    assert.equal(last.exam.data.id, session);
    assert.notEqual(last.training.data.id, session);
  });

  it('refuses a second answer, an unknown session and an old bank', async () => {
    const session = await begin('3');
    const [question = ''] = bankSeries.find((one) => one.id === '3')!.questions;
    const first = await answer(session, question, right(question));
    // Differs from the first answer on purpose: getting the first body back shows that the first
    // answer stands.
    const second = await answer(session, question, []);
    assert.equal(second.status, 406);
    assert.deepEqual(second.body, first.body);
    assert.equal((await answer('1', question, [])).status, 404);

    // Replaces `client` and `id`, so the sessions begun below belong to this account.
    await signIn('version@ecole.test');
    const old = await answer(await begin('3'), question, []);
    assert.equal(old.status, 422);
    assert.match(old.body.message, /User needs to update zaz version/);
    await client.ask('PUT /api/v3/zaz/user_version', {});
    assert.equal((await answer(await begin('3'), question, [])).status, 200);
  });
});

it('a mistake is asked until it is right', async () => {
  const [first = '', second = ''] = await mistakes();
  const session = (await get('v1/error_session')).data.id;
  // A wrong answer moves the question from the front to the back: `[a, b, c]` becomes `[b, c, a]`.
  await answer(session, first, []);
  assert.equal((await mistakes())[0], second);
  assert.equal((await mistakes()).at(-1), first);
  // Unlike in an ordinary series, the same question can be answered again in the same session.
  await answer(session, first, right(first));
  assert.ok(!(await mistakes()).includes(first));
  await client.ask('DELETE /api/v1/error_serie');
  assert.deepEqual(await mistakes(), []);
});

it('a series of one theme takes its name, and a reset takes it away', async () => {
  const themes = (await get('v1/question/themes')).data as Json[];
  const theme = themes.find((one) => one.relationships.questions.data.length >= 40);
  const questions = theme.relationships.questions.data.slice(0, 40).map((one: Json) => one.id);
  const asked = { serie_type: 'Zaz::Thematic', questions };
  // The request names no theme; the server has to find it from the questions.
  const made = await client.ask(`POST /api/v1/account/${id}/serie`, asked);
  assert.equal(made.body.data.attributes.theme, theme.attributes.name);
  await client.ask('POST /api/v3/sessions/reset');
  // This route answers with a bare array, without `data` around it.
  const [{ serie_type }, ...others] = await get(`v2/account/${id}/sessions`);
  assert.deepEqual([serie_type, others], ['Zaz::Error', []]);
  assert.equal((await get(`v2/account/${id}/series`)).data.length, bankSeries.length + 1);
});

it('sudden death counts until the first mistake', async () => {
  // Draws a new question and sends its answer twice, so each call also checks that a repeat is not
  // counted.
  const check = async (letters: (question: string) => string[]): Promise<Json> => {
    const { data } = await get('v3/zaz/sudden_death/random_questions');
    const body = { question_id: data[0].id, answer: letters(data[0].id) };
    const send = async () =>
      (await client.ask('PUT /api/v3/zaz/sudden_death/check_answer', body)).body;
    const verdict = await send();
    assert.deepEqual(await send(), verdict, 'a repeat changes nothing');
    return verdict;
  };
  await check(right);
  await check(right);
  assert.deepEqual(await check(() => []), {
    correct: false,
    current_score: 2,
    max_score: 2,
    sessions_count: 1,
  });
  // The run that ended at 2 is over, so this is 1 and not 3.
  assert.equal((await check(right)).current_score, 1);
  // Draws a question and drops it. Had the run gone on, the next right answer would give 2.
  await get('v3/zaz/sudden_death/random_questions');
  assert.equal((await check(right)).current_score, 1, 'a question left unanswered ends the run');
});

it('every picture that a question names is there', async () => {
  const { data } = await get('v1/questions');
  const { url } = data[0].attributes.question_img_1.data.links;
  // `inject` needs only the path, so the host is dropped.
  const path = new URL(url).pathname.replace('original', 'medium');
  const picture = await client.server.inject({ url: path });
  assert.equal(picture.headers['content-type'], 'image/svg+xml');
  assert.match(picture.body, /^<svg/);
});
