import { scoreOf } from '../engine/offered/scoring';
import { referenceOf, type Serie } from '../engine/offered/serie';
import { seriesOfTheme, themeOf } from '../engine/offered/serie-themes';
import type { Session } from '../engine/offered/session';
import { latest } from '../engine/offered/session-rules';
import { theoryModes, type RouteType } from '../engine/offered/theory-modes';

export type PlayedType = Exclude<RouteType, 'crashtest'>;

/** A serie as its launch page announces it. */
export interface Launch {
  type: PlayedType;
  serie: Serie;
  /** The one that goes on; null when a new one begins. */
  session: Session | null;
  /** Where the player starts, from 0. */
  questionIndex: number;
  results: PastResults | null;
}

export interface PastResults {
  best: number;
  count: number;
  last: number;
  /** What the scores are out of. */
  reference: number;
  lastSession: Session;
}

/** The session that the address names, when it can go on; else the unfinished one answered last. */
export function sessionToResume(
  type: PlayedType,
  serie: Serie,
  sessions: readonly Session[],
  named: Session | null,
): Session | null {
  const goesOn = ({ serieId, mode, state, answersCount }: Session) =>
    serieId === serie.id &&
    mode === theoryModes[type].sessionMode &&
    state === 'pending' &&
    answersCount < serie.nbQuestions;
  if (named && goesOn(named)) return named;
  return latest(sessions.filter((one) => goesOn(one) && one.answersCount > 0));
}

/** Of all finished sessions: those of the serie in its mode, or those of its theme. */
export function pastResults(
  type: PlayedType,
  serie: Serie,
  sessions: readonly Session[],
  series: readonly Serie[],
): PastResults | null {
  const ofTheme = new Set(seriesOfTheme(series, themeOf(serie)).map(({ id }) => id));
  const finished = sessions.filter(({ serieId, mode, state }) => {
    if (state === 'pending') return false;
    if (type === 'thematiques') return ofTheme.has(serieId);
    return serieId === serie.id && mode === theoryModes[type].sessionMode;
  });
  const lastSession = latest(finished);
  if (!lastSession) return null;
  const score = (session: Session) => Math.round(scoreOf(session, serie.nbQuestions));
  return {
    best: Math.max(...finished.map(score)),
    count: finished.length,
    last: score(lastSession),
    reference: referenceOf(serie),
    lastSession,
  };
}
