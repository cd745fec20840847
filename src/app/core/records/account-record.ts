import { computed, inject, Injector, Service, signal } from '@angular/core';
import type { FailedService } from '../errors/failed-service';
import type { ServiceError } from '../errors/service-error';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { HttpService, type RequestOptions } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import { NetworkService } from '../network/network-service';
import { success, type Result } from '../result';
import { StorageService } from '../store/storage-service';
import { GUEST_ID } from '../student/student';
import { until } from '../util/until';
import { readAnswer } from './documents';

interface Loads {
  load(remoteId: string): Promise<unknown>;
}

/** All account records: they follow the student. */
@Service()
export class AccountRecords {
  readonly #records = new Set<Loads>();
  readonly #remoteId = signal<string | null>(null);

  /** Whose records show; null while nobody's do. */
  readonly remoteId = this.#remoteId.asReadonly();

  /** A record that comes late loads at once. */
  add(record: Loads): void {
    this.#records.add(record);
    const remoteId = this.#remoteId();
    if (remoteId !== null) void record.load(remoteId);
  }

  /** A change of student hides the former one's records at once and loads the new one's. */
  follow(remoteId: string | null): void {
    if (remoteId === this.#remoteId()) return;
    this.#remoteId.set(remoteId);
    this.loadAll();
  }

  loadAll(): void {
    const remoteId = this.#remoteId();
    if (remoteId === null) return;
    for (const record of this.#records) void record.load(remoteId);
  }
}

export interface AccountRecordOptions<T> {
  /** Where it is asked, for this remote id; see `ofAccount`. */
  address: (remoteId: string) => string;
  /** Under which the server's answer is kept, after the student's remote id and a hyphen. */
  key: string;
  /** From the server's whole answer; it throws when that can't be read. See `documents`. */
  build: (answer: unknown) => readonly T[];
  /** The guest has some too; "once": they are asked once, and then changed on this device. */
  guestToo?: boolean | 'once';
  /** How a failure is reported to the student. */
  report?: { service: FailedService; errorCode: string; criticity?: number };
}

/** An address below the student's account, such as ".../account/12/payments". */
export const ofAccount = (path: string) => (remoteId: string) =>
  `${accountBase()}/account/${segment(remoteId)}/${path}`;

interface State<T> {
  remoteId: string;
  list: readonly T[];
  ended: boolean;
  error: ServiceError | null;
}

/**
 * One kind of record that belongs to the account: payments, gifts, lessons… A service makes its own,
 * and it loads by itself for each new student:
 *
 *     readonly giftsRecord = new AccountRecord({
 *       address: ofAccount('gifts'),
 *       key: 'gifts',
 *       build: documents(buildGift),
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
    const state = this.#state();
    return state?.remoteId === this.#records.remoteId() ? state : null;
  });
  #newest = 0;
  #writes: Promise<unknown> = Promise.resolve();

  /** Of the present student; never anybody else's. */
  readonly list = computed<readonly T[]>(() => this.#own()?.list ?? []);
  /** The first load for this student has ended: an empty list no longer means "not there yet". */
  readonly loadEnded = computed(() => this.#own()?.ended ?? false);
  /** Why the last load failed: the list is the one last known, and may lack something. */
  readonly error = computed(() => this.#own()?.error ?? null);

  constructor(options: AccountRecordOptions<T>) {
    this.#options = options;
    this.#records.add(this);
  }

  /** For those who can't go on before `loadEnded`. */
  whenLoaded(): Promise<void> {
    return until(this.loadEnded, this.#injector);
  }

  /**
   * Asks the server again. The stored copy shows until the first answer comes, and stays when none
   * does. Only the newest request for the present student changes the list.
   */
  async load(
    remoteId: string,
    attached?: RequestOptions['attached'],
  ): Promise<Result<readonly T[]>> {
    const request = ++this.#newest;
    const counts = () => request === this.#newest && remoteId === this.#records.remoteId();
    const { stored, asks } = await this.#inTurn(async () => {
      const stored = await this.#stored(remoteId);
      const asks = await this.#asks(remoteId, stored);
      if (counts() && !(asks && this.loadEnded())) {
        this.#state.set({ remoteId, list: stored, ended: !asks, error: null });
      }
      return { stored, asks };
    });
    if (!asks) return success(stored);

    const { address, key } = this.#options;
    const answer = await this.#http.get(address(remoteId), {
      attached,
      insist: true,
      name: `${key} Service`,
    });
    const list = this.#read(answer);
    if (!counts()) return list;
    if (answer.ok && list.ok) {
      await this.#inTurn(async () => {
        if (counts()) this.#state.set({ remoteId, list: list.value, ended: true, error: null });
        if (counts()) await this.#storage.set(`${remoteId}-${key}`, answer.value);
      });
    } else if (!list.ok) {
      this.#state.update((state) => state && { ...state, ended: true, error: list.error });
      this.#report(list.error);
    }
    return list;
  }

  /** Changes the answer that this device keeps for an account, if it keeps one, and what shows of it. */
  change(remoteId: string, change: (answer: unknown) => unknown): Promise<void> {
    const key = `${remoteId}-${this.#options.key}`;
    return this.#inTurn(async () => {
      const before = await this.#storage.get(key);
      const answer = before && change(before);
      const list = this.#read(success(answer));
      if (!list.ok || answer === before) return;
      this.#state.update((state) =>
        state?.remoteId === remoteId ? { ...state, list: list.value } : state,
      );
      await this.#storage.set(key, answer);
    });
  }

  /** What is kept changes one after the other: nothing is written over an old copy. */
  #inTurn<R>(work: () => Promise<R>): Promise<R> {
    const turn = this.#writes.then(work, work);
    this.#writes = turn;
    return turn;
  }

  /** A support snapshot that is replayed stands in the store. */
  async #asks(remoteId: string, stored: readonly T[]): Promise<boolean> {
    const { guestToo } = this.#options;
    const own = guestToo === 'once' && stored.length > 0;
    const nobody = !remoteId || (remoteId === GUEST_ID && (!guestToo || own));
    return !nobody && !this.#network.isOffline() && !(await this.#storage.get('transformed'));
  }

  async #stored(remoteId: string): Promise<readonly T[]> {
    const answer = remoteId && (await this.#storage.get(`${remoteId}-${this.#options.key}`));
    const list = this.#read(success(answer));
    return list.ok ? list.value : [];
  }

  #read(answer: Result<unknown>): Result<readonly T[]> {
    return readAnswer(answer, this.#options.build, `${this.#options.key} Service`);
  }

  #report(error: ServiceError): void {
    const { report } = this.#options;
    if (report) this.#errors.addError({ criticity: 1, platform: 'both', data: error, ...report });
  }
}
