/*
 * Checks the rules behind the results: scores and their titles, themes, corrections, celebrations,
 * offers, badges and the counting of series. Most tests feed a table to plain functions, with
 * chance and fetching replaced by small functions of their own. Only the last one sets up
 * Angular's injector, because the counting service takes its student, store and badges from there.
 */
import { TestBed } from '@angular/core/testing';
import { theoryTest } from '../../../environments/exam-rules';
import { Question } from '../engine/offered/question';
import { Serie } from '../engine/offered/serie';
import { Session } from '../engine/offered/session';
import { success, failure } from '../../core/result';
import { ServiceError } from '../../core/errors/service-error';
import { StorageService } from '../../core/store/storage-service';
import { provideStudent } from '../../core/student/testing';
import { GamificationService } from '../../engagement/offered/gamification-service';
import { nextCelebration } from './celebrations';
import { Corrections } from './corrections';
import { CountedSeries } from './counted-series';
import { offerOnLeaving, type Leaving } from './offer-on-leaving';
import { isPassed, scoreIn, themeScores } from './score';
import { bandOf } from './score-band';
import { levelOf, startPlace, turned } from './sudden-death';

/**
 * Taken from the exam rules, so the rows at the pass mark and just below it move along when the
 * mark changes.
 */
const enough = theoryTest.passMark;
/**
 * The state is the same in all rows, so differences in the expected values come from the counts
 * alone.
 */
const played = (answersCount: number, goodAnswers: number) => ({
  state: 'wrong' as const,
  answersCount,
  stats: { goodAnswers, badAnswers: answersCount - goodAnswers },
});

// After the type come the answers, the right ones, the expected value and two titles. Values are
// scaled to 40, or to 10 for Discovery, and rounded: 36 of 38 is 37.9 and gives 38, 5 of 16 is
// 12.5 and gives 13, 7 of 9 is 7.8 and gives 8.
test.each([
  ['StaticSerie', 40, 36, 36, 'Tu es brillant', 'Incroyable mais vrai\u00a0!'],
  ['StaticSerie', 38, 36, 38, 'Tu es brillant', 'Incroyable mais vrai\u00a0!'],
  ['StaticSerie', 40, 40, 40, 'BOOM\u00a0!', 'Phénoménal\u00a0!'],
  ['Thematic', 40, enough, enough, 'Tu es brillant', 'Incroyable mais vrai\u00a0!'],
  [
    'StaticSerie',
    40,
    enough - 1,
    enough - 1,
    'Un pied en finale\u00a0!',
    'Pas de code, pas de chocolat 🍫',
  ],
  ['StaticSerie', 16, 5, 13, "Il n'en restera qu'un", 'Bientôt pro du code\u00a0!'],
  ['StaticSerie', 40, 0, 0, 'Le travail payera', "L'erreur est humaine"],
  ['Discovery', 10, 10, 10, "Chapeau l'artiste\u00a0!", 'BOOM\u00a0!'],
  ['Discovery', 9, 7, 8, 'Impressionnant\u00a0!', 'Impressionnant\u00a0!'],
  ['Discovery', 10, 7, 7, 'Tu as tout pour réussir', "Petit à petit, l'oiseau fait son nid"],
  ['Discovery', 10, 4, 4, "Pas d'inquiétude", 'Ça va venir\u00a0!'],
] as const)('%s, %i answers, %i right: %i, "%s" or "%s"', (type, count, good, value, ...titles) => {
  const score = scoreIn({ type }, played(count, good));
  expect(score.value).toBe(value);
  // The flag is true first, then false; the two titles of a row must keep that order.
  expect([bandOf(score, true).title, bandOf(score, false).title]).toEqual(titles);
  expect(isPassed(score)).toBe(value >= (type === 'Discovery' ? 9 : enough));
});

test('themes come in the order of the questions; those without one are together', () => {
  // An empty theme and null both end up in 'Divers', which leads because the first question has no
  // theme. The second question counts for both of its themes, so the totals add up to 6 for 5
  // questions.
  const questions = [
    { themes: [''], right: true },
    { themes: ['Signalisation', 'Circulation'], right: true },
    { themes: null, right: false },
    { themes: ['Signalisation'], right: true },
    { themes: ['Signalisation'], right: false },
  ];
  // Percentages are cut, not rounded: 2 of 3 is 66.7 and gives 66.
  expect(themeScores(questions)).toEqual([
    { name: 'Divers', score: 1, total: 2, percent: 50 },
    { name: 'Signalisation', score: 2, total: 3, percent: 66 },
    { name: 'Circulation', score: 1, total: 1, percent: 100 },
  ]);
});

test('questions without an answer leave a gap; a failed one is tried again', async () => {
  const serie = new Serie({ id: '12', questions: ['a', 'b', 'c'] });
  // 'b' stays without an answer; the others keep their places 1 and 3 in the serie.
  const answers = ['a', 'c'].map((questionId) => ({ questionId, state: 'right' }));
  let fails = true;
  const getQuestion = async (id: string) =>
    fails && id === 'b'
      ? failure(new ServiceError('E301', id))
      : success(new Question({ id, themes: ['Route'] }));
  const corrections = new Corrections(serie, new Session({ answers }), { getQuestion });
  expect(corrections.answered.map(({ number }) => number)).toEqual([1, 3]);
  expect(corrections.themes()).toBe('loading');
  const load = () => Promise.all(corrections.all.map((one) => one.load()));
  await load();
  // One failure outweighs the two questions that did arrive.
  expect(corrections.themes()).toBe('failed');
  fails = false;
  // Fetches only 'b' again, since the other two return at once.
  await load();
  // The unanswered 'b' counts as not right, but still belongs to the total.
  expect(corrections.themes()).toEqual([{ name: 'Route', score: 2, total: 3, percent: 66 }]);
});

// The caps are 5, 5 and 2. In the last row all are reached, so the full choice is back.
test.each([
  [undefined, ['high-five', 'thumbs-up', 'signe-wux']],
  [{ highFive: 5, thumbsUp: 0, signeWux: 0 }, ['thumbs-up', 'signe-wux']],
  [{ highFive: 5, thumbsUp: 4, signeWux: 2 }, ['thumbs-up']],
  [{ highFive: 5, thumbsUp: 5, signeWux: 2 }, ['high-five', 'thumbs-up', 'signe-wux']],
])('after %o comes one of %o', (shown, expected) => {
  // The draw returns the index, so each expected animation is drawn once, from the same counters
  // and in the order of the rows.
  const all = expected.map((_, i) => nextCelebration(shown, () => i));
  expect(all.map(({ celebration }) => celebration.anim)).toEqual(expected);
  const sum = (it = { highFive: 0, thumbsUp: 0, signeWux: 0 }) =>
    it.highFive + it.thumbsUp + it.signeWux;
  // 12 is the sum of the caps, reached only when all turns are used up; counting then begins at
  // zero and one draw leaves 1.
  const before = sum(shown) === 12 ? 0 : sum(shown);
  expect(all.every((one) => sum(one.shown) === before + 1)).toBe(true);
});

// Each row replaces fields of the exam below; the empty one leaves it as it is, with 12 right
// answers.
test.each([
  [{}, 'modalPubEntrainenements'],
  [{ session: played(40, 0) }, 'modalPermisSerie'],
  [{ type: 'entrainements' }, undefined],
  [{ type: 'entrainements', isPast: true }, 'modalPubEntrainenements'],
  [{ type: 'thematiques', isPast: true }, undefined],
  [{ isRegistered: false }, undefined],
  [{ serie: { type: 'Discovery' } }, undefined],
] as [Partial<Leaving>, string | undefined][])('leaving with %o offers %s', (given, modal) => {
  const exam: Leaving = {
    type: 'examens',
    isPast: false,
    serie: { type: 'StaticSerie' },
    session: played(40, 12),
    isRegistered: true,
  };
  // No offer is null, which `?.` turns into the undefined of the table.
  expect(offerOnLeaving({ ...exam, ...given })?.modal).toBe(modal);
});

// `left` is two less than the star, as 3 for star 5, which puts the badge in the middle of three.
// Star 0 stops at -1, with page 0.
test.each([
  [0, 0, { left: -1, page: 0 }],
  [12, 2, { left: 0, page: 0 }],
  [150, 5, { left: 3, page: 3 }],
  [2400, 8, { left: 6, page: 6 }],
])('a run of %i stands on star %i, its badge in the middle', (score, level, place) => {
  expect(levelOf(score)).toBe(level);
  expect(startPlace(score)).toEqual(place);
});

test('badges turn page by page, and stop at the ends', () => {
  // The turn goes on from page 0 and not from `left`, which would lead from -1 to 2.
  const second = turned(startPlace(0), 1);
  expect(second).toEqual({ left: 3, page: 3 });
  const last = turned(second, 1);
  // Must be the same object, not an equal one: the slider disables its arrows by this identity.
  expect(turned(last, 1)).toBe(last);
  expect(turned(turned(second, -1), -1)).toEqual({ left: 0, page: 0 });
});

test('after years of training each serie still counts once', async () => {
  const countSerie = vi.fn();
  const kept = new Map<string, unknown>();
  // Keeps what was written, so each count sees the sessions of those before it.
  const store = {
    get: async (key: string) => kept.get(key) ?? null,
    set: async (key: string, value: unknown) => kept.set(key, value),
  };
  // Registered on purpose: for a guest `count` returns true without counting anything.
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12', status: 'registered' }),
      { provide: StorageService, useValue: store },
      { provide: GamificationService, useValue: { countSerie } },
    ],
  });
  const counted = TestBed.inject(CountedSeries);
  // The serie stays the same while the session id changes, as the session is what gets remembered.
  // A pending state would skip the counting.
  const count = (id: number) =>
    counted.count(new Serie({ id: '3' }), new Session({ id: String(id), state: 'right' }), {
      value: 36,
      reference: 40,
    });
  // Runs one by one through 101 sessions, one more than are kept, so the last one pushes out id 0.
  for (let id = 0; id <= 100; id++) expect(await count(id)).toBe(true);
  // The kept ids are now 1 to 100, so this one is known.
  expect(await count(100)).toBe(false);
  // 101 and not 102: the repeated call did not reach the badges.
  expect(countSerie).toHaveBeenCalledTimes(101);
});
