import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { failure, success, type Result } from '../../../core/result';
import { GUEST_ID, type Student } from '../../../core/student/student';
import { QuestionsService } from './questions-service';
import { isOpenTo, nextSerie, type Serie } from './serie';
import { SeriesContext } from './series-context';
import type { Session } from './session';
import { firstUnanswered } from './session-rules';
import { SessionsContext } from './sessions-context';
import { SessionsService } from './sessions-service';
import { SessionsSync } from './sessions-sync';
import { isPlainId, theoryModes, type RouteType } from './theory-modes';

/** A session that can be played, with its serie's questions. */
export interface Run {
  type: RouteType;
  serie: Serie;
  session: Session;
  /** Of the first question without an answer; null when all have one. */
  questionIndex: number | null;
  /** Of the one after it, to fetch its media ahead. */
  nextIndex: number | null;
}

/** Gets a serie ready to be played, from a tap or from an address that somebody typed or kept. */
@TraceMethods('SerieLauncher')
@Service()
export class SerieLauncher {
  readonly #sessions = inject(SessionsService);
  readonly #sessionsContext = inject(SessionsContext);
  readonly #sync = inject(SessionsSync);
  readonly #series = inject(SeriesContext);
  readonly #questions = inject(QuestionsService);

  /**
   * The run of the session that is named, when it is the student's; else the unfinished one of the
   * serie, or a new one. E202: the serie is for registered students only.
   */
  async prepare(
    type: Exclude<RouteType, 'crashtest'>,
    serieId: string,
    student: Student | null,
    sessionId?: string | null,
  ): Promise<Result<Run>> {
    if (!student || !isPlainId(serieId)) return unknown(serieId);
    const [serie, named] = await Promise.all([
      this.#series.getSerie(serieId, student, true),
      sessionId && isPlainId(sessionId)
        ? this.#sessionsContext.getSession(sessionId, student)
        : this.#sync.catchUp(student).then(() => success(null)),
    ]);
    if (!serie.ok) return serie;
    if ((type === 'erreurs') !== (serie.value.type === 'Error')) return unknown(serieId);
    if (!isOpenTo(serie.value, student.remoteId === GUEST_ID)) {
      return failure(new ServiceError('E202', 'This serie needs an account'));
    }
    // Without an answer from the server nobody knows whether the named session is the student's.
    if (!named.ok) return named;
    const { sessionMode } = theoryModes[type];
    const isOwn =
      named.value?.serieId === serieId &&
      named.value.mode === sessionMode &&
      !this.#sessions.givesWay(named.value, student);
    const session = isOwn ? named : await this.#open(type, serie.value, student);
    if (!session.ok) return session;
    if (!session.value) return unknown(serieId);
    const run = runOf(type, serie.value, session.value);
    for (const index of [run.questionIndex, run.nextIndex]) {
      const id = index === null ? null : run.serie.questions[index];
      if (id) void this.#questions.getQuestion(id);
    }
    return success(run);
  }

  /** The address of the serie after this one, ready to play; or of its launch page. */
  async next(
    type: Exclude<RouteType, 'crashtest'>,
    serie: Serie,
    student: Student | null,
    atLaunch = false,
  ): Promise<Result<string>> {
    const list = await this.#series.getSeriesList(student);
    if (!list.ok) return list;
    const next = nextSerie(list.value, serie);
    if (!next) return unknown(`after ${serie.id}`);
    if (atLaunch) return success(`series/${type}/${next.id}/buffer`);
    const run = await this.prepare(type, next.id, student);
    return run.ok ? success(linkOf(run.value)) : run;
  }

  #open(type: RouteType, serie: Serie, student: Student): Promise<Result<Session | null>> {
    if (type === 'erreurs') return this.#sessionsContext.getErrorSession(student);
    return this.#sessions.openSessionBySerie(serie, student, { mode: theoryModes[type].asked });
  }
}

function runOf(type: RouteType, serie: Serie, session: Session): Run {
  const questionIndex = firstUnanswered(serie, session);
  const nextIndex =
    questionIndex === null ? null : firstUnanswered(serie, session, questionIndex + 1);
  return { type, serie, session, questionIndex, nextIndex };
}

/** The address of the question that comes next, or of the results. */
export function linkOf({ type, serie, session, questionIndex }: Run): string {
  return questionIndex === null
    ? `series/${type}/${serie.id}/results/${session.id}`
    : `series/${type}/${serie.id}/${questionIndex}/${session.id}`;
}

function unknown(serieId: string): Result<never> {
  return failure(new ServiceError('E101', `There is no serie "${serieId}" to play`));
}
