import type { StorageService } from '../../core/store/storage-service';
import { isRecord } from '../../core/util/json';
import { some, type Place } from './kept';
import { Session } from './offered/session';
import { unsentAnswers } from './offered/session-rules';

/** Earlier versions left hundreds in the list: the student's next tap waits for those that leave it. */
const MOVED_AT_ONCE = 50;

/**
 * A student's sessions on the device: a list of all, and beside it each one with its answers. An
 * answer writes its session alone; the list follows when one begins or ends.
 */
export class StoredSessions implements Place<readonly Session[]> {
  /** They lie beside the list as they are. */
  readonly #apart = new WeakSet<Session>();

  constructor(
    private readonly storage: StorageService,
    private readonly remoteId: string,
  ) {}

  async read(): Promise<readonly Session[] | null | undefined> {
    const stored = await this.storage.get(`${this.remoteId}-Sessions`);
    if (stored === null) return undefined;
    const list = some(stored, Session.fromStore);
    return list && Promise.all(list.map((one) => this.#further(one)));
  }

  async write(next: readonly Session[], before: readonly Session[] | null): Promise<void> {
    const known = new Map(before?.map((one) => [one.id, one]));
    const changed = next.filter((one) => known.get(one.id) !== one);
    // One that has lost answers, as by a reset on another device, would be taken for the older one.
    const isAnswer = ({ id, state, isWhole, answersCount }: Session) =>
      state === 'pending' && isWhole && answersCount >= (known.get(id)?.answersCount ?? Infinity);
    if (next.length === before?.length && changed.every(isAnswer)) {
      await Promise.all(changed.map((one) => this.#setApart(one)));
      return;
    }
    // The list leaves out only what is safe beside it.
    const listed = next.filter((one) => one.isWhole && !this.#apart.has(one));
    const later = new Set(listed.filter(isOver).slice(MOVED_AT_ONCE));
    await Promise.all(listed.map((one) => later.has(one) || this.#setApart(one)));
    await this.storage.set(
      `${this.remoteId}-Sessions`,
      next.map((one) => (this.#apart.has(one) && isOver(one) ? bare(one) : one).toStore()),
    );
    for (const { id } of next) known.delete(id);
    await Promise.all([...known.keys()].map((id) => this.storage.remove(this.#key(id))));
  }

  /** With its answers; null where they do not lie beside the list. */
  async session(id: string): Promise<Session | null> {
    const stored = await this.storage.get(this.#key(id));
    return isRecord(stored) ? Session.fromStore(stored) : null;
  }

  /** Answers given since the list was written. */
  async #further(listed: Session): Promise<Session> {
    const apart = listed.state === 'pending' ? await this.session(listed.id) : null;
    return apart && apart.answersCount >= listed.answersCount ? apart : listed;
  }

  async #setApart(session: Session): Promise<void> {
    const { id, isOfMistakes } = session;
    const stored = (isOfMistakes ? bare(session) : session).toStore();
    if (await this.storage.set(this.#key(id), stored)) this.#apart.add(session);
  }

  #key(id: string): string {
    return `${this.remoteId}-Session-${id}`;
  }
}

/** Nothing will be added to it. Answers that the server lacks stay at hand for the next sync. */
const isOver = (session: Session): boolean =>
  session.state !== 'pending' && (session.fakeId !== null || !unsentAnswers(session).length);

const bare = (session: Session): Session => session.with({ answers: [] });
