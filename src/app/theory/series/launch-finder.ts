/*
 * Works out what a launch page can offer for an address: a full launch, or a word for why there is
 * none. find() sends mistakes one way and the other types another, and both ways read what they
 * need in parallel. For a serie, the session to go on with is chosen from the list and then read
 * again by its id, since its state in the list may be out of date. Before it answers, find() also
 * asks for the question where the player will start.
 */
import { inject, Service } from '@angular/core';
import { success, type Result } from '../../core/result';
import type { Student } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { QuestionsService } from '../engine/offered/questions-service';
import { SeriesContext } from '../engine/offered/series-context';
import type { Session } from '../engine/offered/session';
import { firstUnanswered } from '../engine/offered/session-rules';
import { SessionsService } from '../engine/offered/sessions-service';
import { isPlainId } from '../engine/offered/theory-modes';
import { pastResults, sessionToResume, type Launch, type PlayedType } from './launch';

export interface LaunchAddress {
  type: PlayedType;
  /** Null on a page without a serie of its own. */
  serieId: string | null;
  sessionId: string | null;
}

/** "reserved": for others than this student; "nothing": there are no mistakes to correct. */
export type Found = Launch | 'reserved' | 'nothing' | 'unavailable';

/** Finds out what a launch page has to announce. */
@Service()
export class LaunchFinder {
  readonly #students = inject(CurrentStudent);
  readonly #series = inject(SeriesContext);
  readonly #sessions = inject(SessionsService);
  readonly #questions = inject(QuestionsService);

  /** `sessions`: all of the student's, on their way. */
  async find(
    { type, serieId, sessionId }: LaunchAddress,
    sessions: Promise<readonly Session[]>,
  ): Promise<Found> {
    const { student } = this.#students;
    const found =
      type === 'erreurs'
        ? await this.#mistakes(student)
        : await this.#serie(type, serieId, sessionId, sessions, student);
    if (typeof found === 'object') {
      // Nobody waits for this question; the request just gives it a head start. An index without a
      // question yields undefined and is skipped.
      const question = found.serie.questions[found.questionIndex];
      if (question) void this.#questions.getQuestion(question);
    }
    return found;
  }

  /** The id of the first discovery serie. */
  async discovery(): Promise<string | null> {
    const series = await this.#series.getSeriesList(this.#students.student);
    // Positions are compared as numbers, so "0" and 0 both match. With several matches the last in
    // the list wins, and a list that could not be read counts as empty, which gives null.
    const first = (series.ok ? series.value : []).findLast(
      ({ type, position }) => type === 'Discovery' && Number(position) === 0,
    );
    return first?.id ?? null;
  }

  async #serie(
    type: PlayedType,
    serieId: string | null,
    sessionId: string | null,
    asked: Promise<readonly Session[]>,
    student: Student | null,
  ): Promise<Found> {
    // Has to precede the check of the id, which would not tell a guest apart and has 'unavailable'
    // as its one answer.
    if (!serieId && this.#students.isGuest()) return 'reserved';
    if (!isPlainId(serieId)) return 'unavailable';
    const [sessions, serie, series, named] = await Promise.all([
      asked,
      this.#series.getSerie(serieId, student, true),
      this.#series.getSeriesList(student),
      this.#session(sessionId, student),
    ]);
    if (!serie.ok || serie.value.type === 'Error') return 'unavailable';
    // The session from the address counts if it was read and does not give way. Otherwise null is
    // passed on, and sessionToResume() falls back on the unfinished session answered last.
    const own = named.ok && !this.#sessions.givesWay(named.value, student) ? named.value : null;
    const begun = sessionToResume(type, serie.value, sessions, own);
    // If the second reading fails or finds nothing, the entry from the list stands.
    const whole = begun && (await this.#session(begun.id, student));
    const newest = (whole?.ok && whole.value) || begun;
    // Finished on another device meanwhile.
    const session = newest?.state === 'pending' ? newest : null;
    // Without a session, or with no unanswered question found, the player starts at 0. A list of
    // series that failed to load costs a thematic serie its past results; the other types do not
    // need the list for theirs.
    return {
      type,
      serie: serie.value,
      session,
      questionIndex: session ? (firstUnanswered(serie.value, session) ?? 0) : 0,
      results: pastResults(type, serie.value, sessions, series.ok ? series.value : []),
    };
  }

  async #mistakes(student: Student | null): Promise<Found> {
    if (this.#students.isGuest()) return 'reserved';
    const [serie, session] = await Promise.all([
      this.#series.getErrorSerie(student, true),
      this.#sessions.sessionsContext.getErrorSession(student),
    ]);
    if (!serie.ok) return 'unavailable';
    // Checked before the session, so a student without mistakes reads 'nothing' even when the
    // session could not be loaded.
    if (!serie.value?.nbQuestions) return 'nothing';
    // The server has none for those who have bought nothing.
    if (session.ok && !session.value && this.#students.lifeCycle.isUserRegistered)
      return 'reserved';
    if (!session.ok || !session.value) return 'unavailable';
    return {
      type: 'erreurs',
      serie: serie.value,
      session: session.value,
      questionIndex: 0,
      results: null,
    };
  }

  async #session(id: string | null, student: Student | null): Promise<Result<Session | null>> {
    // An address without a usable session id is no error: it succeeds with null, and the page
    // opens all the same.
    return isPlainId(id) ? this.#sessions.sessionsContext.getSession(id, student) : success(null);
  }
}
