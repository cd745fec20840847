/*
 * Tests what the device keeps of a student's sessions and what comes back after a start. A helper
 * puts old-style sessions straight into the stored list, then hands out functions that answer a
 * question, read a session through the context, or read the raw list. The tests change sessions
 * through the context and compare both views, with init2 standing for a new start of the
 * application. The last test needs no storage: it checks which series a phone fetches.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from '../../core/store/storage-service';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import { Answer } from './offered/answer';
import { Serie } from './offered/serie';
import { Session } from './offered/session';
import { countsOf, unsentAnswers, withAnswer } from './offered/session-rules';
import { SessionsContext } from './offered/sessions-context';
import { neededOffline } from './sync-zaz';
import { theoryTestBed } from './testing';

const SERIE = { type: 'StaticSerie', nbQuestions: 40 } as const;

/**
 * With fewer than 40 answers the session is pending, from 40 on it is over. The answers have ids,
 * so they count as sent; a test that wants an unsent one sets its id to null. Fields in `more` win
 * over those built here.
 */
function played(id: string, count: number, more: Partial<Session> = {}): Session {
  const answer = (i: number) =>
    new Answer({ id: `${id}-${i}`, questionId: `${i}`, state: 'right' });
  return new Session({
    id,
    fakeId: null,
    type: 'StaticSerie',
    mode: 'Zaz::TrainingSession',
    state: count < 40 ? 'pending' : 'right',
    serieId: '12',
    lastAnsweredAt: '2026-05-04T10:00:00Z',
    answersCount: count,
    answers: Array.from({ length: count }, (_, i) => answer(i)),
    stats: { goodAnswers: count, badAnswers: 0 },
    ...more,
  });
}

/** A phone without a network that has kept these sessions as earlier versions did. */
async function phone(...sessions: Session[]) {
  const bed = theoryTestBed({ phone: true });
  // Set before the context is injected, so that nothing it does can reach the school.
  bed.school.online = false;
  const { student } = bed.students;
  const context = TestBed.inject(SessionsContext);
  const storage = TestBed.inject(StorageService);
  // Written without the context, so no entry such as '7-Session-1' exists yet and the answers lie
  // in the list alone.
  await storage.set(
    '7-Sessions',
    sessions.map((session) => session.toStore()),
  );
  // Placed after the list is stored, so that this first write is not among the recorded ones. The
  // spy still lets writes through.
  const set = vi.spyOn(TestBed.inject(KeyValueStore), 'set');
  // Empties the record as it reads it: a call tells the keys written since the call before.
  const written = () => set.mock.calls.splice(0).map(([key]) => key);
  const answer = (id: string, questionId: string) =>
    context.changeSession(id, student, (one) =>
      withAnswer(one, new Answer({ id: null, questionId, state: 'false' }), SERIE, 'now'),
    );
  // False when the read failed, undefined when there is no such session.
  const answersOf = async (id: string) => {
    const found = await context.getSession(id, student);
    return found.ok && found.value?.answers.length;
  };
  const list = async () => {
    const stored = await storage.get<{ _id: string; _answers: object[] }[]>('7-Sessions');
    return Object.fromEntries(stored!.map(({ _id, _answers }) => [_id, _answers.length]));
  };
  return { ...bed, student, context, set, written, answer, answersOf, list };
}

// Session 2 goes from 7 answers to 8 and stays pending, so the list keeps its 7. At the next start
// the copy beside it has 8, which is not fewer than 7, and is taken.
test('an answer writes its session alone, and is there after the application was killed', async () => {
  const { answer, written, init2, answersOf, list } = await phone(played('1', 40), played('2', 7));
  await answer('2', '50');
  await vi.waitFor(() => expect(written()).toEqual(['7-Session-2']));
  expect(await list()).toEqual({ 1: 40, 2: 7 });
  await init2();
  expect(await answersOf('2')).toBe(8);
});

// The answer makes 6 beside a list that says 5; the reset leaves 1. If that 1 were written beside
// the list alone, the next start would compare 1 with 5 and bring the old session back. Fewer
// answers must therefore rewrite the list too.
test('a reset elsewhere takes no answers given without a network, also after a start', async () => {
  const { context, student, init2, answer, answersOf } = await phone(played('1', 5));
  await answer('1', '50');
  // What the sync leaves of a session that the server no longer has.
  await context.changeSession('1', student, (one) => {
    const answers = unsentAnswers(one);
    return one.with({ fakeId: 'offline', answers, ...countsOf(answers) });
  });
  await init2();
  expect(await answersOf('1')).toBe(1);
});

// The answer ends session 2, which rewrites the list. Session 1 is over and sent, so it is listed
// with 0 answers, and its 40 come from its own entry. Session 2 and the mixed one hold an answer
// without an id and stay complete; session 3 is still pending.
test('the list leaves out the answers of series that are over, which stay at hand', async () => {
  const mixed = played('4', 40);
  const [first, ...others] = mixed.answers;
  const unsent = mixed.with({ answers: [first!.with({ id: null }), ...others] });
  const { answer, init2, answersOf, list } = await phone(
    played('1', 40),
    played('2', 39),
    played('3', 7),
    unsent,
  );
  await answer('2', '50');
  await vi.waitFor(async () => expect(await list()).toEqual({ 1: 0, 2: 40, 3: 7, 4: 40 }));
  await init2();
  expect(await Promise.all(['1', '2', '3', '4'].map(answersOf))).toEqual([40, 40, 7, 40]);
});

// One write moves at most 50 finished sessions: 120 become 70, then 20, then 0. The new sessions
// have no answers, so the filter does not count them.
test('hundreds that an earlier version left in the list leave it bit by bit', async () => {
  const old = Array.from({ length: 120 }, (_, i) => played(`${i}`, 40));
  const { context, student, init2, answersOf, list } = await phone(...old);
  const listed = async () => Object.values(await list()).filter(Boolean).length;
  for (const left of [70, 20, 0]) {
    await context.setSession(played(`with ${left}`, 0), student);
    await vi.waitFor(async () => expect(await listed()).toBe(left));
  }
  await init2();
  expect(await Promise.all(['0', '60', '119'].map(answersOf))).toEqual([40, 40, 40]);
});

test('what a full phone refuses beside the list stays in it', async () => {
  const { context, student, set, list } = await phone(played('1', 40));
  const store = TestBed.inject(KeyValueStore);
  set.mockImplementation(async function (key, value) {
    // Calling the store's own `set` here would run this mock again without end, hence the call on
    // the prototype.
    if (key === '7-Session-1') throw new Error('full');
    await MemoryStore.prototype.set.call(store, key, value);
  });
  await context.setSession(played('2', 0), student);
  await vi.waitFor(async () => expect(await list()).toEqual({ 1: 40, 2: 0 }));
});

test('a new phone fetches no thematic series that are over but the last of each theme', () => {
  const session = (id: string, state: Session['state'], day: number) =>
    played(id, 40, { state, lastAnsweredAt: `2026-05-0${day}T10:00:00Z` });
  // Just the first of the two last sessions is looked at when choosing.
  const serie = (id: string, theme: string | null, last: string | null, type = 'Thematic') =>
    new Serie({ id, type, theme, lastSessions: [last, null] });
  const series = [
    serie('fixed', null, 's1', 'StaticSerie'),
    serie('newest', 'Route', 's2'),
    serie('old', 'Route', 's3'),
    serie('half', 'Route', 's4'),
    serie('unplayed', 'Route', null),
    serie('only', null, 's5'),
  ];
  const sessions = [
    session('s1', 'right', 1).with({ serieId: 'fixed' }),
    session('s2', 'right', 5).with({ serieId: 'newest' }),
    session('s3', 'wrong', 4).with({ serieId: 'old' }),
    session('s4', 'pending', 2).with({ serieId: 'half' }),
    session('s5', 'right', 1).with({ serieId: 'only' }),
  ];
  const needed = neededOffline(series, sessions).map(({ id }) => id);
  // Of Route, 'newest' (day 5) wins over 'old' (day 4), and 'unplayed' counts as over without
  // being the last one. 'half' stays because it is pending, 'fixed' because it is not thematic,
  // and 'only' is the last of the series without a theme.
  expect(needed).toEqual(['fixed', 'newest', 'half', 'only']);
});
