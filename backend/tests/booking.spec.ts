/*
 * Books, cancels and looks up driving lessons as a student would, and checks that credits and free
 * slots move together. Each test signs in anew as the same student; a later signIn on the same
 * client switches to another one, while the bookings made so far remain. Slots come from free(),
 * are flattened by slotsOf() and go back to the server through book().
 */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, describe, it } from 'node:test';
import { Client, type Json } from './testing.ts';

describe('booking a lesson', () => {
  let client: Client;
  beforeEach(async () => {
    client = new Client();
    await client.signIn('conduite@ecole.test');
  });
  afterEach(() => client.server.close());

  const get = async (path: string): Promise<Json> => (await client.ask(`GET /api/${path}`)).body;
  // The argument replaces the default filter, so a caller that adds a parameter has to repeat
  // teacher_id.
  const free = (more = '&teacher_id=1') =>
    get(`v3/locations/1/teachers_availabilities?gearbox_type=bvm${more}`);
  const slotsOf = ({ data }: Json): Json[] => data.flatMap(({ slots }: Json) => slots);
  const credits = async (): Promise<number> =>
    (await get('v1/account/104/credit_stocks')).data.manual_driving.quantity;
  // Dates go out in the form of Date's own String(), and duration counts seconds: 7200 becomes
  // 7,200,000 ms, an end two hours after the start. Fields in other come last and override the
  // valid ones.
  const book = ({ starts_at, duration }: Json, other = {}) =>
    client.ask('POST /api/v3/lessons', {
      teacher_id: '1',
      departure_id: '1',
      starts_at: String(new Date(starts_at)),
      ends_at: String(new Date(Date.parse(starts_at) + duration * 1000)),
      automatic: false,
      ...other,
    });

  it('takes the credits and the hours, for everybody, until the lesson is cancelled', async () => {
    const slot = slotsOf(await free()).findLast(({ duration }) => duration === 7200);
    const isFree = async () => slotsOf(await free()).some((it) => it.starts_at === slot.starts_at);
    const before = await credits();
    const lesson = (await book(slot)).body.data;
    assert.equal(lesson.attributes.starts_at, slot.starts_at);
    // Two hours cost two credits.
    assert.equal(await credits(), before - 2);
    // The student's own lesson is named first; another student gets the message about the slot
    // instead.
    assert.equal((await book(slot)).body.error, 'Tu as déjà une leçon sur ce créneau.');

    await client.signIn('cpf@ecole.test');
    assert.equal(await isFree(), false);
    assert.equal((await book(slot)).body.error, 'Ce créneau n’est plus disponible.');

    await client.signIn('conduite@ecole.test');
    await client.ask(`POST /api/v1/account/104/lessons/${lesson.id}/cancel`);
    assert.equal(await isFree(), true);
  });

  it('refuses another form of date, the other gearbox, and who has no credits', async () => {
    const slot = slotsOf(await free()).at(-1);
    // Each entry spoils one field of a valid booking: the date left as the server wrote it, a
    // gearbox that differs from the bvm slot, and a number where a string is expected.
    for (const wrong of [{ starts_at: slot.starts_at }, { automatic: true }, { teacher_id: 1 }]) {
      assert.equal((await book(slot, wrong)).status, 422);
    }
    await client.signIn('code@ecole.test');
    assert.match((await book(slot)).body.error, /crédits/);
  });

  it('gives further days, and advises one hour with an instructor who is new to the student', async () => {
    const first = await free();
    // Asking from the fourth day on must give that very day first, with the same slots.
    const next = await free(`&teacher_id=1&from=${first.data[3].date}`);
    assert.deepEqual(next.data[0], first.data[3]);
    assert.deepEqual([first.more_availabilities, first.show_one_hour_notice], [true, false]);
    assert.equal((await free('&teacher_id=5')).show_one_hour_notice, true);
  });

  it('keeps favourites for each student', async () => {
    const ids = async () => (await get('v3/favorite_teachers')).data.map(({ id }: Json) => id);
    await client.ask('POST /api/v3/favorite_teachers', { teacher_id: 2 });
    await client.ask('DELETE /api/v3/favorite_teachers/1');
    // A new favourite goes to the end, and the removed one leaves the order of the others alone.
    assert.deepEqual(await ids(), [3, 2]);
    await client.signIn('cpf@ecole.test');
    assert.deepEqual(await ids(), []);
  });
});
