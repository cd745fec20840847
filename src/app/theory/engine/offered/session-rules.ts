import { theoryTest } from '../../../../environments/exam-rules';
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
  const state = done ? resultOf(serie.type, counted.stats.goodAnswers) : session.state;
  return session.with({ ...counted, state, answers: [...answers, answer] });
}

/** Those given without a network: no server has ever heard of them. */
export const unsentAnswers = ({ isOfMistakes, answers }: Session): readonly Answer[] =>
  isOfMistakes ? [] : answers.filter(({ id }) => !id);

/** What to keep of a session known here and on the server: answers given here never disappear. */
export function furthest(mine: Session | undefined, theirs: Session): Session {
  if (!mine) return theirs;
  const unsent = unsentAnswers(mine);
  const posted = mine.answersCount - unsent.length;
  if (theirs.answersCount < posted) return mine;
  // A number does not tell which questions were answered elsewhere.
  if (unsent.length) return theirs.isWhole ? together(mine, unsent, theirs) : mine;
  const same = theirs.answersCount === posted && !theirs.isWhole;
  const type = theirs.type ?? mine.type;
  return theirs.with({ type, answers: same ? mine.answers : theirs.answers });
}

/** The server's answers, and those that it lacks. */
function together(mine: Session, unsent: readonly Answer[], theirs: Session): Session {
  const type = theirs.type ?? mine.type;
  const told = new Set(theirs.answers.map(({ questionId }) => questionId));
  const own = unsent.filter(({ questionId }) => !told.has(questionId));
  if (!own.length || theirs.state !== 'pending') return theirs.with({ type });
  const answers = [...theirs.answers, ...own];
  const counted = countsOf(answers);
  const isOver = mine.state !== 'pending' && answers.length >= mine.answersCount;
  return theirs.with({
    type,
    answers,
    ...counted,
    lastAnsweredAt: latest([theirs, mine])!.lastAnsweredAt,
    state: isOver ? resultOf(type, counted.stats.goodAnswers) : 'pending',
  });
}

export function countsOf(answers: readonly Answer[]): Pick<Session, 'answersCount' | 'stats'> {
  const goodAnswers = answers.filter(({ state }) => state === 'right').length;
  const badAnswers = answers.length - goodAnswers;
  return { answersCount: answers.length, stats: { goodAnswers, badAnswers } };
}

const resultOf = (type: string | null, goodAnswers: number): 'right' | 'wrong' =>
  type === 'Discovery' || goodAnswers >= theoryTest.passMark ? 'right' : 'wrong';

/** The merged list, in the order of the first one. */
export function mergedSessions(mine: readonly Session[], theirs: readonly Session[]): Session[] {
  const merged = new Map(mine.map((session) => [session.id, session]));
  for (const session of theirs) merged.set(session.id, furthest(merged.get(session.id), session));
  return [...merged.values()];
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
