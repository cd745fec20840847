import type { Session } from '../engine/offered/session';

/** The student's only session, when it is of this serie; the lasting one of mistakes does not count. */
export function firstSession(sessions: readonly Session[], serieId: string): Session | null {
  const own = sessions.filter(({ isOfMistakes }) => !isOfMistakes);
  return own.length === 1 && own[0]!.serieId === serieId ? own[0]! : null;
}

const RUNS = [10, 5, 2] as const;

/** The length of the run of right answers that the last answer completes for the first time. */
export function cheeredRun(answers: Session['answers']): (typeof RUNS)[number] | null {
  return RUNS.find((length) => firstRunEnd(answers, length) === answers.length - 1) ?? null;
}

function firstRunEnd(answers: Session['answers'], length: number): number | null {
  let run = 0;
  for (const [i, { state }] of answers.entries()) {
    run = state === 'right' ? run + 1 : 0;
    if (run === length) return i;
  }
  return null;
}
