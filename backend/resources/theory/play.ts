/*
 * Marks answers and keeps what depends on them in step: the session, its outcome and the student's
 * list of mistakes. play judges each answer with isRight, appends the batch, then settles the
 * outcome and saves the session.
 */
import { theoryTest } from '../../../src/environments/exam-rules.ts';
import { questionById } from '../../bank/documents.ts';
import type { School } from '../../school/school.ts';
import { type TheoryAnswer, type TheorySession, theorySessions } from '../theory-sessions.ts';
import { mistakes, serieOf } from './series-of.ts';

/**
 * Case and repeats do not count: "a", "A", "b" match "AB". No letters, or an unknown question, is
 * never right.
 */
export function isRight(questionId: string, letters: readonly string[]): boolean {
  const given = new Set(letters.map((letter) => letter.toUpperCase()));
  const right = questionById(questionId)?.right ?? '';
  return given.size > 0 && given.size === right.length && [...right].every((one) => given.has(one));
}

/** Takes answers into a session; the mistakes and the session's outcome follow. */
export function play(
  school: School,
  owner: string,
  session: TheorySession,
  given: readonly Pick<TheoryAnswer, 'question_id' | 'answer' | 'updated_at'>[],
): TheoryAnswer[] {
  const wrong = school.list(mistakes, owner);
  const taken = given.map((one, i): TheoryAnswer => {
    const right = isRight(one.question_id, one.answer);
    // Removing first lets a repeated mistake be saved anew as the latest.
    wrong.remove(one.question_id);
    if (!right) wrong.save({ id: one.question_id });
    // The session's id and a running number: the fifth answer of session 12 becomes "12005". The
    // batch is pushed only after the map, hence the i.
    const id = `${session.id}${String(session.answers.length + i + 1).padStart(3, '0')}`;
    return { ...one, id, state: right ? 'right' : 'false' };
  });
  session.answers.push(...taken);
  session.last_answered_at = taken.at(-1)?.updated_at ?? session.last_answered_at;
  const serie = serieOf(school, owner, session.serie_id);
  // Error sessions stay pending, and so does a session whose serie no longer exists. A Discovery
  // serie passes whatever the score.
  const ends = session.type !== 'Zaz::ErrorSession' && serie;
  if (ends && session.answers.length >= serie.questions.length) {
    const passed = serie.type === 'Discovery' || rightOnes(session) >= theoryTest.passMark;
    session.state = passed ? 'right' : 'wrong';
  }
  school.list(theorySessions, owner).save(session);
  return taken;
}

export const rightOnes = ({ answers }: TheorySession): number =>
  answers.filter(({ state }) => state === 'right').length;

export function newSession(
  school: School,
  owner: string,
  serieId: string,
  type: TheorySession['type'],
): TheorySession {
  return school.list(theorySessions, owner).add({
    serie_id: serieId,
    type,
    state: 'pending',
    last_answered_at: null,
    answers: [],
  });
}
