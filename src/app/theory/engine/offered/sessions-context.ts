import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { failure, success, type Result } from '../../../core/result';
import { GUEST_ID, type Student } from '../../../core/student/student';
import { TheoryApi } from '../theory-api';
import { TheoryShelves } from '../theory-shelves';
import { areUnplayed } from './serie';
import type { Session } from './session';
import { furthest, mergedSessions } from './session-rules';

/** The student's sessions, wherever they are kept. */
@TraceMethods('SessionsContext')
@Service()
export class SessionsContext {
  readonly #api = inject(TheoryApi);
  readonly #shelves = inject(TheoryShelves);
  /** When the server was last asked for the whole list. */
  askedAt = 0;

  /** Those that the server sent in a list may lack their answers. */
  async getSessions(student: Student | null): Promise<Result<readonly Session[]>> {
    if (!student?.remoteId) return success([]);
    const load = isGuest(student) ? undefined : () => this.#load(student);
    const found = await this.#shelves.sessions(student).get(load);
    return found.ok ? success(found.value ?? []) : found;
  }

  /** With its answers; null when the list lacks it, or the server does not give it. */
  async getSession(id: string, student: Student | null): Promise<Result<Session | null>> {
    const sessions = await this.getSessions(student);
    if (!sessions.ok) return sessions;
    const mine = sessions.value.find((session) => session.id === id) ?? null;
    if (!student || !mine || mine.isWhole) return success(mine);
    const apart = await this.#shelves.session(student, id);
    if (apart && apart.answers.length >= mine.answersCount) return success(apart);
    return isGuest(student) ? success(mine) : this.fetchSession(id, student);
  }

  /** From the server, whatever is known here. */
  async fetchSession(id: string, student: Student): Promise<Result<Session | null>> {
    const theirs = await this.#api.session(student, id);
    if (!theirs.ok || !theirs.value) return theirs;
    return success(await this.setSession(theirs.value, student));
  }

  /** The one session in which mistakes are corrected; a guest has none. */
  async getErrorSession(student: Student | null): Promise<Result<Session | null>> {
    const sessions = await this.getSessions(student);
    if (!sessions.ok) return sessions;
    const mine = sessions.value.find((session) => session.isOfMistakes) ?? null;
    // The list may be older than the session.
    if (mine || !student || isGuest(student)) return success(mine);
    const theirs = await this.#api.errorSession();
    if (!theirs.ok || !theirs.value) return theirs;
    return success(await this.setSession(theirs.value.with({ type: 'Error' }), student));
  }

  /** Adds it, or replaces the one with its id unless that has more answers. */
  async setSession(session: Session, student: Student): Promise<Session> {
    const sessions = await this.merge([session], student);
    return sessions.find(({ id }) => id === session.id) ?? furthest(undefined, session);
  }

  merge(theirs: readonly Session[], student: Student): Promise<readonly Session[]> {
    const merge = (mine: readonly Session[] | null) => mergedSessions(mine ?? [], theirs);
    return this.#shelves.sessions(student).change(merge);
  }

  /** Null when there is none with that id. */
  async changeSession(
    id: string,
    student: Student,
    change: (session: Session) => Session,
  ): Promise<Session | null> {
    const sessions = await this.#shelves
      .sessions(student)
      .change((all) => (all ?? []).map((one) => (one.id === id ? change(one) : one)));
    return sessions.find((session) => session.id === id) ?? null;
  }

  async removeSession(id: string, student: Student): Promise<void> {
    await this.#shelves
      .sessions(student)
      .change((all) => (all ?? []).filter((session) => session.id !== id));
  }

  async #load(student: Student): Promise<Result<readonly Session[]>> {
    this.askedAt = Date.now();
    const answer = await this.#api.sessions(student);
    if (!answer.ok || answer.value.length) return answer;
    // Who looks at sessions looks at the series too: mostly they are here, or on their way.
    const series = await this.#shelves.seriesList(student).get(() => this.#api.series(student));
    if (!series.ok) return series;
    if (areUnplayed(series.value ?? [])) return answer;
    const fresh = await this.#api.isUnplayed(student);
    if (!fresh.ok) return fresh;
    if (fresh.value) return answer;
    return failure(new ServiceError('E301', 'Theory sessions failed: an empty list'));
  }
}

const isGuest = ({ remoteId }: Student): boolean => remoteId === GUEST_ID;
