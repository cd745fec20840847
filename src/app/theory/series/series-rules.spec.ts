/*
 * Checks the rules behind lists of series by calling plain functions: the progress and order of
 * rows, the cards set between them, and which session the launch page resumes, sums up or
 * describes. The helpers build series and sessions from defaults, and most take a last argument
 * that overrides single fields. A serie knows its sessions through `lastSessions(played)`, so the
 * tests of progress and themes give the same list to the serie and to the function they call. All
 * sessions share one counter, so the order in which they are created is the order in which they
 * were answered.
 */
import { Serie } from '../engine/offered/serie';
import { Session } from '../engine/offered/session';
import { lastSessions } from '../engine/offered/session-rules';
import { itemOf, possibleBigCards, withBigCards } from './big-cards';
import { pastResults, sessionToResume } from './launch';
import { subtitleOf } from './launch-texts';
import { seriesRows, themeRows, type SeriesListRow } from './series-rows';

const TRAINING = 'Zaz::TrainingSession';
const EXAM = 'Zaz::ExamSession';
/**
 * Never reset between tests: it gives each session an id of its own and a date one day after the
 * previous one. Sessions are also built while the cases are being declared, so no test should
 * count on a particular id.
 */
let days = 0;

/** Each is answered later than the ones before. */
const session = (serieId: string, answersCount: number, more: object = {}) =>
  Session.fromStore({
    id: `s${++days}`,
    serieId,
    mode: TRAINING,
    state: answersCount >= 40 ? 'right' : 'pending',
    answersCount,
    lastAnsweredAt: new Date(days * 86_400_000).toISOString(),
    stats: { goodAnswers: answersCount, badAnswers: 0 },
    ...more,
  });
/**
 * The id doubles as the position, so it must be numeric: `serie('3')` stands at position 3 and is
 * titled "Série 4", unless `more` moves it.
 */
const serie = (id: string, more: object = {}, played: Session[] = []) =>
  new Serie({
    id,
    position: Number(id),
    type: 'StaticSerie',
    scope: 'free',
    theme: null,
    nbQuestions: 40,
    questions: [],
    lastSessions: lastSessions(played)(id),
    ...more,
  });
const discovery = (id: string, position: number, played: Session[] = []) =>
  serie(id, { type: 'Discovery', nbQuestions: 10, position }, played);

// One answer of 40 is 2.5 percent, which is raised to the floor of 5, while 20 answers give 50.
// Forty answers that are still pending fall back to 0. The mock exam fills another slot of
// `lastSessions`, so training finds no session there.
test.each<[string, Session[], number]>([
  ['never played', [], 0],
  ['one answer', [session('1', 1)], 5],
  ['half', [session('1', 20)], 50],
  ['finished', [session('1', 40)], 100],
  ['all answers but no result', [session('1', 40, { state: 'pending' })], 0],
  ['played in the mock exam only', [session('1', 20, { mode: EXAM })], 0],
])('progress of a serie: %s', (_, played, expected) => {
  const [row] = seriesRows('entrainements', [serie('1', {}, played)], played);
  expect(row!.progression).toBe(expected);
});

test('discovery series come first, under headings, and have no mock exam', () => {
  // Has the id of a serie in `list` but comes after it, so it replaces that one: serie 2 is shown
  // once, at position 7, behind serie 3.
  const twice = serie('2', { position: 7 });
  const list = [
    serie('3'),
    serie('2'),
    serie('1'),
    discovery('9', 9),
    serie('8', { type: 'Error' }),
  ];
  const rows = seriesRows('entrainements', [...list, twice], []);
  expect(rows.map(({ id, title, sectionTitle }) => [id, title, sectionTitle])).toEqual([
    ['9', 'Série 10', 'Séries découverte (10 questions)'],
    ['1', 'Série 2', 'Séries classiques (40 questions)'],
    ['3', 'Série 4', undefined],
    ['2', 'Série 8', undefined],
  ]);
  // `twice` is left out here, so serie 2 is back between 1 and 3. The `Error` serie appears in
  // neither mode, as it counts neither as discovery nor as fixed.
  expect(seriesRows('examens', list, []).map(({ id }) => id)).toEqual(['1', '2', '3']);
});

test('a theme goes on with its unfinished serie, else shows the last one played', () => {
  // Serie 2 is the only one under way, at 10 of 40, so Route shows 25 although serie 3 was
  // finished later. Autres takes in serie 4, whose theme is null, and shows its 100 without
  // details, since nothing is under way. Divers has no series and stays at 0.
  const played = [session('1', 40), session('2', 10), session('3', 40), session('4', 40)];
  const thematic = (id: string, theme: string | null) =>
    serie(id, { type: 'Thematic', theme }, played);
  const series = [
    thematic('1', 'Route'),
    thematic('2', 'Route'),
    thematic('3', 'Route'),
    thematic('4', null),
  ];
  const themes = ['Route', 'Autres', 'Divers'].map((name) => ({ name, questions: [] }));
  const rows = themeRows(themes, series, played);
  expect(rows.map((row) => [row.title, row.progression, row.serieDetails?.id])).toEqual([
    ['Route', 25, '2'],
    ['Autres', 100, undefined],
    ['Divers', 0, undefined],
  ]);
});

describe('cards between the rows', () => {
  // Bare rows with nothing but an id, which is enough for placing cards.
  const rows = (count: number) =>
    Array.from({ length: count }, (_, i) => ({ id: String(i) }) as SeriesListRow);
  const registered = { isUserGuest: false, isUserRegistered: true };
  // Pairs of row index and card position, with rows that carry no card left out.
  const places = (placed: SeriesListRow[]) =>
    placed.flatMap(({ bigCard }, i) => (bigCard ? [[i, bigCard.position]] : []));

  test('stand above every eighth row, each once, until the table is used up', () => {
    // 200 rows offer 25 places, from row 0 to row 192, which must be enough for the whole table to
    // appear.
    const placed = withBigCards(rows(200), 'examens', registered);
    expect(places(placed).slice(0, 3)).toEqual([
      [0, 0],
      [8, 1],
      [16, 2],
    ]);
    const ids = placed.flatMap(({ bigCard }) => (bigCard ? [bigCard.id] : []));
    expect(new Set(ids).size).toBe(possibleBigCards.length);
    expect(itemOf(placed[8]!.bigCard!, 'examens').item_location_id).toBe('series_examen_1');
  });

  test('one asks guests to sign up, and other students see none', () => {
    const guest = { isUserGuest: true, isUserRegistered: false };
    const owner = { isUserGuest: false, isUserRegistered: false };
    const [first] = withBigCards(rows(20), 'entrainements', guest);
    expect(first!.bigCard?.link).toBe('modalSeriesGuest');
    // Twenty rows would have places at 0, 8 and 16, yet a guest gets a single card, and only in
    // training.
    expect(places(withBigCards(rows(20), 'entrainements', guest))).toHaveLength(1);
    expect(places(withBigCards(rows(20), 'examens', guest))).toEqual([]);
    expect(places(withBigCards(rows(20), 'entrainements', owner))).toEqual([]);
  });
});

describe('the launch page', () => {
  const one = serie('1');
  const begun = session('1', 15);
  // Created after `begun`, but without answers: the cases below show that it is resumed only when
  // it is named.
  const fresh = session('1', 0);
  const exam = session('1', 5, { mode: EXAM });
  const finished = session('1', 40);
  const all = [begun, fresh, exam, finished];

  // Columns after the title: mode, sessions at hand, the session named by the address, and the one
  // expected. A named session wins over `begun`, but not if it is finished or belongs to another
  // serie.
  test.each<[string, 'entrainements' | 'examens', Session[], Session | null, Session | null]>([
    ['the unfinished session', 'entrainements', all, null, begun],
    ['that of the mode', 'examens', all, null, exam],
    ['the session that the address names', 'entrainements', all, fresh, fresh],
    ['no finished session, though it is named', 'entrainements', [fresh, finished], finished, null],
    ['no session of another serie', 'entrainements', [], session('2', 3), null],
  ])('resumes %s', (_, type, sessions, named, expected) => {
    expect(sessionToResume(type, one, sessions, named)).toBe(expected);
  });

  test('tells best, number and last of the finished sessions, on the length of the serie', () => {
    const ended = (good: number, answersCount: number, more: object = {}) =>
      session('1', answersCount, {
        state: 'wrong',
        stats: { goodAnswers: good, badAnswers: 0 },
        ...more,
      });
    // 35 good answers of 38 are scaled to the 40 questions of the serie: 36.8, rounded to 37. The
    // pending session and the mock exam are left out, which leaves two, and the later one gives
    // `last`.
    const played = [ended(35, 38), ended(20, 40), begun, ended(40, 40, { mode: EXAM })];
    expect(pastResults('entrainements', one, played, [])).toEqual({
      best: 37,
      count: 2,
      last: 20,
      reference: 40,
      lastSession: played[1],
    });
    expect(pastResults('entrainements', one, [begun], [])).toBeNull();
  });

  test('counts all series of a theme', () => {
    const thematic = ['1', '2', '3'].map((id) => serie(id, { type: 'Thematic', theme: null }));
    const other = serie('4', { type: 'Thematic', theme: 'Route' });
    const played = ['1', '2', '4'].map((id) => session(id, 40));
    // Serie 3 itself was never played. The sessions of 1 and 2 count because they share its theme,
    // while that of 4 is the latest but belongs to Route.
    const past = pastResults('thematiques', thematic[2]!, played, [...thematic, other]);
    expect([past?.count, past?.lastSession.serieId]).toEqual([2, '2']);
  });

  test('says where the student is', () => {
    // The index starts at 0, so 15 reads as question 16. At 0 the subtitle names the kind of serie
    // instead, or the number of questions left to correct.
    const at = (type: 'entrainements' | 'examens' | 'erreurs', questionIndex = 0, it = one) =>
      subtitleOf({ type, serie: it, questionIndex });
    expect([
      at('entrainements', 15),
      at('entrainements'),
      at('entrainements', 0, discovery('1', 0)),
      at('examens'),
      at('erreurs'),
    ]).toEqual([
      'Question 16/40',
      'Série classique',
      'Série découverte',
      'Examen blanc',
      'À corriger : 40',
    ]);
  });
});
