import type { Session } from '../theory/engine/offered/session';

const steps = [40, 20, 10, 5, 3];

type Played = Pick<Session, 'mode' | 'type' | 'state'>;

/** Neither mistakes nor discovery, and played to the end. */
export const finishedSessions = (sessions: readonly Played[]): number =>
  sessions.filter(
    ({ mode, type, state }) =>
      mode !== 'Zaz::ErrorSession' && type !== 'Discovery' && state !== 'pending',
  ).length;

/** The highest step reached, if the student was not asked at it yet; those below are passed over. */
export function dueStep(finished: number, asked: number): number | null {
  const reached = steps.find((step) => finished >= step) ?? 0;
  return reached > asked ? reached : null;
}
