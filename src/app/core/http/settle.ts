import { ServiceError, STUDENT_LEFT } from '../errors/service-error';
import { failure, success, type Result } from '../result';
import { atMost, pause } from '../util/waits';

/** Whoever gives up a change learns nothing of it, so it has longer than a question. */
export const WRITING = 45_000;
/** After so long without an answer the servers are asked what they hold, while it may still come. */
const ANSWER = 20_000;
const LOOK = 10_000;
/** Between one look and the next, the student waiting. */
const PAUSES = [2000, 4000, 0];
/** Once nobody waits at the screen any more. */
const PAUSE = 5000;
const LOOKS = 24;

/** Whether the servers hold this very act, not one like it, as they say now: never from a kept copy. */
export type IsHeld = () => Promise<Result<boolean>>;

/** No answer came, or none that says no: the servers may have done what was asked, or still do it. */
export function mayHaveArrived({ status }: ServiceError): boolean {
  return status !== undefined && (status < 400 || status === 408 || status >= 500);
}

export interface SettleOptions {
  /** The student tries again what may have arrived: then "no" may mean "done already". */
  triedBefore?: boolean;
  /** Once the student has left, looks tell nothing of it any more, and nobody is to hear of it. */
  isHere?: () => boolean;
}

/**
 * How a change ended that the servers were asked for. It is done when the result is `ok`, by the
 * answer or by what they hold; it failed for good when the error says no; and it is not known yet
 * when the error `mayHaveArrived`: then it may be tried again, and nothing like it.
 *
 * A "no" is looked into as well: on a connection that breaks, browsers send a request once more by
 * themselves, and what comes back is "done already". Where no look succeeds, the servers' words stand.
 */
export async function settle<T>(
  sent: Promise<Result<T>>,
  isHeld: IsHeld,
  { triedBefore = false, isHere = () => true }: SettleOptions = {},
): Promise<Result<T | null>> {
  let answer = await atMost(ANSWER, sent);
  for (const time of PAUSES) {
    if (answer?.ok || answer?.error === STUDENT_LEFT) return answer;
    const held = await atMost(LOOK, isHeld());
    if (!isHere()) return failure(STUDENT_LEFT);
    if (held?.ok && held.value) return success(null);
    if (answer && isRefusal(answer) && (held?.ok || !triedBefore)) return answer;
    // The servers may still be at work on it, or on their answer.
    if (answer) await pause(time);
    else answer = await atMost(time, sent);
  }
  const isDoubtful = !answer || (triedBefore && isRefusal(answer));
  return isDoubtful ? failure(new ServiceError('E301', 'Not known yet', undefined, 0)) : answer!;
}

const isRefusal = (answer: Result<unknown>): boolean => !answer.ok && !mayHaveArrived(answer.error);

export interface OpenAct {
  sentAt: number;
  isHeld: IsHeld;
  /** Whether anybody still has to hear of it. `isAnswered`: the servers told, also if nothing final. */
  isOpen: (isAnswered: boolean) => boolean;
  /** "No" counts at once, and not only when the servers can't be at work on it any more. */
  isOver?: boolean;
}

/** What became of an act that `settle` could not tell; null when nobody learns it, or has to. */
export async function untilKnown({
  sentAt,
  isHeld,
  isOpen,
  isOver = false,
}: OpenAct): Promise<boolean | null> {
  for (let look = 0; look < LOOKS; look++) {
    if (look > 0) await pause(PAUSE);
    const counts = isOver || Math.abs(Date.now() - sentAt) > WRITING;
    const held = await atMost(LOOK, isHeld());
    if (!isOpen(Boolean(held?.ok))) return null;
    if (held?.ok && (held.value || counts)) return held.value;
  }
  return null;
}
