import { theoryTest } from '../../../../environments/exam-rules';
import { BaseModel } from '../../../core/records/base-model';

export type SerieType = 'Discovery' | 'StaticSerie' | 'Static' | 'Thematic' | 'Error';

export class Serie extends BaseModel {
  declare readonly id: string;
  /** From 0: pages count series from 1. */
  declare readonly position: number | null;
  declare readonly type: SerieType;
  /** "registered" needs an account; the others are for guests too. */
  declare readonly scope: 'free' | '3free' | 'registered' | null;
  /** Of a thematic serie; null when its questions have none. */
  declare readonly theme: string | null;
  declare readonly downloadState: 'none';
  declare readonly size: 0;
  declare readonly updatedAt: string | null;
  /** Ids in playing order; empty in lists. */
  declare readonly questions: readonly string[];
  /** The latest session with an answer: in training, and in the mock exam. */
  declare readonly lastSessions: readonly [string | null, string | null];
  declare readonly nbQuestions: number;
}

/** Scores are told on as many questions as the exam has, those of a discovery serie on its 10. */
export const nbAnswersRef = theoryTest.questions;

export const referenceOf = ({ type }: Pick<Serie, 'type'>): number =>
  type === 'Discovery' ? 10 : nbAnswersRef;

/** A guest plays only what is free; the rest asks for an account. */
export const isOpenTo = ({ scope }: Pick<Serie, 'scope'>, isGuest: boolean): boolean =>
  !isGuest || scope === 'free' || scope === '3free';

/** The one after it among those of its type, then the first of another type; null when it is alone. */
export function nextSerie(series: readonly Serie[], current: Serie): Serie | null {
  const own = series.filter(({ type }) => type === current.type);
  const others = series.filter(({ type }) => type !== current.type && type !== 'Error');
  const place = own.findIndex(({ position }) => position === current.position);
  return own[place + 1] ?? others[0] ?? own[0] ?? null;
}

/** The series name their last sessions: where they do, a list without any came empty by mistake. */
export const areUnplayed = (series: readonly Serie[]): boolean =>
  series.every(({ type, lastSessions }) => type === 'Error' || lastSessions.every((id) => !id));

export interface Theme {
  /** "Autres" for questions without one. */
  name: string;
  /** Ids of the questions that no thematic serie has used yet. */
  questions: readonly string[];
  /** How many it has in all, once some are used. */
  size?: number;
}
