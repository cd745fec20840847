/*
 * Turns sessions into scores, counts and totals by calculation alone: nothing is stored here, and
 * the lists passed in stay as they are. The average, the best and the bands all rest on `scoreOf`,
 * which brings a session to the reference number of questions, and they leave out the scores of
 * pending sessions. `totalStats` does its own scaling, serie by serie, and expects counts in the
 * shape that `stateStats` returns.
 */
import { endOfMonth, endOfWeek, startOfMonth, startOfWeek } from 'date-fns';
import { theoryTest } from '../../../../environments/exam-rules';
import { nbAnswersRef, type Serie } from './serie';
import type { Session } from './session';

type Played = Pick<Session, 'state' | 'answersCount' | 'stats'>;

/** Good answers on a reference number of questions, not rounded. */
export function scoreOf({ answersCount, stats }: Played, reference = nbAnswersRef): number {
  const { goodAnswers } = stats;
  // Without answers the division would be by zero, and 0 / 0 is NaN. Otherwise 7 good out of 10
  // answers, on a reference of 40, give 7 * 40 / 10 = 28.
  if (!answersCount || answersCount === reference) return goodAnswers;
  return (goodAnswers * reference) / answersCount;
}

/** The whole score that the student is shown. */
export const scoreOn40 = (session: Played): number => Math.round(scoreOf(session));

const finished = <T extends Played>(sessions: readonly T[]): T[] =>
  sessions.filter(({ state }) => state !== 'pending');
const scores = (sessions: readonly Played[]): number[] =>
  finished(sessions).map((session) => scoreOf(session));
const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0);

export function getAverageScore(sessions: readonly Played[]): number {
  const all = scores(sessions);
  // Rounded once, after the mean: 30.4, 30.4 and 31.4 give 30.73, so 31, where rounding each one
  // first would give 30.
  return all.length ? Math.round(sum(all) / all.length) : 0;
}

export function getBestScore(sessions: readonly Played[]): number {
  // The 0 answers for an empty list, where `Math.max` alone would return -Infinity.
  return Math.max(0, ...finished(sessions).map(scoreOn40));
}

/** For statistics that tell how many series ended where; no page shows them so far. */
export function getSessionsBySlice(sessions: readonly (Played & Pick<Session, 'serieId'>)[]) {
  const all = scores(sessions);
  const enough = theoryTest.passMark;
  // `to` is left out so that neighbouring bands never share a score. Scores are not rounded here:
  // with a pass mark of 35, a 34.5 belongs to the band below it.
  const between = (from: number, to: number) =>
    all.filter((score) => score >= from && score < to).length;
  // Opened sessions without an answer don't count, and the set below counts series: two begun
  // sessions of one serie make 1.
  const begun = sessions.filter((one) => one.state === 'pending' && one.answersCount > 0);
  return {
    seriesRepartitionParTranche: {
      [`${enough}-${nbAnswersRef}`]: all.filter((score) => score >= enough && score <= nbAnswersRef)
        .length,
      [`20-${enough - 1}`]: between(20, enough),
      '0-19': between(0, 20),
      pending: new Set(begun.map(({ serieId }) => serieId)).size,
    },
  };
}

export type Range = 'Tout' | 'Mois' | 'Semaine';

/** The sessions answered in the present month or week; `now` gives the zone: see `DateService`. */
export function addRangedSession<T extends Pick<Session, 'answersCount' | 'lastAnsweredAt'>>(
  sessions: readonly T[],
  range: Range,
  now: Date,
): T[] {
  const answered = sessions.filter(({ answersCount }) => answersCount > 0);
  if (range === 'Tout') return answered;
  // date-fns starts weeks on Sunday unless told otherwise.
  const monday = { weekStartsOn: 1 } as const;
  const [from, to] =
    range === 'Mois'
      ? [startOfMonth(now), endOfMonth(now)]
      : [startOfWeek(now, monday), endOfWeek(now, monday)];
  return answered.filter(({ lastAnsweredAt }) => {
    // A missing date parses to NaN, which fails both comparisons, so such a session is in no month
    // or week but stays in 'Tout'.
    const at = Date.parse(lastAnsweredAt ?? '');
    return at >= from.getTime() && at <= to.getTime();
  });
}

export interface StateStats {
  success: number;
  pending: number;
  failed: number;
}

export function stateStats(sessions: readonly Pick<Session, 'state'>[]): StateStats {
  const count = (wanted: Session['state']) =>
    sessions.filter(({ state }) => state === wanted).length;
  return { success: count('right'), pending: count('pending'), failed: count('wrong') };
}

export function totalStats(
  states: StateStats,
  series: readonly Pick<Serie, 'id' | 'nbQuestions'>[],
  sessions: readonly (Played & Pick<Session, 'serieId' | 'mode'>)[],
) {
  const total = { successAnswers: 0, badAnswers: 0, answeredTotal: 0, examTotal: 0 };
  for (const { id, nbQuestions } of series) {
    const own = sessions.filter(({ serieId }) => serieId === id);
    const done = finished(own);
    // Scales by the size of the serie, not by the answers given: 7 good in a serie of 10 count as
    // 28 on 40. A serie with 0 questions adds 0 instead of Infinity or NaN.
    const onReference = nbQuestions ? nbAnswersRef / nbQuestions : 0;
    // Pending sessions count here, unscaled; the three totals below take finished ones only.
    total.answeredTotal += sum(own.map(({ answersCount }) => answersCount));
    total.successAnswers += sum(done.map(({ stats }) => stats.goodAnswers)) * onReference;
    total.badAnswers += sum(done.map(({ stats }) => stats.badAnswers)) * onReference;
    total.examTotal += done.filter(({ mode }) => mode === 'Zaz::ExamSession').length;
  }
  const { success, failed, pending } = states;
  return {
    ...total,
    seriesTotal: series.length,
    startedSeries: success + failed + pending,
    finishedSeries: success + failed,
  };
}
