/*
 * Follows lessons through confirming, cancelling, rating and a reported absence, and checks their
 * status and the student's credits at each stage. A test picks a coming lesson with first(), moves
 * the server's clock around its start with goTo(), acts on it, and reads status and credits
 * afresh. Credits are compared with the number read at the beginning, so that number has to be
 * taken before the first action.
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import { FREE_HOURS } from '../../src/app/driving/lessons/offered/free-cancellation.ts';
import { Client, type Json } from './testing.ts';

const HOUR = 3_600_000;
/**
 * The account of the student who signs in before each test; the two have to match.
 */
const BASE = '/api/v1/account/104';

describe('the lessons of a student', () => {
  let client: Client;
  beforeEach(async () => {
    client = new Client();
    await client.signIn('conduite@ecole.test');
  });
  afterEach(() => client.server.close());

  const list = async (query = ''): Promise<Json[]> =>
    (await client.ask(`GET ${BASE}/lessons${query}`)).body.data;
  // Gives undefined if no coming lesson has this status. It compares with the present, so the
  // tests call it before they move the clock.
  const first = async (status: string): Promise<Json> =>
    (await list()).find(
      ({ attributes }) =>
        attributes.status === status && Date.parse(attributes.starts_at) > Date.now(),
    );
  const statusOf = async ({ id }: Json) =>
    (await list()).find((it) => it.id === id).attributes.status;
  const credits = async (): Promise<number> =>
    (await client.ask(`GET ${BASE}/credit_stocks`)).body.data.manual_driving.quantity;
  const act = (lesson: Json, what: string) =>
    client.ask(`POST ${BASE}/lessons/${lesson.id}/${what}`);
  // Hours are relative to the start of the lesson: -1 is an hour before it, 0.3 is 18 minutes into
  // it.
  const goTo = ({ attributes }: Json, hours: number) =>
    client.ask('POST /control/now', {
      iso: new Date(Date.parse(attributes.starts_at) + hours * HOUR).toISOString(),
    });

  // The two cases sit on either side of the limit. Six minutes (0.1 h) before it, cancelling is
  // free; exactly on it, the two credits are lost. FREE_HOURS comes from the application, so both
  // sides are held to one value.
  for (const [hours, status, lost] of [
    [-FREE_HOURS - 0.1, 'cancelled by student not due', 0],
    [-FREE_HOURS, 'cancelled by student after deadline', 2],
  ] as const) {
    it(`charges ${lost} credits for a proposal accepted, then cancelled at ${hours} h`, async () => {
      const [lesson, before] = [await first('awaiting student confirmation'), await credits()];
      assert.equal((await act(lesson, 'confirm')).body, '');
      // A proposal costs nothing until it is confirmed.
      assert.equal(await credits(), before - 2);
      await goTo(lesson, hours);
      await act(lesson, 'cancel');
      assert.deepEqual([await statusOf(lesson), await credits()], [status, before - lost]);
      assert.equal((await act(lesson, 'cancel')).status, 422);
    });
  }

  it('lets a proposal run out', async () => {
    const lesson = await first('awaiting student confirmation');
    await goTo(lesson, -1);
    const { status, body } = await act(lesson, 'confirm');
    assert.equal(status, 422);
    // The message arrives URI-encoded and has to be decoded before it can be compared.
    assert.equal(decodeURI(body.errors), 'Cette proposition n’est plus valable.');
  });

  it('counts a lesson once it has taken place, and takes one rating for it', async () => {
    const lesson = await first('confirmed');
    const rating = { id: lesson.id, rate: 4, comment: '', anonymous: false, tags: ['Conseils'] };
    const rate = async (change = {}) =>
      (await client.ask('POST /api/v1/ratings', { lesson: { ...rating, ...change } })).status;
    const hours = async () =>
      (await client.ask('GET /api/v3/training_progression')).body.values.total_hours_done;
    const before = await hours();
    assert.equal(await rate(), 422);

    await goTo(lesson, 3);
    // The filter includes its bound: a lesson that ends exactly at this time is still found.
    const until = new Date(lesson.attributes.ends_at).toISOString();
    const toRate = () => list(`/?rated=false&state=confirmed&ends_at_le=${until}`);
    assert.equal(await hours(), before + 2);
    assert.equal((await toRate()).length, 1);
    // Neither refusal may use up the one rating, as the next line still expects a 200.
    assert.deepEqual([await rate({ anonymous: true }), await rate({ id: '1' })], [422, 404]);
    // The entries are awaited from left to right, so the second call meets the rating left by the
    // first.
    assert.deepEqual([await rate(), await rate()], [200, 403]);
    assert.equal((await toRate()).length, 0);
  });

  it('gives the credits back a day after an absence was reported', async () => {
    const [lesson, before] = [await first('confirmed'), await credits()];
    const report = async (asset = 'data:image/png;base64,AAAA') =>
      (
        await client.ask(`POST /api/v3/lessons/${lesson.id}/cancel_absent_teacher`, {
          assets: [asset],
        })
      ).status;
    // Twelve minutes after the start is too early to report an absence; eighteen minutes is
    // enough.
    await goTo(lesson, 0.2);
    assert.equal(await report(), 422);
    await goTo(lesson, 0.3);
    assert.equal(await report('data:text/html;base64,AAAA'), 406);
    // The report is taken once, and at this point no credit has come back yet.
    assert.deepEqual([await report(), await report(), await credits()], [200, 422, before]);
    await goTo(lesson, 25);
    assert.deepEqual(
      [await credits(), await statusOf(lesson)],
      [before + 2, 'cancelled by teacher'],
    );
  });

  it('knows no lesson of another student', async () => {
    // The lesson exists, so the 404 comes from asking for it under another account.
    const lesson = await first('confirmed');
    const other = await client.signIn('lecons@ecole.test');
    const { status } = await client.ask(
      `POST /api/v1/account/${other}/lessons/${lesson.id}/cancel`,
    );
    assert.equal(status, 404);
  });
});
