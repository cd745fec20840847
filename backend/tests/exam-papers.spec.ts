/*
 * Takes students through the papers and exams on the way to a licence, with the server's clock
 * moved forward in place of waiting. signedIn() gives each test its own client, the student's id,
 * the path of the papers and later(), which sets the clock. Requests under /control stand for
 * events outside the student's hands, such as a slot taken by someone else or a purchase. The
 * order of the steps matters, since each one builds on the state that the last one left.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Client, type Json } from './testing.ts';

const JPEG = 'data:image/jpeg;base64,/9j/4AAQ';
const PDF = 'data:application/pdf;base64,JVBERi0x';

/**
 * The defaults make a certificate that is accepted; more overrides single fields of sub_data to
 * spoil it.
 */
const certificate = (more: object = {}) => ({
  type: 'Student::Documents::Neph',
  sub_data: {
    first_name: 'Emma',
    family_name: 'Rousseau',
    gender: 'f',
    dob: '14/02/2001',
    number_neph: '123456789012',
    categ_permis: 'Permis B',
    ...more,
  },
  assets: [],
});

/**
 * Front and back differ in type on purpose, so that a test can tell from the content type which of
 * the two it was sent.
 */
const licence = (categ_permis: string, recto = JPEG) => ({
  type: 'Student::Documents::DrivingLicenceNeph',
  sub_data: { number: '15AB', categ_permis },
  assets: { recto, verso: PDF },
});

async function signedIn(email: string) {
  const client = new Client();
  const id = await client.signIn(email);
  // Counts from Date.now() at the time of the call, so later(24) sets the clock to one day after
  // that moment.
  const later = (hours: number) =>
    client.ask('POST /control/now', { iso: new Date(Date.now() + hours * 3600_000) });
  return { client, id, later, papers: `/api/v1/student/${id}/official_papers` };
}

test('the register names what is wrong with a certificate', async () => {
  const { client, papers } = await signedIn('nouveau@ecole.test');
  // The names in the answer are not the keys that were sent: number_neph comes back as neph, dob
  // as dateNaissance. Two faults are reported together, in the order of the register and not of
  // the request. In the last case only the number changes, yet the category is what gets named.
  for (const [more, fields] of [
    [{ number_neph: '260169100042' }, ['duplicate-neph']],
    [{ number_neph: '1234 5678 9012' }, ['neph']],
    [{ dob: '2001-02-30', gender: 'h' }, ['genre', 'dateNaissance']],
    [{ number_neph: '123456789003' }, ['categ_permis']],
  ] as const) {
    const { body } = await client.ask(`POST ${papers}`, certificate(more));
    assert.deepEqual(body, { fields_in_error: fields });
  }
  // None of the refused attempts stands in the way of the valid one, but the same certificate
  // cannot be handed in twice.
  assert.equal((await client.ask(`POST ${papers}`, certificate())).status, 200);
  assert.equal((await client.ask(`POST ${papers}`, certificate())).status, 422);
});

test('a licence waits, its back first, and is then refused or accepted', async () => {
  const { client, id, papers, later } = await signedIn('nouveau@ecole.test');
  // Still declared as image/jpeg, but with other content: the declared type alone is not enough.
  const noPicture = licence('Permis B', 'data:image/jpeg;base64,AAAA');
  assert.equal((await client.ask(`POST ${papers}`, noPicture)).status, 422);

  const { attributes } = (await client.ask(`POST ${papers}`, licence('Permis A'))).body.data;
  assert.equal(attributes.state, 'to_validate');
  // The link is a full URL, while inject needs the path. The PDF was sent as verso, so this
  // content type proves that the back comes first.
  const back = await client.server.inject(new URL(attributes.assets.data[0].links.url).pathname);
  assert.equal(back.headers['content-type'], 'application/pdf');
  await later(1);
  // An hour later the licence for the other category has been refused and is gone from the list,
  // which leaves room for a new one.
  assert.deepEqual((await client.ask(`GET ${papers}`)).body.data, []);

  const { data } = (await client.ask(`POST ${papers}`, licence('Permis B'))).body;
  await later(2);
  const profile = await client.ask(`GET /api/v1/students/${id}`);
  assert.match(JSON.stringify(profile.body), /"is_allowed_to_start_driving":true/);
  // Once accepted, a paper can no longer be deleted.
  assert.equal((await client.ask(`DELETE ${papers}/${data.id}`)).status, 406);
});

test('a free slot is booked once, for a credit, and the test is marked afterwards', async () => {
  const { client, id, later } = await signedIn('candidat@ecole.test');
  const near = await client.ask('GET /api/v3/code_exam_centers latitude=45.76&longitude=4.84');
  assert.ok(near.body.data.some(({ sessions }: Json) => Object.keys(sessions).length === 0));
  const { id_laposte } = near.body.data.find(({ site_name }: Json) => site_name === 'Lyon Gare');
  const sessions = (from: string) =>
    client.ask(
      `GET /api/v1/code_exams/sessions id_laposte=${id_laposte}&date_min=${from}&date_max=2099-01-01T00:00:00Z`,
    );
  // The ISO form of the date is refused; the next request sends the String() form of a Date,
  // encoded because of its spaces and plus sign.
  assert.equal((await sessions('2020-01-01T00:00:00+01:00')).status, 422);
  const { body } = await sessions(encodeURIComponent('Wed Jan 01 2020 00:00:00 GMT+0100'));
  // Sessions are grouped under keys within the first entry; flattened, the first two serve as the
  // lost slot and the free one.
  const [gone, free]: Json = Object.values(body.data[0]).flat();

  const book = ({ id }: Json) => client.ask('POST /api/v1/code_exams', { session_id: id });
  await client.ask('POST /control/exam-slot', gone);
  assert.match((await book(gone)).body.msg, /plus disponible/);
  assert.equal((await book(free)).status, 200);
  assert.equal((await book(free)).status, 422);
  const stocks = await client.ask(`GET /api/v1/account/${id}/credit_stocks`);
  // A stock that is used up may be absent from the answer, which counts as 0 here.
  assert.equal(stocks.body.data.code_exam?.quantity ?? 0, 0);

  // Lands four hours after the start of the exam: for one that begins in 48 hours this gives
  // later(52).
  await later((Date.parse(free.starts_at) - Date.now()) / 3600_000 + 4);
  await client.signIn('candidat@ecole.test');
  const tests = await client.ask(`GET /api/v1/account/${id}/theory_tests`);
  assert.equal(tests.body.data.at(-1).attributes.result, 'success');
});

test('a student lives on by the clock: passes, drives and gets the licence', async () => {
  const { client, id, later } = await signedIn('convoque@ecole.test');
  const did = (what: string, more = {}) =>
    client.ask(`POST /control/${what}`, { email: 'convoque@ecole.test', ...more });
  // Reads the profile again at each call and returns three values: allowed to start driving, has
  // started driving, status.
  const standing = async () => {
    const { body } = await client.ask(`GET /api/v1/students/${id}`);
    const info = body.data.attributes.student_info.data.attributes;
    return [info.is_allowed_to_start_driving, info.has_started_driving, info.status];
  };
  await did('theory-test');
  assert.deepEqual(await standing(), [false, false, 'driving_training']);
  // Passing the theory test did not open driving by itself; the purchase turns the first value to
  // true.
  await did('purchase', { id: '210' });
  assert.deepEqual(await standing(), [true, false, 'driving_training']);
  await did('driving-exam', { days: 1 });
  // The exam was set for one day ahead. On day 3 it still reads as booked, and by day 5 the result
  // is there.
  await later(3 * 24);
  assert.deepEqual(await standing(), [true, true, 'driving_booked']);
  await later(5 * 24);
  assert.deepEqual(await standing(), [true, true, 'driving_success']);

  const history = await client.ask(`GET /api/v1/account/${id}/credits_provisions_history`);
  assert.equal(history.body.data[0].remaining_credits, 15);
});
