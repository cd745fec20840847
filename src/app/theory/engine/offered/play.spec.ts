/*
 * Plays whole runs through the launcher, the answer service and the contexts against a test bed,
 * whose school stands for the server: rules set its replies, online switches the network, posted
 * and asked record what reached it. A run is prepared, its question answered and saved, and
 * prepared again to see where it goes on. The tests cover browsers, phones and guests, and what
 * becomes of sessions when replies are lost, lists come empty or another device has played.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from '../../../core/store/storage-service';
import { MINUTE } from '../../../core/util/durations';
import { SyncZaz } from '../sync-zaz';
import { theoryTestBed } from '../testing';
import type { Answer } from './answer';
import { AnswerService } from './answer-service';
import { QuestionsService } from './questions-service';
import { linkOf, SerieLauncher, type Run } from './serie-launcher';
import { SeriesContext } from './series-context';
import { SessionsContext } from './sessions-context';
import { SuddenDeathRun } from './sudden-death-run';
import type { RouteType } from './theory-modes';

type Bed = ReturnType<typeof theoryTestBed>;

/**
 * Without a session id the launcher chooses by itself whether to go on or begin; with one, it is
 * given what an address would name. A failed result is thrown, so that a test stops here with the
 * real error.
 */
async function prepare(
  bed: Bed,
  type: RouteType = 'entrainements',
  serie = '12',
  session?: string,
) {
  const run = await TestBed.inject(SerieLauncher).prepare(
    type as 'examens',
    serie,
    bed.students.student,
    session,
  );
  if (!run.ok) throw run.error;
  return run.value;
}

/**
 * Needs a run that still has a question: the index must not be null. The result is handed back as
 * it is, either an Answer or the word that says why it was not taken.
 */
async function send(bed: Bed, { serie, session, questionIndex }: Run, letters = ['B']) {
  const question = await TestBed.inject(QuestionsService).getQuestion(
    serie.questions[questionIndex!]!,
  );
  if (!question.ok) throw question.error;
  return TestBed.inject(AnswerService).sendAnswer(
    { question1: letters },
    bed.students.student,
    question.value,
    session.id,
    serie.id,
    'submitAnswer',
  );
}

/** Answers the next question and gives the run as it goes on. */
async function answer(bed: Bed, run: Run, letters = ['B']) {
  // The cast holds where the answer is taken. Saving must come before the next prepare, which
  // finds the next question from the saved session.
  const sent = (await send(bed, run, letters)) as Answer;
  await TestBed.inject(AnswerService).saveAnswer(sent, run.session.id);
  return prepare(bed, run.type, run.serie.id, run.session.id);
}

test('a serie goes from question to question to its results, and then begins anew', async () => {
  const bed = theoryTestBed();
  let run = await prepare(bed);
  const { id } = run.session;
  const links = [linkOf(run)];
  // The run is replaced inside the call, so the link of each new run is noted, the one to the
  // results included, before the loop ends on a null index.
  while (run.questionIndex !== null) links.push(linkOf((run = await answer(bed, run))));
  expect(links).toEqual([
    `series/entrainements/12/0/${id}`,
    `series/entrainements/12/1/${id}`,
    `series/entrainements/12/2/${id}`,
    `series/entrainements/12/results/${id}`,
  ]);
  expect(bed.school.posted).toEqual(['a', 'b', 'c']);
  // No session is named here, and the finished one is not opened again.
  const again = await prepare(bed);
  expect(again.session.id).not.toBe(id);
  expect(again.questionIndex).toBe(0);
});

// One serie is played in both modes. The expected pair has the training session first and the exam
// second.
test('the list of series knows each session as soon as it has an answer', async () => {
  const bed = theoryTestBed();
  const training = await answer(bed, await prepare(bed));
  const exam = await answer(bed, await prepare(bed, 'examens'));
  const list = await TestBed.inject(SeriesContext).getSeriesList(bed.students.student);
  const serie = list.ok && list.value.find(({ id }) => id === '12');
  expect(serie).toMatchObject({ lastSessions: [training.session.id, exam.session.id] });
});

/**
 * The answer the server already holds for question "a": another letter than the default "B", and
 * counted as wrong.
 */
const REPEATED = { question_id: 'a', answer: ['a'], state: 'false' };

// Each row gives the status and body of the reply to an answer, then what sendAnswer must return.
// Two rows share status 422, so the message has to decide between an old bank and a plain error.
test.each<[string, number, object | undefined, unknown]>([
  ['an old question bank', 422, { message: 'User needs to update zaz version.' }, 'launchMaj'],
  ['another refusal', 422, { message: 'No' }, 'error'],
  ['a lost session', 404, undefined, 'delSession'],
  ['a failure', 500, undefined, 'error'],
  [
    'a repeated answer',
    406,
    { data: { id: '31', attributes: REPEATED } },
    expect.objectContaining({ id: '31' }),
  ],
])('%s is told', async (_, status, body, expected) => {
  const bed = theoryTestBed();
  const run = await prepare(bed);
  Object.assign(bed.school.rules, { '/answers/': status, body });
  // Nothing is ticked here, so the "a" of the repeated answer differs from what is sent, and the
  // 406 row must show one toast.
  expect(await send(bed, run, [])).toEqual(expected);
  expect(bed.toasts).toHaveLength(status === 406 ? 1 : 0);
  // The list of mistakes is "c" in every row: neither a failure nor a differing repeated answer
  // has added "a" to it.
  const mistakes = await TestBed.inject(SeriesContext).getErrorSerie(bed.students.student, true);
  expect(mistakes.ok && mistakes.value?.questions).toEqual(['c']);
});

test.each([
  ['the same letters go without a reproach', ['b'], 0],
  ['other letters give way to the first, which is said', ['a'], 1],
  ['so they do where nothing was ticked at first', [], 1],
])('after a lost reply %s', async (_, first, toasts) => {
  const bed = theoryTestBed();
  const run = await prepare(bed);
  // Fetched while the network is there, so that the send below fails on the answer and not on the
  // question.
  await TestBed.inject(QuestionsService).getQuestion('a');
  bed.school.online = false;
  expect(await send(bed, run, first)).toBe('error');
  bed.school.online = true;
  // The server is made to have kept the first attempt although its reply was lost. The second
  // attempt sends "B": with "b" kept the letters agree, with "a" or none they do not, and the kept
  // ones win.
  const counts = { answer: first, state: toasts ? 'false' : 'right' };
  const body = { data: { id: '31', attributes: { question_id: 'a', ...counts } } };
  Object.assign(bed.school.rules, { '/answers/': 406, body });
  expect(await send(bed, run)).toMatchObject({ id: '31', ...counts });
  expect(bed.toasts).toHaveLength(toasts);
});

test('an answer that the browser has sent twice is the one that was given', async () => {
  const bed = theoryTestBed();
  const run = await prepare(bed);
  // The kept letter "b" equals the "B" that is sent, so no toast is due. The state is still the
  // server's "false", which is why "a" joins the mistakes.
  const body = { data: { id: '31', attributes: { ...REPEATED, answer: ['b'] } } };
  Object.assign(bed.school.rules, { '/answers/': 406, body });
  expect(await send(bed, run)).toMatchObject({ id: '31', answer: ['b'] });
  expect(bed.toasts).toEqual([]);
  const mistakes = () => TestBed.inject(SeriesContext).getErrorSerie(bed.students.student, true);
  // Polled, because the list may change after the send has returned.
  await vi.waitFor(async () =>
    expect(await mistakes()).toMatchObject({ value: { questions: ['c', 'a'] } }),
  );
});

test('sudden death: an empty draw is no question, and a run left after an answer is ended', async () => {
  const { school } = theoryTestBed();
  const run = TestBed.inject(SuddenDeathRun);
  // A null draw is a success with the value null, to be told apart from a failed request.
  school.rules['/random_questions'] = { data: null };
  expect(await run.question(0)).toEqual({ ok: true, value: null });

  school.rules['/random_questions'] = { data: [{ id: 'a', attributes: { text_1: 'a' } }] };
  const drawn = await run.question(0);
  if (!drawn.ok) throw drawn.error;
  // No verdict has been set for the answer, so it fails and the run stays open.
  expect((await run.answer(drawn.value!, {})).ok, 'a reply without a verdict').toBe(false);
  // Emptying the log lets the next count cover the new start alone: two requests, one more than
  // after a crash, because the open run has to be ended before a question is drawn.
  school.asked.length = 0;
  await run.question(0);
  expect(school.asked).toHaveLength(2);
});

test('sudden death: after a crash the next run draws one question', async () => {
  const { school } = theoryTestBed();
  const run = TestBed.inject(SuddenDeathRun);
  school.rules['/random_questions'] = { data: [{ id: 'a', attributes: { text_1: 'a' } }] };
  // A wrong answer ends the run on the server, so there is nothing left to end: the next start
  // costs one request, the draw.
  const crash = { correct: false, current_score: 0, max_score: 0, sessions_count: 1 };
  school.rules['/check_answer'] = crash;
  const drawn = await run.question(0);
  if (!drawn.ok) throw drawn.error;
  expect(await run.answer(drawn.value!, {})).toMatchObject({ value: crash });
  school.asked.length = 0;
  await run.question(0);
  expect(school.asked).toHaveLength(1);
});

test('two taps open one session', async () => {
  const bed = theoryTestBed();
  // Both calls start before either has finished. Were each to open a session of its own, the two
  // ids would differ.
  const runs = await Promise.all([prepare(bed), prepare(bed)]);
  expect(runs[0].session.id).toBe(runs[1].session.id);
});

test('a guest plays here, is found again, and takes the serie along when signing up', async () => {
  const bed = theoryTestBed({ guest: true });
  const run = await answer(bed, await prepare(bed));
  expect(bed.school.posted).toEqual([]);
  expect(run.questionIndex).toBe(1);
  // Start-up runs again, so the same link afterwards shows that the guest's session outlives it,
  // though nothing was posted.
  await bed.init2();
  expect(linkOf(await prepare(bed))).toBe(linkOf(run));

  // The guest becomes student "7" while the address still names the guest's session, which the
  // server answers with 404. The run must then have a session that is no longer a made-up one, for
  // the same serie.
  bed.students.student = bed.students.student.with({ remoteId: '7', status: 'registered' });
  bed.school.rules[run.session.id] = 404;
  const own = await prepare(bed, 'entrainements', '12', run.session.id);
  expect(own.session).toMatchObject({ fakeId: null, serieId: '12' });
});

test('a phone plays without a network what it has synced', async () => {
  const bed = theoryTestBed({ phone: true });
  const sync = TestBed.inject(SyncZaz);
  // The sync has to be done while the network is there; what follows offline lives on what it
  // stored.
  await sync.onInit();
  const begun = await answer(bed, await prepare(bed));
  bed.school.online = false;
  let run = await prepare(bed);
  expect(linkOf(run)).toBe(linkOf(begun));
  // The first answer was given online, the other two offline and with a wrong letter, which leaves
  // the session ended as "wrong" with three answers.
  while (run.questionIndex !== null) run = await answer(bed, run, ['A']);

  // A wrong letter leaves the run of mistakes at its first question, and the right one ends it.
  let mistakes = await prepare(bed, 'erreurs', '9');
  mistakes = await answer(bed, mistakes, ['A']);
  expect(mistakes.questionIndex).toBe(0);
  expect((await answer(bed, mistakes)).questionIndex).toBeNull();

  // The server knows one answer of the three: the phone keeps them all.
  bed.school.online = true;
  // The server's summary is behind, with one answer and still pending. After a new start and sync
  // the stored record must keep the count of 3 and its own state.
  const theirs = { id: run.session.id, attributes: { answers_count: 1, state: 'pending' } };
  bed.school.rules['/sessions'] = [{ serie_id: '12', sessions: { data: [theirs] } }];
  await bed.init2();
  await sync.onInit();
  // Read straight from the store, where the fields carry an underscore, to check what was written
  // and not what a context holds in memory.
  const stored = await TestBed.inject(StorageService).get<object[]>('7-Sessions');
  expect(stored).toContainEqual(
    expect.objectContaining({ _id: run.session.id, _answersCount: 3, _state: 'wrong' }),
  );
});

test.each(['entrainements', 'examens'] as const)(
  'with the network back, %s begin on the server, though the address names an empty session of the phone',
  async (type) => {
    const bed = theoryTestBed({ phone: true });
    await TestBed.inject(SyncZaz).onInit();
    bed.school.online = false;
    const { session } = await prepare(bed, type);
    // Still offline, the same address gives the very same session object, not a copy or a second
    // one.
    expect((await prepare(bed, type, '12', session.id)).session).toBe(session);
    bed.school.online = true;
    // The session has no answer yet, so nothing is lost by leaving it for one of the server's. All
    // three answers then arrive there, which they could not for a session known to the phone
    // alone.
    let run = await prepare(bed, type, '12', session.id);
    while (run.questionIndex !== null) run = await answer(bed, run);
    expect(bed.school.posted).toEqual(['a', 'b', 'c']);
    const sessions = await TestBed.inject(SessionsContext).getSessions(bed.students.student);
    // The session of mistakes is left out, as it is not part of what is compared.
    const left = sessions.ok && sessions.value.filter(({ isOfMistakes }) => !isOfMistakes);
    expect(left, 'the empty one has gone').toEqual([run.session]);
  },
);

test('what was begun without a network goes on there', async () => {
  const bed = theoryTestBed({ phone: true });
  await TestBed.inject(SyncZaz).onInit();
  bed.school.online = false;
  // One answer is enough to make the difference from the test before: this session is kept when
  // the network returns, whether the address names it or not, and goes on at index 1.
  const { session } = await answer(bed, await prepare(bed));
  bed.school.online = true;
  for (const named of [undefined, session.id])
    expect(linkOf(await prepare(bed, 'entrainements', '12', named))).toBe(
      `series/entrainements/12/1/${session.id}`,
    );
});

test('a phone asks nothing more for a student who has left', async () => {
  const bed = theoryTestBed({ phone: true });
  // Not awaited on purpose: the student changes while the sync is under way. The log may then hold
  // just the two requests named below, with nothing for student "8".
  const sync = TestBed.inject(SyncZaz).sync(bed.students.student);
  bed.students.remoteId = '8';
  await sync;
  expect(bed.school.asked).toEqual(['GET v2/account/7/sessions', 'GET v1/questions']);
});

test('a reset made elsewhere reaches the phone, which keeps what only it knows', async () => {
  const bed = theoryTestBed({ phone: true });
  const sync = TestBed.inject(SyncZaz);
  // Starts anew, syncs, and lists mode and answer count of what is left, without the session of
  // mistakes.
  const held = async () => {
    await bed.init2();
    await sync.onInit();
    const sessions = await TestBed.inject(SessionsContext).getSessions(bed.students.student);
    if (!sessions.ok) throw sessions.error;
    const ofSeries = sessions.value.filter(({ isOfMistakes }) => !isOfMistakes);
    return ofSeries.map(({ mode, answersCount }) => [mode, answersCount]);
  };
  const half = await answer(bed, await prepare(bed));
  await answer(bed, await prepare(bed, 'examens'));
  bed.school.online = false;
  // The second answer in training never reaches the server, unlike the first one and the one of
  // the exam.
  await answer(bed, half, ['A']);
  bed.school.online = true;

  const training = 'Zaz::TrainingSession';
  const whole = [
    [training, 2],
    ['Zaz::ExamSession', 1],
  ];
  const unreadable = { serie_id: '12', sessions: { data: [{ id: '5' }] } };
  // A reply that is no list, a session without attributes, a serie without sessions and an error
  // are no proof of a reset, so both sessions must keep their counts.
  for (const incomplete of [{}, [unreadable], [{ serie_id: '12' }], 503]) {
    bed.school.rules['/sessions'] = incomplete;
    expect(await held()).toEqual(whole);
  }
  // A proper empty list does count as a reset. The exam goes, since its one answer had been
  // posted; training falls from 2 to 1, the answer that was never sent. The second round shows
  // that a further sync does not take that one too.
  bed.school.rules['/sessions'] = [];
  expect(await held()).toEqual([[training, 1]]);
  expect(await held()).toEqual([[training, 1]]);
});

/** What the server tells of its series: the last session of "12" in training. */
const naming = (id: string | null) => ({
  data: ['12', '9'].map((serie) => ({
    id: serie,
    attributes: {
      type: serie === '9' ? 'Error' : 'StaticSerie',
      scope: 'free',
      questions_count: serie === '9' ? 1 : 3,
      last_session: { training: { data: serie === '12' && id ? { id } : null } },
    },
  })),
});

test('a start at which the lists come empty takes nothing from a phone', async () => {
  const bed = theoryTestBed({ phone: true });
  const sync = TestBed.inject(SyncZaz);
  await sync.onInit();
  // One answer is posted and a second one is given offline, so the run stands at its third
  // question.
  const half = await answer(bed, await prepare(bed));
  bed.school.online = false;
  const begun = await answer(bed, half);
  bed.school.online = true;
  const start = async () => {
    await bed.init2();
    await sync.onInit();
    return linkOf(await prepare(bed));
  };
  const themes = { data: [{ attributes: { name: 'Feux' } }] };
  Object.assign(bed.school.rules, { '/sessions': [], '/themes': { data: [] } });
  // The list of sessions is empty throughout. It is not believed while the series come empty,
  // fail, or still name the session as their last one.
  for (const series of [{ data: [] }, 500, naming(half.session.id)]) {
    bed.school.rules['/series'] = series;
    expect(await start()).toBe(linkOf(begun));
  }
  // What came empty is asked again.
  bed.school.rules['/themes'] = themes;
  const found = await TestBed.inject(SeriesContext).getThemes(bed.students.student);
  expect(found).toMatchObject({ value: [{ name: 'Feux' }] });
  // Only the answer that was never sent is left of a serie that was reset elsewhere.
  bed.school.rules['/series'] = naming(null);
  // Now the series name no last session either, which confirms the reset. The posted answer to the
  // first question goes and the run is back at index 0.
  expect(await start()).toContain('/12/0/');
});

test('a browser asks again for lists that came empty', async () => {
  const bed = theoryTestBed();
  const played = { id: '55', attributes: { type: 'Zaz::TrainingSession', answers_count: 3 } };
  const read = async () => [
    await TestBed.inject(SeriesContext).getSeriesList(bed.students.student),
    await TestBed.inject(SessionsContext).getSessions(bed.students.student),
  ];
  Object.assign(bed.school.rules, { '/sessions': [], '/series': { data: [] } });
  // Two empty lists are failures, not results, so they are asked for again at the next read.
  expect(await read()).toMatchObject([{ ok: false }, { ok: false }]);
  bed.school.rules['/series'] = naming('55');
  // The series name session "55", which the empty list of sessions contradicts; that one goes on
  // failing until it holds the session.
  expect(await read()).toMatchObject([{ ok: true }, { ok: false }]);
  bed.school.rules['/sessions'] = [{ serie_id: '12', sessions: { data: [played] } }];
  expect(await read()).toMatchObject([{ ok: true }, { value: [{ id: '55' }] }]);
});

test('mistakes go on in a new session once the server has lost theirs', async () => {
  const bed = theoryTestBed();
  const { session } = await prepare(bed, 'erreurs', '9');
  // Taken from the context as well, so that the next run has to ask for a session and gets "801".
  await TestBed.inject(SessionsContext).removeSession(session.id, bed.students.student);
  const attributes = { type: 'Zaz::ErrorSession', serie_id: '9' };
  bed.school.rules['/error_session'] = { data: { id: '801', attributes } };
  expect((await prepare(bed, 'erreurs', '9')).session.id).toBe('801');
});

test('a tab goes on where the phone has got to meanwhile', async () => {
  const bed = theoryTestBed();
  const run = await answer(bed, await prepare(bed));
  // An answer as the server gives it, with an id of its own such as "3b".
  const given = (id: string) => ({ id: `3${id}`, attributes: { question_id: id, answer: ['a'] } });
  const attributes = { type: 'Zaz::TrainingSession', serie_id: '12', answers_count: 2 };
  const answers = { data: ['a', 'b'].map(given) };
  const theirs = { id: run.session.id, attributes: { ...attributes, answers } };
  // The server's session already has "a" and "b", while the tab has "a" alone and sends "b". The
  // reply 406 gives back the kept answer, and the run goes on at "c", index 2.
  bed.school.rules[`/sessions/${run.session.id}`] = { data: theirs };
  Object.assign(bed.school.rules, { '/answers/': 406, body: { data: given('b') } });
  expect((await answer(bed, run)).questionIndex).toBe(2);
});

test('a tab that was left open looks at what other devices have played before it begins', async () => {
  const bed = theoryTestBed();
  // Fills the tab's list before the other device's session exists.
  await TestBed.inject(SessionsContext).getSessions(bed.students.student);
  const attributes = { type: 'Zaz::TrainingSession', serie_id: '12', answers_count: 1 };
  const answers = { data: [{ id: '31', attributes: { question_id: 'a' } }] };
  // The list gives a count without the answers; the single session gives them too, and they are
  // needed to find that index 1 comes next.
  const theirs = (more = {}) => ({ id: '55', attributes: { ...attributes, ...more } });
  bed.school.rules['/sessions/55'] = { data: theirs({ answers }) };
  bed.school.rules['/sessions'] = [{ serie_id: '12', sessions: { data: [theirs()] } }];
  // Moves the date without faking timers, so that what was read counts as old while promises run
  // as usual. The clock must be set back, or later tests would inherit it.
  vi.setSystemTime(Date.now() + 2 * MINUTE);
  onTestFinished(() => void vi.useRealTimers());
  expect(linkOf(await prepare(bed))).toBe('series/entrainements/12/1/55');
});

test.each([{ phone: true }, { guest: true }])(
  'changes made at once are all kept: %o',
  async (of) => {
    const bed = theoryTestBed(of);
    const { session } = await prepare(bed);
    const context = TestBed.inject(SessionsContext);
    const ids = Array.from({ length: 20 }, (_, i) => String(i));
    // Twenty sessions are set without waiting for one another. If each change read the stored list
    // and wrote it back on its own, later writes would drop earlier ones; 21 is the twenty and the
    // one first prepared.
    await Promise.all(
      ids.map((id) => context.setSession(session.with({ id }), bed.students.student)),
    );
    const key = `${bed.students.remoteId}-Sessions`;
    const stored = () => TestBed.inject(StorageService).get(key);
    await vi.waitFor(async () => expect(await stored()).toHaveLength(21));
  },
);

// The last column is how often the server may be asked for the named session: never when the list
// lacks it, once when it is listed.
test.each<[string, string, object | number, number]>([
  ['that the list lacks', '56', 500, 0],
  ['that is refused', '55', 403, 1],
  ['whose answer is empty', '55', { data: null }, 1],
])('a session %s gives way to a new one', async (_, id, given, asked) => {
  const bed = theoryTestBed();
  const attributes = { type: 'Zaz::TrainingSession', state: 'right', answers_count: 3 };
  bed.school.rules['/sessions'] = [
    { serie_id: '12', sessions: { data: [{ id: 55, attributes }] } },
  ];
  bed.school.rules[`/sessions/${id}`] = given;
  const { session } = await prepare(bed, 'entrainements', '12', id);
  // The listed session has three answers, so a count of 0 shows that a new one was begun.
  expect([session.id === id, session.answersCount]).toEqual([false, 0]);
  expect(bed.school.asked.filter((one) => one.endsWith(`/sessions/${id}`))).toHaveLength(asked);
});
