import { addRangedSession, scoreOn40 } from '../../../theory/engine/offered/scoring';
import { nbAnswersRef } from '../../../theory/engine/offered/serie';
import type { Session, SessionMode } from '../../../theory/engine/offered/session';

export interface Score {
  date: string | null;
  note: number;
}

/** In hundredths of the plot's width and height, from its top left corner. */
export interface Spot {
  x: number;
  y: number;
}

const PER_PAGE = 8;

/** Drawn for those who have no score yet. */
export const fakeForNoDatas: readonly Score[] = [13, 12, 22, 28, 22, 18, 35, 40].map((note) => ({
  date: null,
  note,
}));

/** The finished sessions of one kind, oldest first. */
export function scoresOf(sessions: readonly Session[], kind: SessionMode): Score[] {
  const time = ({ date }: Score) => Date.parse(date ?? '') || 0;
  return addRangedSession(sessions, 'Tout', new Date())
    .filter(({ state, mode }) => state !== 'pending' && mode === kind)
    .map((session) => ({ date: session.lastAnsweredAt, note: scoreOn40(session) }))
    .sort((a, b) => time(a) - time(b));
}

/** Page 1 holds the newest scores; only the oldest page may be short. */
export function pageOf(all: readonly Score[], page: number) {
  const from = all.length - PER_PAGE * page;
  const scores = all.slice(Math.max(0, from), from + PER_PAGE);
  const sum = scores.reduce((total, { note }) => total + note, 0);
  return { scores, hasOlder: from > 0, average: Math.round(sum / scores.length) };
}

export const heightOf = (note: number): number => 100 - (100 * note) / nbAnswersRef;

export const spotsOf = (scores: readonly Score[]): Spot[] =>
  scores.map(({ note }, i) => ({
    x: scores.length > 1 ? (100 * i) / (scores.length - 1) : 50,
    y: heightOf(note),
  }));

/** A cardinal spline of tension 0.5 through the spots, as a path; none for a single one. */
export function curveOf(spots: readonly Spot[]): string {
  if (spots.length < 2) return '';
  const at = (i: number) => spots[Math.min(Math.max(i, 0), spots.length - 1)]!;
  const handle = (i: number, way: 1 | -1) =>
    (['x', 'y'] as const).map(
      (axis) => at(i)[axis] + (way * (at(i + 1)[axis] - at(i - 1)[axis])) / 6,
    );
  return spots
    .map(({ x, y }, i) => (i ? `C${handle(i - 1, 1)} ${handle(i, -1)} ${x},${y}` : `M${x},${y}`))
    .join('');
}
