/*
 * Builds the theory cards in three groups, from what is known of the learner. The cards are
 * constants made once; `cardGroups` lays them out, with `examCards` choosing those of the test,
 * and a condition that does not hold leaves a false or null that `present` takes out. A card does
 * nothing by itself: its link is what `cardAction` later judges.
 */
import type { UserLifeCycle } from '../../core/student/user-life-cycle';
import type { TheoryStanding } from '../../exams/offered/examen-code';

export interface CodeHomeCard {
  title: string;
  subtitle?: string;
  /** What a tap asks for: see `cardAction`. */
  link: string;
  /** A name of `pictures.txt`. */
  icon: string;
}

export interface CardGroup {
  title: string;
  tint: '' | 'sky' | 'butter';
  cards: CodeHomeCard[];
}

/**
 * Shared with `cardAction`, which knows this card by its link; the two must go on using one
 * constant.
 */
export const MISTAKES = 'series/erreurs/buffer';

const card = (title: string, link: string, icon: string): CodeHomeCard => ({ title, link, icon });

const simple = card('Séries simples', 'series/entrainements', 'vertical-traffic-light');
const mockExams = card('Examens blancs', 'series/examens', 'stopwatch');
const tiktok = card('Révise ton code avec nous sur TikTok', 'tiktok', 'clapper-board');
const thematic = card('Séries thématiques', 'series/thematiques', 'puzzle-piece');
const mistakes = card('Mes erreurs', MISTAKES, 'adhesive-bandage');
const statistics = card('Statistiques', 'statistiques', 'bar-chart');
const crashTest = card('Crash Test', 'series/crashtest/buffer', 'collision');

const course = card('Cours de code', 'cours', 'open-book');
const resume = card('Reprendre la lecture', 'cours', 'bookmark-tabs');
const book = card('Recevoir le livre de code', 'livret', 'package');
const sheets = card('Fiches récap', 'fiches-recap', 'page-facing-up');
const replays = card('Nos replays de live de code', 'youtubeTiktok', 'television');

const finish = card('Terminer mon inscription', 'terminer-mon-inscription', 'writing-hand');
const faster = card('Passer l’examen plus vite', 'insExamen', 'rocket');
const results = card("Mes résultats d'examen", 'examen-code-examens', 'sports-medal');
const booking = card('Réserver mon examen', 'reservation-examen-code', 'spiral-calendar');
const summons = card('Ma convocation', 'examen-code-examens', 'envelope');
const certificate = card('Charger mon justificatif de code', 'documents', 'card-file-box');

/** All that decides which cards a student sees. */
export interface Learner {
  is: UserLifeCycle;
  hasHours: boolean;
  /** Has driving hours that came neither with the licence pack nor as a gift. */
  hasLooseHours: boolean;
  toResume: { name: string; url?: string | null } | null;
  tests: TheoryStanding;
}

type Maybe = CodeHomeCard | false | null;
/**
 * TypeScript infers from this test that false and null are gone, which `filter(Boolean)` would not
 * give.
 */
const present = (cards: Maybe[]) => cards.filter((one) => one !== false && one !== null);

/** The steps towards the theory test. */
function examCards({ is, tests, hasHours }: Learner): Maybe[] {
  // A copy with another link: the shared `booking` must keep its own for everybody else.
  if (is.isUserGuest) return [{ ...booking, link: 'marketingRegister' }];
  const drives = is.isUserCanDrive || is.isUserDrivingSuccess;
  const mayStillTake = !drives || is.isUserCanBookExamCode || is.isUserHasCodeBooked;
  // For someone who drives and has neither exam flag, `mayStillTake` is false: a 'known' standing
  // then gives no booking card, whereas 'failed' makes `mayBook` true all the same. In any other
  // state nobody may book.
  const mayBook = tests.state === 'failed' || (mayStillTake && tests.state === 'known');
  // Booking and summons cannot appear together, since one needs `isBooked` false and the other
  // true. The summons gives way to the results card while a result is awaited.
  return [
    (tests.hasResult || tests.awaitsResult) && results,
    mayBook && !tests.hasPassed && !tests.isBooked && booking,
    !tests.hasPassed && tests.isBooked && !tests.awaitsResult && summons,
    // The school lets nobody drive without it, and takes it from those who have bought hours.
    hasHours && (is.isUserCanBookExamCode || (tests.hasPassed && !drives)) && certificate,
  ];
}

/** A group without a card is left out. */
export function cardGroups(learner: Learner): CardGroup[] {
  const { is, toResume, tests } = learner;
  const middle = toResume ? [thematic, tiktok] : [tiktok, thematic];
  // When there is something to resume, a null or empty `url` falls back to the link of `resume`.
  const groups: CardGroup[] = [
    {
      title: 'Entraînements au code',
      tint: '',
      cards: [simple, mockExams, ...middle, mistakes, statistics, crashTest],
    },
    {
      title: 'Révisions du code',
      tint: 'sky',
      cards: present([
        course,
        toResume && { ...resume, subtitle: toResume.name, link: toResume.url || resume.link },
        !is.isUserCanDrive && !learner.hasLooseHours && book,
        sheets,
        replays,
      ]),
    },
    {
      title: 'Examen du code',
      tint: 'butter',
      cards: present([
        !is.isUserGuest && is.isUserNeedCompleteRegistration && finish,
        !tests.hasPassed && !tests.awaitsResult && faster,
        ...examCards(learner),
      ]),
    },
  ];
  // A length of 0 is falsy. The first two groups hold cards without conditions, so the exam group
  // is the one that can drop out, for instance for a learner who has passed and meets none of its
  // other conditions.
  return groups.filter(({ cards }) => cards.length);
}
