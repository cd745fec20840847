/*
 * Sends badge requests through a test client and compares which badges have been obtained
 * afterwards. Each badge test starts from a new Client, signs in where it needs a student, and
 * then reads the list again through obtained(), since that is where the effect of a request shows.
 * The streak check at the end needs no client and calls streakOf with fixed dates.
 */
import assert from 'node:assert/strict';
import { beforeEach, describe, it } from 'node:test';
import { streakOf } from '../resources/daily-streaks.ts';
import { Client, type Json } from './testing.ts';

let client: Client;
beforeEach(() => (client = new Client()));

/**
 * Keeps the order of the answer, which matters where a test compares the whole list.
 */
async function obtained(): Promise<string[]> {
  const { data } = (await client.ask('GET /api/v1/badges')).body;
  return data
    .filter((badge: Json) => badge.attributes.obtained_at)
    .map((badge: Json) => badge.attributes.name);
}
async function idOf(name: string): Promise<string> {
  const { data } = (await client.ask('GET /api/v1/badges')).body;
  return data.find((badge: Json) => badge.attributes.name === name).id;
}

describe('badges', () => {
  it('are the same for all, and a guest has none', async () => {
    const { data } = (await client.ask('GET /api/v1/badges')).body;
    assert.equal(data.length, 62);
    assert.deepEqual(await obtained(), []);
    // A real id is sent, so the 401 cannot stem from an unknown badge.
    const refused = await client.ask('POST /api/v1/badges/grant_on', { badges_id: [data[0].id] });
    assert.equal(refused.status, 401);
  });

  it('follow what the student does', async () => {
    const account = await client.signIn('nouveau@ecole.test');
    assert.deepEqual(await obtained(), ['registered']);
    const { id } = (await client.ask(`POST /api/v1/account/${account}/series/1/session`)).body.data;
    const { questions } = (await client.ask('GET /api/v1/series/1')).body.data.relationships;
    for (const question of questions.data.slice(0, 5)) {
      const given = {
        session_id: id,
        serie_id: '1',
        question_id: question.id,
        answer: ['a'],
        created_at: new Date().toISOString(),
        timespent: null,
      };
      await client.ask(`POST /api/v1/account/${account}/answers`, given);
    }
    const now = await obtained();
    assert.ok(['start_zaz_serie', 'answered_5_questions'].every((name) => now.includes(name)));
  });

  it('are granted on demand, unless the records say otherwise', async () => {
    await client.signIn('nouveau@ecole.test');
    for (const name of ['watch_videos', '5_hours_finished']) {
      await client.ask(`GET /api/v1/badges/${await idOf(name)}/grant_on`);
    }
    // '5_hours_finished' was asked for too. Its absence here is the refusal, as the loop looks at
    // no status.
    assert.deepEqual(await obtained(), ['registered', 'watch_videos']);
    // The unknown id must not keep the known one beside it from being granted.
    const ids = [await idOf('answered_5_questions'), 'unknown'];
    await client.ask('POST /api/v1/badges/grant_on', { badges_id: ids });
    assert.ok((await obtained()).includes('answered_5_questions'));
  });
});

it('a streak lasts until a day has passed without training', () => {
  // The 27th to the 29th give 3 days in a row; the 20th stands apart and adds nothing.
  const dates = ['2026-03-20', '2026-03-27', '2026-03-28', '2026-03-29'];
  const at = (now: string) => streakOf(dates, new Date(now)).daily_streak_current;
  // The clocks go forward on the 29th; 23:30 in Paris is still the 30th.
  assert.equal(at('2026-03-30T21:30:00Z'), 3);
  // In Paris this is 00:30 on the 31st, so the whole 30th has gone by without training.
  assert.equal(at('2026-03-30T22:30:00Z'), 0);
  assert.equal(streakOf([], new Date()).daily_streak_max, 0);
});
