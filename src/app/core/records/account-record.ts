import { computed, inject, Injector, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { FailedService } from '../errors/failed-service';
import { ServiceError } from '../errors/service-error';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { HttpService, type QueryParameters } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import { NetworkService } from '../network/network-service';
import { failure, success, type Result } from '../result';
import { StorageService } from '../store/storage-service';
import { GUEST_ID } from '../student/student';
import { handsOff } from '../util/hands-off';
import { isJustAsked, isOld } from '../util/just-asked';
import { until } from '../util/until';
import type { AccountRecordKey } from './account-copies';
import { documentsOf, readAnswer, type ServerDocument } from './documents';

type Reloads = Pick<AccountRecord<unknown>, 'reload' | 'renew' | 'error'>;

/** The account records that somebody reads: they follow the student. */
@Service()
export class AccountRecords {
  readonly #records = new Set<Reloads>();
  readonly #remoteId = signal<string | null>(null);

  /** For what is kept elsewhere, and grows old with them. */
  readonly #renewed = new Subject<void>();
  readonly renewed = this.#renewed.asObservable();
  /** Whose records show; null while nobody's do. */
  readonly remoteId = this.#remoteId.asReadonly();

  add(record: Reloads): void {
    this.#records.add(record);
  }

  /** A change of student hides the former one's records at once and loads the new one's. */
  follow(remoteId: string | null): void {
    if (remoteId === this.#remoteId()) return;
    this.#remoteId.set(remoteId);
    this.reloadAll();
  }

  /** The account may have changed, by a payment for instance. */
  reloadAll(options?: Pick<ReloadOptions, 'quietly'>): void {
    for (const record of this.#records) void record.reload(options);
  }

  reloadFailed(): void {
    for (const record of this.#records) if (record.error()) void record.reload();
  }

  /**
   * Those that are some minutes old, one after the other: what the student waits for has the line to
   * itself. False when there was none.
   */
  async renew(): Promise<boolean> {
    for (const record of this.#records) if (!(await record.renew())) return false;
    this.#renewed.next();
    return true;
  }
}

export interface AccountRecordOptions<T> {
  /** Where it is asked, for this remote id; see `ofAccount`. */
  address: (remoteId: string) => string;
  /** Under which the server's answer is kept, after the student's remote id and a hyphen. */
  key: AccountRecordKey;
  /** From the server's whole answer; it throws when that can't be read. See `documents`, `models`. */
  build: (answer: unknown) => readonly T[];
  /** What is kept in place of the whole answer; `build` reads that too. */
  kept?: (list: readonly T[]) => unknown;
  /** The guest has some too; "once": they are asked once, and then changed on this device. */
  guestToo?: boolean | 'once';
  /** How a failure is reported to the student. */
  report?: { service: FailedService; errorCode: string; criticity?: number };
}

/** An address below the student's account, such as ".../account/12/payments". */
export const ofAccount = (path: string) => (remoteId: string) =>
  `${accountBase()}/account/${segment(remoteId)}/${path}`;

interface ReloadOptions {
  attached?: QueryParameters;
  /** After an act that is done, a failure is no news: the student is not told. */
  quietly?: boolean;
  /** What the device has kept is no answer: without a network it fails. */
  fresh?: boolean;
  /** What is known will do until the answer comes, and stays when none does. */
  renews?: boolean;
}

interface State<T> {
  remoteId: string;
  /** Null while it is not known. */
  list: readonly T[] | null;
  ended: boolean;
  loading: boolean;
  error: ServiceError | null;
}

const NONE: readonly never[] = [];

/**
 * One kind of record that belongs to the account: payments, gifts, lessons… A service makes its own.
 * It is asked when somebody first reads it, and from then on for each new student and at each run of
 * start-up.
 *
 *     readonly giftsRecord = new AccountRecord({
 *       address: ofAccount('gifts'),
 *       key: 'gifts',
 *       build: models(Gift),
 *     });
 */
export class AccountRecord<T> {
  readonly #records = inject(AccountRecords);
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #network = inject(NetworkService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #injector = inject(Injector);
  readonly #options: AccountRecordOptions<T>;
  readonly #state = signal<State<T> | null>(null);
  readonly #own = computed(() => {
    // Who reads may be drawing: nothing changes under it.
    if (!this.#newest) queueMicrotask(() => void (this.#newest || this.reload()));
    const state = this.#state();
    return state?.remoteId === this.#records.remoteId() ? state : null;
  });
  #newest = 0;
  #askedAt = 0;
  #writes: Promise<unknown> = Promise.resolve();

  /** Of the present student; never anybody else's. Empty means "none" only when it is `known`. */
  readonly list = computed<readonly T[]>(() => this.#own()?.list ?? NONE);
  /** The list is the server's, of now or as the device has kept it. */
  readonly known = computed(() => Boolean(this.#own()?.list));
  /** The first load for this student has ended, well or not. */
  readonly loadEnded = computed(() => this.#own()?.ended ?? false);
  /** Why the last load failed: the list is the one last known, if any, and may lack something. */
  readonly error = computed(() => this.#own()?.error ?? null);

  constructor(options: AccountRecordOptions<T>) {
    this.#options = options;
  }

  /** The list, once no load is under way; a failure only when it is not known at all. */
  async whenLoaded(): Promise<Result<readonly T[]>> {
    await until(() => this.#own()?.loading === false, this.#injector);
    const error = this.known() ? null : this.error();
    return error ? failure(error) : success(this.list());
  }

  /** For a page that asks at each visit: the very first load, if it has only just begun, will do. */
  refresh(): Promise<Result<readonly T[]>> {
    const isNew = this.#newest === 1 && isJustAsked(this.#askedAt) && !this.error();
    return isNew ? this.whenLoaded() : this.reload();
  }

  /**
   * Asks the server again, for the present student. The stored copy shows until the first answer
   * comes, and stays when none does. Only the newest request changes the list.
   */
  async reload(options: ReloadOptions = {}): Promise<Result<readonly T[]>> {
    const { attached, quietly, renews } = options;
    const request = ++this.#newest;
    this.#askedAt = Date.now();
    this.#records.add(this);
    const remoteId = this.#records.remoteId();
    if (remoteId === null) {
      this.#state.set(null);
      return failure(new ServiceError('E101', `${this.#name} has no student`));
    }
    const show = (change: Partial<State<T>>): boolean => {
      if (request !== this.#newest) return false;
      const nothing = { remoteId, list: null, ended: false, loading: true, error: null };
      this.#state.update((now) => ({ ...(now?.remoteId === remoteId ? now : nothing), ...change }));
      return true;
    };
    const end = (list: Result<readonly T[]>): boolean =>
      show({
        ended: true,
        loading: false,
        ...(list.ok ? { list: list.value, error: null } : !renews && { error: list.error }),
      });

    if (!renews) show({ loading: true });
    const atHand = await this.#inTurn(async () => {
      const stored = await this.#stored(remoteId);
      const atHand = await this.#withoutAsking(remoteId, stored, options.fresh);
      if (!this.known() && !atHand?.ok) show({ list: stored });
      if (atHand) end(atHand);
      return atHand;
    });
    if (atHand) {
      if (this.#network.isOffline()) this.#askedAt = 0;
      return atHand;
    }

    const { address, kept } = this.#options;
    const asked = { attached, quietly, insist: true, name: this.#name };
    const answer = await this.#http.get(address(remoteId), asked);
    const list = this.#read(answer);
    // It counts as asked only once it is answered.
    if (request === this.#newest && !list.ok && list.error.isUnanswered) this.#askedAt = 0;
    if (renews) await handsOff();
    await this.#inTurn(async () => {
      if (!end(list)) return;
      if (!list.ok) return quietly ? undefined : this.#report(list.error);
      const whole = (answer.ok && answer.value) || { data: null };
      await this.#storage.set(this.#key(remoteId), kept ? kept(list.value) : whole);
    });
    return list;
  }

  /**
   * For who looks at it again after some minutes: nobody waits for it, or hears of a failure. False when
   * there was no line.
   */
  async renew(): Promise<boolean> {
    if (!isOld(this.#askedAt)) return true;
    const list = await this.reload({ quietly: true, renews: true });
    return list.ok || !list.error.isUnanswered;
  }

  /** Whether the server holds such a one now, for `settle` and `CostlyAct`. */
  async isHeld(isIt: (one: T) => boolean): Promise<Result<boolean>> {
    const list = await this.reload({ fresh: true, quietly: true });
    return list.ok ? success(list.value.some(isIt)) : list;
  }

  /** What is known no longer holds: should the next load fail, there is no copy to show. */
  forget(): Promise<void> {
    const remoteId = this.#records.remoteId();
    return this.#inTurn(async () => {
      this.#state.update((now) => (now?.remoteId === remoteId ? { ...now, list: null } : now));
      if (remoteId) await this.#storage.remove(this.#key(remoteId));
    });
  }

  /**
   * A change that only this device knows of, or that the server has just agreed to: it shows, and is
   * kept until the next answer. Without a copy nothing changes.
   */
  changeDocuments(
    change: (documents: readonly ServerDocument[]) => readonly ServerDocument[],
  ): Promise<void> {
    const remoteId = this.#records.remoteId();
    return this.#inTurn(async () => {
      const before = remoteId && (await this.#storage.get(this.#key(remoteId)));
      if (!remoteId || !before) return;
      const documents = documentsOf(before);
      const answer = { data: change(documents) };
      const list = this.#read(success(answer));
      if (!list.ok || answer.data === documents) return;
      this.#state.update((now) =>
        now?.remoteId === remoteId && now.list ? { ...now, list: list.value } : now,
      );
      await this.#storage.set(this.#key(remoteId), answer);
    });
  }

  get #name(): string {
    return `${this.#options.key} Service`;
  }
  #key(remoteId: string): string {
    return `${remoteId}-${this.#options.key}`;
  }

  /** What is kept changes one after the other: nothing is written over an old copy. */
  #inTurn<R>(work: () => Promise<R>): Promise<R> {
    const turn = this.#writes.then(work, work);
    this.#writes = turn;
    return turn;
  }

  /** The outcome where the server is not asked. A support snapshot that is replayed stands in the store. */
  async #withoutAsking(
    remoteId: string,
    stored: readonly T[] | null,
    fresh = false,
  ): Promise<Result<readonly T[]> | null> {
    const { guestToo } = this.#options;
    const own = guestToo === 'once' && stored?.length;
    const nobody = !remoteId || (remoteId === GUEST_ID && (!guestToo || own));
    if (nobody || (await this.#storage.get('transformed'))) return success(stored ?? NONE);
    if (!this.#network.isOffline()) return null;
    return stored && !fresh ? success(stored) : failure(ServiceError.offline(this.#name));
  }

  async #stored(remoteId: string): Promise<readonly T[] | null> {
    const answer = remoteId && (await this.#storage.get(this.#key(remoteId)));
    const list = answer && typeof answer === 'object' ? this.#read(success(answer)) : null;
    return list?.ok ? list.value : null;
  }

  #read(answer: Result<unknown>): Result<readonly T[]> {
    return readAnswer(answer, this.#options.build, this.#name);
  }

  #report(data: ServiceError): void {
    const { report } = this.#options;
    if (!report) return;
    const isKept = this.known();
    const again = async () => (await this.reload({ quietly: true })).ok;
    this.#errors.addError({ criticity: 1, platform: 'both', data, isKept, again, ...report });
  }
}
