import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { success, type Result } from '../../../core/result';
import { GUEST_ID, type Student } from '../../../core/student/student';
import { Device } from '../../../platform/device/device';
import { TheoryApi } from '../theory-api';
import { TheoryShelves } from '../theory-shelves';
import type { Session } from './session';
import { furthest, mergedSessions, syncedSessions } from './session-rules';

/** The student's sessions, wherever they are kept. */
@TraceMethods('SessionsContext')
@Service()
export class SessionsContext {
  readonly #api = inject(TheoryApi);
  readonly #shelves = inject(TheoryShelves);
  readonly #isPhone = inject(Device).isPhone;

  /** Those that the server sent in a list may lack their answers. */
  async getSessions(student: Student | null): Promise<Result<readonly Session[]>> {
    if (!student?.remoteId) return success([]);
    const load = isGuest(student) ? undefined : () => this.#api.sessions(student);
    const found = await this.#shelves.sessions(student).get(load);
    return found.ok ? success(found.value ?? []) : found;
  }

  /** With its answers; null when the list lacks it, or the server does not give it. */
  async getSession(id: string, student: Student | null): Promise<Result<Session | null>> {
    const sessions = await this.getSessions(student);
    if (!sessions.ok) return sessions;
    const mine = sessions.value.find((session) => session.id === id) ?? null;
    if (!student || isGuest(student) || !mine || mine.isWhole) return success(mine);
    const theirs = await this.#api.session(student, id);
    if (!theirs.ok || !theirs.value) return theirs;
    return success(await this.setSession(theirs.value, student));
  }

  /** The one session in which mistakes are corrected; a guest has none. */
  async getErrorSession(student: Student | null): Promise<Result<Session | null>> {
    const sessions = await this.getSessions(student);
    if (!sessions.ok) return sessions;
    const mine = sessions.value.find((session) => session.isOfMistakes) ?? null;
    // A browser's list is of this run; a phone's may be older than the session.
    if (mine || !student || isGuest(student) || !this.#isPhone) return success(mine);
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

  /** Takes the server's list. Only when all of it has come, what it lacks goes. */
  async syncSessions(student: Student): Promise<Result<readonly Session[]>> {
    const shelf = this.#shelves.sessions(student);
    const held = await shelf.get();
    const asked = new Set(held.ok ? held.value?.map(({ id }) => id) : []);
    const answer = await this.#api.allSessions(student);
    if (!answer.ok) return answer;
    const { sessions, isWhole } = answer.value;
    if (!isWhole) return success(await this.merge(sessions, student));
    return success(await shelf.change((mine) => syncedSessions(mine ?? [], sessions, asked)));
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
}

const isGuest = ({ remoteId }: Student): boolean => remoteId === GUEST_ID;
