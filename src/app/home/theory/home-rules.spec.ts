/*
 * Pins the rules of the theory home with inputs and expected outputs: which cards a learner sees,
 * what a tap does, which prices are named and when a streak holds. The card and tap cases start
 * from a plain default and override only what they are about, so a row reads as the difference
 * from that default. The functions are called directly, without Angular's injector.
 */
import { TZDate } from '@date-fns/tz';
import { Offer } from '../../core/records/offer';
import { userLifeCycle, type UserLifeCycle } from '../../core/student/user-life-cycle';
import { DateService } from '../../core/util/date-service';
import type { TheoryStanding } from '../../exams/offered/examen-code';
import { cardAction, type CardAction, type Tapper } from './card-action';
import { cardGroups, MISTAKES, type Learner } from './cards';
import { asOfToday, buildDailyStreakDays } from './daily-streak/streak-days';
import { pitchPrices } from './pitch-prices';

/**
 * `userLifeCycle(null)` describes a guest with a registration still to finish. Both flags are
 * turned off, as the second alone would put 'Terminer mon inscription' first among the exam cards.
 */
const student = {
  ...userLifeCycle(null),
  isUserGuest: false,
  isUserNeedCompleteRegistration: false,
};
const noTest = {
  state: 'known',
  hasResult: false,
  hasPassed: false,
  isBooked: false,
  awaitsResult: false,
} as const;

/**
 * Groups are found by position, so the tests depend on their order: 1 holds the book, 2 the exam
 * cards. Undefined means that there is no group there, not a group without cards.
 */
function titles(group: number, learner: Partial<Learner>): string[] | undefined {
  const own = { hasHours: true, hasLooseHours: false };
  const usual = { is: student, tests: noTest, toResume: null, ...own };
  return cardGroups({ ...usual, ...learner })[group]?.cards.map(({ title }) => title);
}

const [FASTER, BOOK, SUMMONS, RESULTS, PROOF] = [
  'Passer l’examen plus vite',
  'Réserver mon examen',
  'Ma convocation',
  "Mes résultats d'examen",
  'Charger mon justificatif de code',
];
const passed = { hasResult: true, hasPassed: true };
const drives = { isUserCanDrive: true };

// Each row changes the test standing, then the life cycle, and lists the titles in order. A
// booking turns BOOK into SUMMONS; awaiting the result as well leaves RESULTS alone.
test.each<[Partial<TheoryStanding>, Partial<UserLifeCycle>, string[] | undefined]>([
  [{}, {}, [FASTER, BOOK]],
  [{ isBooked: true }, {}, [FASTER, SUMMONS]],
  [{ isBooked: true, awaitsResult: true }, {}, [RESULTS]],
  [{ hasResult: true }, {}, [FASTER, RESULTS, BOOK]],
  [{ hasResult: true, isBooked: true }, {}, [FASTER, RESULTS, SUMMONS]],
  [passed, {}, [RESULTS, PROOF]],
  [{ hasPassed: true, state: 'failed' }, {}, [PROOF]],
  [passed, drives, [RESULTS]],
  [{ hasPassed: true }, drives, undefined],
  [{}, drives, [FASTER]],
  [{ state: 'failed' }, drives, [FASTER, BOOK]],
  [{ state: 'coming' }, {}, [FASTER]],
  [{}, { ...drives, isUserCanBookExamCode: true }, [FASTER, BOOK, PROOF]],
])('the exam cards of %j for %j', (tests, is, cards) => {
  // Merged here because `titles` replaces `tests` and `is` as a whole.
  expect(titles(2, { tests: { ...noTest, ...tests }, is: { ...student, ...is } })).toEqual(cards);
});

test('the proof of the theory test is asked only of those who may send it', () => {
  const tests = { ...noTest, ...passed };
  // The same standing gives RESULTS and PROOF in the table above; only `hasHours` differs.
  expect(titles(2, { tests, hasHours: false })).toEqual([RESULTS]);
});

test('a guest has no registration to finish; a new student has', () => {
  const fresh = { is: userLifeCycle(null) };
  expect(titles(2, fresh)).toEqual([FASTER, BOOK]);
  // The unfinished registration is still set here, so it was the guest flag alone that held the
  // card back.
  const is = { ...fresh.is, isUserGuest: false };
  expect(titles(2, { ...fresh, is })?.[0]).toBe('Terminer mon inscription');
});

test('the book is not for those who drive or buy single hours', () => {
  const book = 'Recevoir le livre de code';
  expect(titles(1, {})).toContain(book);
  expect(titles(1, { hasLooseHours: true })).not.toContain(book);
  expect(titles(1, { is: { ...student, ...drives } })).not.toContain(book);
});

const open = (link: string): CardAction => ({ do: 'open', link });

// `mistakes` is a count or a word: 12 opens the series, the default 0 tells that there are none,
// and 'counting' does nothing, though it doesn't hold back another link. A failed instalment goes
// before a frozen account.
test.each<[string, Partial<Tapper>, CardAction]>([
  ['statistiques', {}, open('statistiques')],
  ['series/examens', { mistakes: 'counting' }, open('series/examens')],
  [MISTAKES, { mistakes: 12 }, open(MISTAKES)],
  [MISTAKES, {}, { do: 'tell', notice: 'noErrors' }],
  [MISTAKES, { mistakes: 'failed' }, { do: 'tell', notice: 'seriesFailed' }],
  [MISTAKES, { mistakes: 'counting' }, { do: 'nothing' }],
  [MISTAKES, { isFrozen: true }, { do: 'nothing' }],
  [MISTAKES, { isFrozen: true, hasFailedInstalment: true }, open('impayes')],
  [MISTAKES, { isGuest: true }, { do: 'offer', type: 'modalSeriesGuest' }],
  ['series/crashtest/buffer', { isGuest: true }, { do: 'offer', type: 'marketingRegister' }],
  ['series/entrainements', { isGuest: true }, open('series/entrainements')],
  ['livret', {}, open('livret')],
  ['livret', { lacksHours: true }, { do: 'offer', type: 'marketingRegularLivretZAZ' }],
])('a tap on %s by %j', (link, who, action) => {
  const usual = { isGuest: false, isFrozen: false, hasFailedInstalment: false, lacksHours: false };
  expect(cardAction(link, { ...usual, mistakes: 0, ...who })).toEqual(action);
});

test('prices come from the catalogue, else they are the usual ones', () => {
  const offers = [
    new Offer({ offer_type: 'big_pack', amount: 749.5, credits: 20 }),
    new Offer({ offer_type: 'hour_pack', amount: 1000, min_quantity: 30 }),
  ];
  const prices = (list: Offer[]) =>
    Object.values(pitchPrices(null, { offers: list, studentCustomOffers: [] }, new DateService()));
  // 1000 over 30 hours is 33.33 an hour.
  expect(prices(offers)).toEqual(['749,50€', '20h', '33,33€/h']);
  expect(prices([])).toEqual(['749€', '17h', '37€/h']);
});

test('the strip runs from three days ago to tomorrow, by the calendar of Paris', () => {
  // 22:30 UTC is already 00:30 on Thursday 2 April in Paris. Read in UTC, today would be Wednesday
  // and the strip would start on Sunday.
  const thursday = new TZDate('2026-04-01T22:30:00Z', 'Europe/Paris');
  const days = buildDailyStreakDays(['2026-03-30', '2026-03-31', '2026-04-01'], thursday);
  expect(days.map((one) => one.dayString + (one.isStreak ? '+' : one.isActive ? '!' : ''))).toEqual(
    ['lun+', 'mar+', 'mer+', 'jeu!', 'ven'],
  );
});

// Today is 1 April, 00:30 in Paris. Training on 31 March or today keeps the 7, however few dates
// are listed; with 30 March as the last date, a whole day has passed and the run is 0.
test.each<[string[], number]>([
  [['2026-03-29', '2026-03-30', '2026-03-31'], 7],
  [['2026-04-01'], 7],
  [['2026-03-28', '2026-03-29', '2026-03-30'], 0],
  [[], 0],
])('with %j, %d days in a row on the first of April', (dates, run) => {
  const today = new TZDate('2026-03-31T22:30:00Z', 'Europe/Paris');
  const kept = { daily_streak_current: 7, daily_streak_max: 7, dates };
  expect(asOfToday(kept, today).daily_streak_current).toBe(run);
});
