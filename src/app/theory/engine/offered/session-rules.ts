import { environment } from '../../../../environments/environment';
import type { Answer } from './answer';
import type { Serie } from './serie';
import type { Session } from './session';

/** The session after one more answer; the same one when that question was answered already. */
export function withAnswer(
  session: Session,
  answer: Answer,
  serie: Pick<Serie, 'type' | 'nbQuestions'>,
  now: string,
): Session {
  const { answers, stats, isOfMistakes } = session;
  if (!isOfMistakes && answers.some(({ questionId }) => questionId === answer.questionId)) {
    return session;
  }
  const good = answer.state === 'right' ? 1 : 0;
  const counted = {
    lastAnsweredAt: now,
    answersCount: session.answersCount + 1,
    stats: { goodAnswers: stats.goodAnswers + good, badAnswers: stats.badAnswers + 1 - good },
  };
  // Mistakes come back until they are right: only their number counts, and they never end.
  if (isOfMistakes) return session.with(counted);
  const done = counted.answersCount >= serie.nbQuestions;
  const passed =
    serie.type === 'Discovery' || counted.stats.goodAnswers >= environment.minGoodAnswers;
  const state = done ? (passed ? 'right' : 'wrong') : session.state;
  return session.with({ ...counted, state, answers: [...answers, answer] });
}

/** What to keep of a session known here and on the server: answers given here never disappear. */
export function furthest(mine: Session | undefined, theirs: Session): Session {
  if (!mine) return theirs;
  if (theirs.answersCount < mine.answersCount) return mine;
  const type = theirs.type ?? mine.type;
  const same = theirs.answersCount === mine.answersCount && !theirs.isWhole;
  return theirs.with({ type, answers: same ? mine.answers : theirs.answers });
}

/** The merged list, in the order of the first one. */
export function mergedSessions(mine: readonly Session[], theirs: readonly Session[]): Session[] {
  const merged = new Map(mine.map((session) => [session.id, session]));
  for (const session of theirs) merged.set(session.id, furthest(merged.get(session.id), session));
  return [...merged.values()];
}

/**
 * The list once the server has told all of its sessions. Of those that it was asked about, what it no
 * longer has is gone, except for what only this device knows.
 */
export function syncedSessions(
  mine: readonly Session[],
  theirs: readonly Session[],
  asked: ReadonlySet<string>,
): Session[] {
  const told = new Set(theirs.map(({ id }) => id));
  const kept = mine.flatMap((session) =>
    session.fakeId || told.has(session.id) || !asked.has(session.id)
      ? session
      : (onlyUnsent(session) ?? []),
  );
  return mergedSessions(kept, theirs);
}

/** A session of the answers that were given without a network; null when there are none. */
function onlyUnsent(session: Session): Session | null {
  const answers = session.answers.filter(({ id }) => !id);
  if (!answers.length) return null;
  const goodAnswers = answers.filter(({ state }) => state === 'right').length;
  return session.with({
    fakeId: 'offline',
    state: answers.length === session.answersCount ? session.state : 'pending',
    answers,
    answersCount: answers.length,
    stats: { goodAnswers, badAnswers: answers.length - goodAnswers },
  });
}

const answeredAt = ({ lastAnsweredAt }: Session): number => Date.parse(lastAnsweredAt ?? '') || 0;

/** The one answered last; the first of equals. */
export function latest(sessions: readonly Session[]): Session | null {
  return sessions.reduce<Session | null>(
    (best, one) => (best && answeredAt(best) >= answeredAt(one) ? best : one),
    null,
  );
}

/** Of each serie, the last session with an answer: in training, and in the mock exam. */
export function lastSessions(
  sessions: readonly Session[],
): (serieId: string) => Serie['lastSessions'] {
  const last = new Map<string, Session>();
  for (const session of sessions) {
    if (!session.answersCount || session.isOfMistakes) continue;
    const key = `${session.mode === 'Zaz::ExamSession' ? 1 : 0} ${session.serieId}`;
    last.set(key, latest([...(last.has(key) ? [last.get(key)!] : []), session])!);
  }
  return (serieId) => [last.get(`0 ${serieId}`)?.id ?? null, last.get(`1 ${serieId}`)?.id ?? null];
}

/** The place of the first question from there on that the session has no answer to; null when there is none. */
export function firstUnanswered(
  serie: Pick<Serie, 'questions'>,
  session: Pick<Session, 'answers' | 'isOfMistakes'>,
  from = 0,
): number | null {
  // A mistake stays in its serie until it is right.
  const answered = new Set(
    session.isOfMistakes ? [] : session.answers.map(({ questionId }) => questionId),
  );
  const place = serie.questions.findIndex((id, i) => i >= from && !answered.has(id));
  return place < 0 ? null : place;
}
