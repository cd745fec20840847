/*
 * Turns facts about a student into the ordered groups of cards on the driving home. cardSet first
 * reduces the life cycle and the purchase flag to one of seven names. homeCards then builds a
 * sales layout for 'prospect' and 'packPitch', and leaves the other five to trainingGroups, which
 * adds the exam group last or first. The functions work only on their arguments; the shared card
 * constants are spread into new objects where a link or subtitle differs, so they stay the same
 * for the next call.
 */
import type { UserLifeCycle } from '../../core/student/user-life-cycle';
import { counted } from '../../core/util/plural';
import {
  ExamState,
  type ExamStatusInfo,
  HOW_TO_REGISTER,
  ReservationStatus,
} from '../../exams/offered/exam-state';

export const EXAM_LINK = 'mon-inscription-examen';

export interface ConduiteHomeCard {
  title: string;
  subTitle?: string;
  /** A link, or the key of another action. */
  link: string;
  /** A name of `pictures.txt`. */
  icon?: string;
  tint?: 'sky' | 'butter' | 'mint';
  status?: ExamStatusInfo;
}

export interface CardGroup {
  /** The group of the favourite instructors brings its own title and tiles. */
  id: 'favorites' | 'lessons' | 'learning' | 'exam';
  title: string;
  subTitle?: string;
  cards: readonly ConduiteHomeCard[];
}

export interface HomeFacts {
  lifeCycle: UserLifeCycle;
  /** Hours, or the licence pack. */
  hasBoughtDriving: boolean;
  /** `forLessons` is null when they did not come. */
  credits: { forLessons: number | null; forExam: number };
  hasLessons: boolean;
  elearning: boolean;
  /** Null for a student for whom no place can be reserved. */
  exam: {
    /** Null while it is not known. */
    status: ExamStatusInfo | null;
    /** Without a status while that is not known; `day` as "05/03/2026". */
    reservation: { status?: string; day?: string } | null;
  } | null;
}

export type CardSet =
  'prospect' | 'siteBooking' | 'firstSteps' | 'training' | 'examBound' | 'licensed' | 'packPitch';

/**
 * The order of the tests decides, since several flags may be true at once. A student who passed
 * but may no longer drive skips the second and third tests, and is 'licensed' only if neither the
 * training nor the two booking flags are set.
 */
export function cardSet({ lifeCycle: is, hasBoughtDriving }: HomeFacts): CardSet {
  if (!hasBoughtDriving) return 'prospect';
  if (!is.isUserCanDrive && !is.isUserDrivingSuccess) return 'siteBooking';
  if (is.isUserCanDrive && !is.isUserStartedDriving) return 'firstSteps';
  if (is.isUserDrivingTraining) return 'training';
  if (is.isUserWaitingForBooking || is.isUserDrivingBooked) return 'examBound';
  // What falls through to 'packPitch' has bought driving, may drive and has started, but is in
  // none of the states tested above.
  return is.isUserDrivingSuccess ? 'licensed' : 'packPitch';
}

type Card = ConduiteHomeCard;
const card = (title: string, link: string, icon?: string, tint?: Card['tint']): Card => ({
  title,
  link,
  icon,
  tint,
});

const PACK = 'modalPackPermis';
const BOOK = card('Réserver une leçon', 'reserver-lecon', 'automobile');
const LESSONS = card('Voir mes leçons', 'lecons', 'spiral-calendar');
const RATE = card('Noter mes leçons', 'notation', 'star', 'butter');
const HOURS = card('Acheter des heures', 'offres', 'money-bag', 'butter');
const CREDITS = card('Acheter des crédits', 'offres', 'coin', 'butter');
const POINTS = card('Découvrir nos points de rendez-vous', 'points-de-rendez-vous', 'world-map');
const BOOKLET = card('Voir mon livret d’apprentissage', 'livret-apprentissage', 'open-book', 'sky');
const MOCKS = card('Mes examens blancs', 'examens-blancs', 'clipboard', 'butter');
const ASKED = card('Les questions posées à l’examen', 'questionsExamen', 'speech-balloon', 'sky');
const ROUTES = card('Mon parcours d’examen en vidéo', 'examenVideo', 'clapper-board', 'sky');
const ELEARNING = card('Mon espace e-learning', 'eLearning', 'laptop', 'sky');

const FAVORITES: CardGroup = { id: 'favorites', title: '', cards: [] };
const lessons = (...cards: Card[]): CardGroup => ({ id: 'lessons', title: 'Leçons', cards });
const learning = (...cards: Card[]): CardGroup => ({
  id: 'learning',
  title: 'Apprentissage',
  cards,
});
const exam = (...cards: Card[]): CardGroup => ({
  id: 'exam',
  title: 'Examen de la conduite',
  cards,
});

/**
 * An unknown count gives an empty text, so it is never shown as zero credits; a real 0 is still
 * written out.
 */
const creditsText = (count: number | null): string =>
  count === null ? '' : counted(count, 'crédit restant');

function examCard({ exam, credits }: HomeFacts, set: CardSet): Card {
  // Without exam facts the card only explains how to register, and credits blocked for an exam are
  // not mentioned.
  if (!exam) return card(HOW_TO_REGISTER, EXAM_LINK);
  const { status, reservation } = exam;
  // After a failed exam its reservation stays.
  const isAhead = set === 'examBound' && status?.state !== ExamState.none;
  // A status not yet known also counts as ahead, because undefined differs from ExamState.none. A
  // booked reservation with day "05/03/2026" thus reads "Examen le 05/03/2026" in the set
  // 'examBound', while in 'training' the same reservation gives way to the blocked credits.
  const isDated = isAhead && reservation?.status === ReservationStatus.booked;
  const blocked = credits.forExam > 0 ? counted(credits.forExam, 'crédit') : '';
  return {
    link: EXAM_LINK,
    title: status?.title ?? (reservation ? 'Mon examen' : HOW_TO_REGISTER),
    subTitle: isDated && reservation.day ? `Examen le ${reservation.day}` : blocked,
    status: status && status.state !== ExamState.none ? status : undefined,
  };
}

/**
 * A reservation whose status is still unknown counts as asked for, since only a cancelled one is
 * left out. The group then does not jump to the top once the status comes.
 */
function examComesFirst({ exam, lifeCycle }: HomeFacts): boolean {
  if (!exam) return false;
  const isAsked = exam.reservation && exam.reservation.status !== ReservationStatus.cancelled;
  return isAsked || lifeCycle.isUserDrivingSuccess || lifeCycle.isUserDrivingBooked;
}

function trainingGroups(facts: HomeFacts, set: CardSet): CardGroup[] {
  // Gives a list of one or none, so that spreading it into a group either adds the card or leaves
  // no gap.
  const when = <T>(condition: boolean, one: T): T[] => (condition ? [one] : []);
  // A student in 'siteBooking' gets no favourite instructors and no list of lessons, and the
  // booking card leads to 'conduite-site' instead.
  const onSite = set === 'siteBooking';
  const book = {
    ...BOOK,
    subTitle: creditsText(facts.credits.forLessons),
    link: onSite ? 'conduite-site' : BOOK.link,
  };
  const groups = [
    ...when(!onSite, FAVORITES),
    lessons(
      book,
      ...when(!onSite && (set !== 'firstSteps' || facts.hasLessons), LESSONS),
      RATE,
      HOURS,
    ),
    learning(
      BOOKLET,
      MOCKS,
      ...when(set !== 'licensed', ASKED),
      ...when(set === 'examBound', ROUTES),
      ...when(facts.elearning, ELEARNING),
    ),
  ];
  // Only a licensed student without exam facts goes without the exam group. With them the group
  // comes first, as 'licensed' implies isUserDrivingSuccess.
  if (set === 'licensed' && !facts.exam) return groups;
  const ofExam = exam(examCard(facts, set));
  return examComesFirst(facts) ? [ofExam, ...groups] : [...groups, ofExam];
}

/** Who sees which cards, in which groups and order; `sells` for the layout of the sales page. */
export function homeCards(facts: HomeFacts): { sells: boolean; groups: CardGroup[] } {
  const set = cardSet(facts);
  // In both sales layouts the booking card keeps its title and picture but leads to the pack. It
  // is a copy, because trainingGroups needs BOOK with its own link.
  const book = { ...BOOK, link: PACK };
  if (set === 'packPitch') {
    const groups = [lessons(book, POINTS), learning({ ...BOOKLET, link: PACK }, ASKED), exam()];
    return { sells: true, groups };
  }
  if (set !== 'prospect') return { sells: false, groups: trainingGroups(facts, set) };
  // The titles and subtitles stand after the spread so that they replace those the group helpers
  // set.
  const groups = [
    {
      ...lessons(POINTS, CREDITS, { ...book, subTitle: creditsText(facts.credits.forLessons) }),
      title: 'Les leçons de conduite',
      subTitle: 'Réserve des leçons tous les jours, où tu veux, de 6h à 23h',
    },
    {
      ...exam(
        card(HOW_TO_REGISTER, 'aideExamenConduite'),
        card('Réserver mon examen', PACK, 'spiral-calendar', 'butter'),
      ),
      subTitle: 'Prépare-toi au mieux pour le jour J',
    },
  ];
  return { sells: true, groups };
}
