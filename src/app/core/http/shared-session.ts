import { inject, Service } from '@angular/core';
import { PAGE_COOKIES } from '../../platform/cookies/page-cookies';
import { TABS } from '../../platform/tabs/tabs';
import { wipe } from '../debug/put-aside';
import { locked, StorageService } from '../store/storage-service';
import { GUEST_ID, SHORT_GUEST } from '../student/student';
import { fieldsOf } from '../util/json';

export const JWT_TOKEN = 'jwtToken';
const STUDENT = 'Student';
export const SESSION = { token: JWT_TOKEN, student: STUDENT };
/** No change of password takes longer. */
const RENEWAL = 45_000;

type Token = string | null;

/**
 * The session that is open on this device, in a store that all tabs of a browser share: another one
 * may have begun, renewed or ended it. A tab works for the student whom it shows, or starts anew.
 */
@Service()
export class SharedSession {
  readonly #storage = inject(StorageService);
  readonly #tabs = inject(TABS);
  readonly #cookies = inject(PAGE_COOKIES);
  /** Whom this tab shows; null while nobody is known. */
  #remoteId: string | null = null;
  /** Theirs, once the store was looked at. */
  #token: Token | undefined;
  #isOver = false;
  #looking: Promise<void> | null = null;

  /** From the last sign-in of this tab: it becomes the session's once the student's profile is here. */
  offered: Token = null;
  isLeaving = false;

  constructor() {
    this.#tabs.looks.subscribe(() => void this.#look());
  }

  /** This tab works for somebody else from now on. */
  show(remoteId: string | null, token?: Token): void {
    // An older store may hold a number.
    const id = remoteId === null ? null : String(remoteId);
    if (id === this.#remoteId && token === undefined) return;
    this.#remoteId = id;
    this.#token = token;
  }

  get remoteId(): string | null {
    return this.#remoteId;
  }

  /** This tab shows them no longer: what was asked for them is nobody's. A guest's is everybody's. */
  hasLeft(remoteId: string | null): boolean {
    const isSomebody = remoteId !== null && remoteId !== GUEST_ID;
    return isSomebody && (this.#isOver || remoteId !== this.#remoteId);
  }

  /** For a request of this tab. Undefined when its student has left: then it must not go out. */
  async token(): Promise<Token | undefined> {
    const asking = this.#remoteId;
    const token = await this.stored();
    if (asking === null) return token;
    if (token !== this.#token) await this.#look();
    return this.#isOver || this.hasLeft(asking) ? undefined : this.#token;
  }

  stored(): Promise<Token> {
    return this.#storage.get<string>(JWT_TOKEN);
  }

  /** Somebody signs in: `student` as the store keeps it. To be done `alone`. */
  async begin(student: Record<string, unknown>, token: Token): Promise<void> {
    const remoteId = String(student['_remoteId']);
    if (![GUEST_ID, remoteId].includes(await this.#holder())) void this.#cookies.clear();
    // A support's copy of somebody's store goes as a whole.
    if (await this.#storage.get('transformed')) await wipe(this.#storage);
    // Cut off half-way, it leaves nobody with another one's token.
    if (token) await this.#storage.remove(JWT_TOKEN);
    await this.#replaceStudent(student);
    if (token) await this.#storage.set(JWT_TOKEN, token);
    this.show(remoteId, token ?? (await this.stored()));
    this.#tabs.tellOthers();
  }

  /** A new password ends the old token before the new one is here: who is refused meanwhile waits. */
  renewing<T>(work: () => Promise<T>): Promise<T> {
    return locked(work, 'renewal', RENEWAL);
  }

  /** The same student has a new token. */
  renew(before: Token, token: string): Promise<void> {
    return this.#storage.alone(async () => {
      if ((await this.stored()) !== before) return;
      await this.#storage.set(JWT_TOKEN, token);
      this.#token = token;
    });
  }

  /** The student signs out or deletes the account, until this answer is here. */
  leaving<T>(answer: Promise<T>): Promise<T> {
    this.isLeaving = true;
    return answer.finally(() => (this.isLeaving = false));
  }

  /** Nobody is signed in on this device any more. False when `token` no longer was the session's. */
  end(token: Token = this.#token ?? null, isExpired = false): Promise<boolean> {
    return this.#storage.alone(async () => {
      if ((await this.stored()) !== token) return false;
      await this.#storage.remove(JWT_TOKEN);
      await this.#replaceStudent(SHORT_GUEST);
      this.show(null, null);
      void this.#cookies.clear();
      this.#tabs.tellOthers(isExpired);
      return true;
    });
  }

  async #replaceStudent(student: Record<string, unknown>): Promise<void> {
    if (await this.#storage.set(STUDENT, student)) return;
    // On a full device the one before must not come back at the next start.
    await this.#storage.remove(STUDENT);
    await this.#storage.set(STUDENT, student);
  }

  /** Those who ask at the same time look once. */
  #look(): Promise<void> {
    this.#looking ??= this.#storage
      .alone(() => this.#compare())
      .finally(() => (this.#looking = null));
    return this.#looking;
  }

  async #compare(): Promise<void> {
    const token = await this.stored();
    if (token === this.#token || this.#isOver) return;
    if (this.#remoteId === null || this.#remoteId === (token ? await this.#holder() : GUEST_ID)) {
      this.#token = token;
      return;
    }
    this.#isOver = true;
    // A guest's page is open to everybody.
    this.#tabs.startAnew(this.#remoteId === GUEST_ID);
  }

  async #holder(): Promise<string> {
    const student = fieldsOf(await this.#storage.get(STUDENT));
    return String(student['_remoteId'] ?? GUEST_ID);
  }
}
