import { startOfDay, subDays } from 'date-fns';
import { theoryTest } from '../../../environments/exam-rules';
import type { UserLifeCycle } from '../../core/student/user-life-cycle';
import { randomMinMax } from '../../core/util/utils';
import {
  creditsOf,
  endOf,
  startOf,
  type DrivingLesson,
} from '../../driving/lessons/offered/driving-lesson';
import { addRangedSession, getAverageScore } from '../../theory/engine/offered/scoring';
import type { Session } from '../../theory/engine/offered/session';
import type { CardName } from './big-card-definitions';

/** A card with the figures that its text and its link need. */
export interface BigCardChoice {
  cardType: 'big';
  code?: true;
  conduite?: true;
  cardName: CardName;
  lesson?: readonly [DrivingLesson];
  nbHoursDone?: number;
  nbSeries?: number;
  nbDays?: number;
  nbSeriesThisWeek?: number;
  averageScoreThisMonth?: number;
  nbPendingSeries?: number;
  lastPendingSerie?: string;
}
type Chosen = Omit<BigCardChoice, 'cardType' | 'code' | 'conduite'>;

/** Offered until they have been tapped once. */
export const milestones: readonly CardName[] = [
  'card1_special_50series',
  'card2_lessonPalier5',
  'card2_lessonPalier20',
];

/** So long the examiner's verdict may take. */
const RESULT_DAYS = 3;

/** The good answers of a passed serie. */
const streakNote = theoryTest.passMark;

/** The cards that chance picks. */
export interface Draws {
  tip: CardName;
  cheers: CardName | null;
  theoryInfo: CardName;
  drivingInfo: CardName;
}

export function drawVariants(draw = randomMinMax): Draws {
  const oneOf = (family: string, last: number) => `${family}${draw(0, last)}` as CardName;
  return {
    tip: oneOf('card2_astuce', 2),
    cheers: draw(1, 5) === 5 ? oneOf('card3_cheers', 11) : null,
    theoryInfo: oneOf('card4_infos', 2),
    drivingInfo: oneOf('card3_info', 2),
  };
}

/** What chance had picked for these cards; of a kind that is not among them, what it picks now. */
export function drawsOf(shown: readonly CardName[], now: Draws): Draws {
  const oneOf = (family: string) => shown.find((name) => name.startsWith(family));
  return {
    tip: oneOf('card2_astuce') ?? now.tip,
    cheers: oneOf('card3_cheers') ?? null,
    theoryInfo: oneOf('card4_infos') ?? now.theoryInfo,
    drivingInfo: oneOf('card3_info') ?? now.drivingInfo,
  };
}

interface Occasion {
  /** In Paris time. */
  now: Date;
  clicked: readonly string[];
  draws: Draws;
}

export interface DrivingFacts extends Occasion {
  /** The confirmed ones; null when they did not come. */
  lessons: readonly DrivingLesson[] | null;
  /** Null when they did not come. */
  credits: number | null;
  /** The exams that may be announced. */
  examIds: readonly string[];
  isLicensed?: boolean;
}

export interface TheoryFacts extends Occasion {
  lifeCycle: Pick<UserLifeCycle, 'isUserGuest' | 'isUserRegistered'>;
  /** Null when they did not come. */
  sessions: readonly Session[] | null;
  hasPassed: boolean;
  /** When the student last failed the theory test; `-Infinity` for never. */
  failedAt: number;
}

const cards = (kind: 'code' | 'conduite', chosen: (Chosen | CardName | null)[]): BigCardChoice[] =>
  chosen
    .filter((one) => one !== null)
    .map((one) => ({
      cardType: 'big',
      [kind]: true,
      ...(typeof one === 'string' ? { cardName: one } : one),
    }));

/** The next lesson, and the drives to an exam that are still to come, the nearest first. */
export function toCome(lessons: readonly DrivingLesson[] | null, now: Date) {
  const all = (lessons ?? [])
    .filter((lesson) => startOf(lesson) >= now.getTime())
    .sort((a, b) => startOf(a) - startOf(b));
  return {
    nextLesson: all.find((lesson) => !lesson.driving_exam_id),
    exams: all.filter((lesson) => lesson.driving_exam_id),
  };
}

export function drivingCards(facts: DrivingFacts): BigCardChoice[] {
  const step = nextStep(facts);
  // Who has the licence needs no more hours, nor advice for the exam.
  if (facts.isLicensed) {
    return cards('conduite', [typeof step === 'string' ? null : step, 'card3_info2']);
  }
  return cards('conduite', [step, hoursDone(facts), facts.draws.drivingInfo]);
}

function nextStep({ lessons, credits, examIds, now }: DrivingFacts): Chosen | CardName | null {
  const { nextLesson, exams } = toCome(lessons, now);
  if (nextLesson) return { cardName: 'card1_nextlesson', lesson: [nextLesson] };
  const nextExam = exams.find((lesson) => examIds.includes(String(lesson.driving_exam_id)));
  if (nextExam) return { cardName: 'card1_nextexam', lesson: [nextExam] };
  // Whoever has just taken the exam may need no more hours.
  const since = subDays(now, RESULT_DAYS).getTime();
  const isTaken = (one: DrivingLesson) => one.driving_exam_id && startOf(one) < now.getTime();
  if (lessons?.some((one) => isTaken(one) && startOf(one) > since)) return null;
  if (credits !== null && credits <= 5) return credits > 0 ? 'card1_credits5' : 'card1_credits0';
  if (!lessons) return null;
  return lessons.length ? 'card1_reserver-lecon' : 'card1_firstLesson';
}

function hoursDone({ lessons, clicked, now }: DrivingFacts): Chosen | CardName | null {
  if (!lessons) return null;
  if (!lessons.length) return 'card2_livretApprentissage';
  const nbHoursDone = creditsOf(lessons.filter((lesson) => endOf(lesson) <= now.getTime()));
  const ranges: [from: number, to: number, CardName][] = [
    [5, 6, 'card2_lessonPalier5'],
    [20, 21, 'card2_lessonPalier20'],
    [1, 9, 'card2_lessons1a9'],
    [12, 20, 'card2_lessons12a20'],
    [20, Infinity, 'card2_more20lessons'],
  ];
  const range = ranges.find(
    ([from, to, name]) => nbHoursDone >= from && nbHoursDone <= to && !clicked.includes(name),
  );
  return range ? { cardName: range[2], nbHoursDone } : null;
}

export function theoryCards(facts: TheoryFacts): BigCardChoice[] {
  const { lifeCycle, sessions, draws } = facts;
  const school: CardName[] = ['acccueil_permis', 'acccueil_conduite', 'acccueil_offres'];
  if (lifeCycle.isUserGuest)
    return cards('code', ['acccueil_demarrez', ...school, 'acccueil_series']);
  if (lifeCycle.isUserRegistered) return cards('code', ['acccueil_pretpermis', ...school]);
  if (facts.hasPassed) return cards('conduite', ['acccueil_conduite', draws.drivingInfo]);
  if (sessions && !sessions.some(({ answersCount }) => answersCount > 0)) {
    return cards('code', ['nodata_welcome', 'nodata_astuce', 'nodata_conduite']);
  }
  const history = sessions && (feat(sessions, facts) ?? activity(sessions, facts));
  return cards('code', [history, draws.tip, draws.cheers, draws.theoryInfo]);
}

/** For series that were passed since the last failure. */
export const isPraise = ({ cardName }: BigCardChoice): boolean =>
  cardName === 'card1_special_streakSeries';

function feat(sessions: readonly Session[], facts: TheoryFacts): Chosen | null {
  const { clicked, now } = facts;
  const finished = sessions.filter(({ state }) => state === 'right' || state === 'wrong');
  if (finished.length && finished.length % 50 === 0) {
    const cardName = 'card1_special_50series';
    return clicked.includes(cardName) ? null : { cardName, nbSeries: finished.length };
  }
  const nbSeries = passedLast(finished, facts.failedAt);
  if (nbSeries >= 2) return { cardName: 'card1_special_streakSeries', nbSeries };
  const nbDays = dayRun(finished, now);
  return nbDays >= 2 ? { cardName: 'card1_special_streakLog', nbDays } : null;
}

/** How many were passed since the last failure, in the training or at the test. */
function passedLast(finished: readonly Session[], failedAt: number): number {
  const timeOf = ({ lastAnsweredAt }: Session) => Date.parse(lastAnsweredAt ?? '') || 0;
  const failures = finished.filter(({ state }) => state === 'wrong').map(timeOf);
  const last = Math.max(failedAt, ...failures);
  return finished.filter(
    (one) => one.state === 'right' && one.stats.goodAnswers >= streakNote && timeOf(one) > last,
  ).length;
}

/** The days in a row with a series, up to today or, until there is one today, to yesterday. */
function dayRun(sessions: readonly Session[], now: Date): number {
  const times = sessions.map(({ lastAnsweredAt }) => Date.parse(lastAnsweredAt ?? ''));
  const today = startOfDay(now);
  const hasTrained = (daysAgo: number) => {
    const [from, to] = [subDays(today, daysAgo), subDays(today, daysAgo - 1)].map(Number);
    return times.some((time) => time >= from! && time < to!);
  };
  const last = hasTrained(0) ? 0 : 1;
  let run = 0;
  while (hasTrained(last + run)) run++;
  return run;
}

function activity(sessions: readonly Session[], { now }: Occasion): Chosen {
  const finished = sessions.filter(({ state }) => state !== 'pending');
  const week = addRangedSession(finished, 'Semaine', now);
  if (week.length) return { cardName: 'card1_trainedThisWeek', nbSeriesThisWeek: week.length };
  const month = addRangedSession(finished, 'Mois', now);
  if (month.length) {
    return { cardName: 'card1_trainedThisMonth', averageScoreThisMonth: getAverageScore(month) };
  }
  const begun = [...new Set(sessions.filter(isTrainingBegun).map(({ serieId }) => serieId))];
  if (!begun.length) return { cardName: 'card1_notTrainedThisMonthWithNoPending' };
  return {
    cardName: 'card1_notTrainedThisMonthWithPending',
    nbPendingSeries: begun.length,
    lastPendingSerie: begun[0],
  };
}

/** What "Reprendre l'entraînement" can take up again. */
function isTrainingBegun({ state, answersCount, mode, type, isOfMistakes }: Session): boolean {
  const isTraining = mode !== 'Zaz::ExamSession' && type !== 'Discovery' && !isOfMistakes;
  return isTraining && state === 'pending' && answersCount > 0;
}
