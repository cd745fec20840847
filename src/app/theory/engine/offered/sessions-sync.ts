import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { success, type Result } from '../../../core/result';
import type { Student } from '../../../core/student/student';
import { MINUTE } from '../../../core/util/durations';
import { atMost } from '../../../core/util/waits';
import { TheoryApi } from '../theory-api';
import { TheoryShelves } from '../theory-shelves';
import type { Session } from './session';
import { countsOf, mergedSessions, unsentAnswers } from './session-rules';
import { SessionsContext } from './sessions-context';

/** How long a student waits for what other devices have played. */
const PATIENCE = 1000;

/** Brings the sessions that are held here up to date with what other devices have played. */
@TraceMethods('SessionsSync')
@Service()
export class SessionsSync {
  readonly #api = inject(TheoryApi);
  readonly #shelves = inject(TheoryShelves);
  readonly #sessions = inject(SessionsContext);
  readonly #synced = new Subject<void>();
  #waiting: Promise<unknown> = Promise.resolve();

  /** The server's list has come, be it after all who waited for it. */
  readonly synced$ = this.#synced.asObservable();

  /**
   * A tab stays open while other devices go on. What they have played since is not waited for long:
   * whoever comes later waits only for what is left of that time.
   */
  async catchUp(student: Student | null): Promise<void> {
    if (!student?.remoteId || !(await this.#sessions.getSessions(student)).ok) return;
    if (await this.#shelves.sessions(student).lasting) return;
    const isOld = Date.now() - this.#sessions.askedAt >= MINUTE;
    if (isOld) this.#waiting = atMost(PATIENCE, this.syncSessions(student));
    await this.#waiting;
  }

  /**
   * Takes the server's list. Only when all of it has come, what it lacks goes. Gives the sessions
   * whose answers are still to be fetched.
   */
  async syncSessions(student: Student): Promise<Result<readonly string[]>> {
    this.#sessions.askedAt = Date.now();
    const shelf = this.#shelves.sessions(student);
    const held = await shelf.get();
    const asked = new Set(held.ok ? held.value?.map(({ id }) => id) : []);
    const answer = await this.#api.allSessions(student);
    if (!answer.ok) return answer;
    const { sessions, isWhole } = answer.value;
    const isPlain = !asked.size || sessions.some(({ isOfMistakes }) => !isOfMistakes);
    const isAll = isWhole && (isPlain || (await this.#isReset(student)));
    const merged = await shelf.change((mine) =>
      isAll ? syncedSessions(mine ?? [], sessions, asked) : mergedSessions(mine ?? [], sessions),
    );
    this.#synced.next();
    const theirs = new Map(sessions.map((session) => [session.id, session]));
    const behind = merged.filter((mine) => lacksAnswers(mine, theirs.get(mine.id)));
    return success(behind.map(({ id }) => id));
  }

  async #isReset(student: Student): Promise<boolean> {
    const unplayed = await this.#api.isUnplayed(student);
    return unplayed.ok && unplayed.value;
  }
}

/** Going on with a session takes all its answers: whether the server has some that are not here. */
export function lacksAnswers(mine: Session, theirs: Session | undefined): boolean {
  const unsent = unsentAnswers(mine).length;
  if (!unsent) return mine.state === 'pending' && !mine.isWhole;
  return theirs !== undefined && theirs.answersCount > mine.answersCount - unsent;
}

/**
 * The list once the server has told all of its sessions. Of those that it was asked about, what it no
 * longer has is gone, except for what only this device knows.
 */
function syncedSessions(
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
  const answers = unsentAnswers(session);
  if (!answers.length) return null;
  return session.with({
    fakeId: 'offline',
    state: answers.length === session.answersCount ? session.state : 'pending',
    answers,
    ...countsOf(answers),
  });
}
