import { inject, Service } from '@angular/core';
import { mayHaveArrived } from '../../core/http/settle';
import { success, type Result } from '../../core/result';
import { StatsService } from '../../core/outlets/stats-service';
import { CurrentStudent } from '../../core/student/current-student';
import { linkOf, SerieLauncher, type Run } from '../engine/offered/serie-launcher';
import type { Session } from '../engine/offered/session';
import { firstUnanswered } from '../engine/offered/session-rules';
import { SessionsService } from '../engine/offered/sessions-service';
import { firstSession } from './first-serie';

/** The steps from one series to another. */
@Service()
export class SerieSteps {
  readonly #student = inject(CurrentStudent);
  readonly #stats = inject(StatsService);
  readonly #sessions = inject(SessionsService);
  readonly #launcher = inject(SerieLauncher);

  complete({ serie }: Run): void {
    this.#stats.send({ name: 'session:completed', payload: { serie } });
  }

  /** The session of the first training series ever, when that is the one being played. */
  async firstSession({ type, serie }: Run): Promise<Session | null> {
    if (type !== 'entrainements') return null;
    const sessions = await this.#sessions.readSessions(this.#student.student);
    return firstSession(sessions, serie.id);
  }

  /** The address of the next series, ready to play; null when it is not for this student. */
  async nextSerie({ type, serie }: Run): Promise<Result<string | null>> {
    if (type === 'crashtest') return success(null);
    const next = await this.#launcher.next(type, serie, this.#student.student);
    if (next.ok) return next;
    return next.error.offline || mayHaveArrived(next.error) ? next : success(null);
  }

  /** The server has lost the session; with it go all sessions of mistakes, which are one there. */
  async forget({ type, session }: Run): Promise<void> {
    const { student } = this.#student;
    await this.#sessions.deleteSession(session.id, student);
    if (type !== 'erreurs') return;
    for (const one of await this.#sessions.readSessions(student)) {
      if (one.isOfMistakes) await this.#sessions.deleteSession(one.id, student);
    }
  }
}

/** After an answer: the address of the next question, or null at the end of the series. */
export function nextQuestion({ type, serie, session }: Run, wasRight: boolean): string | null {
  // A right answer has left the mistakes, a wrong one has gone to their end: the first is next.
  const over = type === 'erreurs' && wasRight && serie.nbQuestions <= 1;
  const questionIndex = over ? null : firstUnanswered(serie, session);
  if (questionIndex === null) return null;
  return linkOf({ type, serie, session, questionIndex, nextIndex: null });
}
