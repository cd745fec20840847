import { computed, inject, Service, signal } from '@angular/core';
import type { Student } from '../student/student';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { HttpService } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { StorageService } from '../store/storage-service';

interface Loads {
  load(student: Student): Promise<void>;
}

/** All account records: a new student, or the same one again, makes them load. */
@Service()
export class AccountRecords {
  readonly #records = new Set<Loads>();
  readonly #student = signal<Student | null>(null);

  /** For whom the records stand. */
  readonly remoteId = computed(() => this.#student()?.remoteId ?? null);

  /** A record that comes late loads at once. */
  add(record: Loads): void {
    this.#records.add(record);
    const student = this.#student();
    if (student) void record.load(student);
  }

  loadAll(student: Student): void {
    this.#student.set(student);
    for (const record of this.#records) void record.load(student);
  }
}

export interface AccountRecordOptions<T> {
  /** The address, for this student. */
  address: (student: Student) => string;
  /** Under which the server's answer is kept, after the student's id and a hyphen. */
  key: string;
  /** From the server's whole answer. */
  build: (answer: unknown) => readonly T[];
  /** The guest has some too. */
  guestToo?: boolean;
  /** How a failure is reported to the student. */
  report?: { service: string; errorCode: string };
}

/**
 * One kind of record that belongs to the account: payments, gifts, lessons… A service makes its own:
 *
 *     readonly payments = accountRecord<Payment>({ address, key: 'payments', build });
 */
export class AccountRecord<T> {
  readonly #records = inject(AccountRecords);
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #network = inject(NetworkService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #state = signal<{ remoteId: string; list: readonly T[]; ended: boolean } | null>(null);
  #newest = 0;

  constructor(private readonly options: AccountRecordOptions<T>) {
    this.#records.add(this);
  }

  /** Of the present student; never anybody else's. */
  readonly list = computed<readonly T[]>(() => this.#own()?.list ?? []);
  /** The first load for this student has ended: an empty list now means that there is none. */
  readonly loadEnded = computed(() => this.#own()?.ended ?? false);

  /** Asks the server again; the stored copy shows meanwhile, and stays when that fails. */
  async load(student: Student): Promise<void> {
    const request = ++this.#newest;
    const { remoteId } = student;
    const stored = await this.#stored(remoteId);
    if (request !== this.#newest) return;
    const before = this.#state();
    const ended = before?.remoteId === remoteId && before.ended;
    if (!ended) this.#show(remoteId, stored ?? [], false);

    const nobody = !remoteId || (student.isGuest() && !this.options.guestToo);
    const asks = !nobody && !this.#network.isOffline() && !(await this.#storage.get('transformed'));
    if (asks) await this.#ask(student, request);
    if (request === this.#newest) this.#show(remoteId, this.#state()?.list ?? [], true);
  }

  /** Changes the list at hand, until the server is asked again. */
  update(change: (list: readonly T[]) => readonly T[]): void {
    this.#state.update((state) => state && { ...state, list: change(state.list) });
  }

  async #ask(student: Student, request: number): Promise<void> {
    const { address, key, report } = this.options;
    const answer = await this.#http.get<unknown>(address(student), { name: `${key} Service` });
    if (answer.ok) await this.#storage.set(`${student.remoteId}-${key}`, answer.value);
    if (request !== this.#newest || this.#records.remoteId() !== student.remoteId) return;
    if (answer.ok) this.#show(student.remoteId, this.#built(answer.value), true);
    else if (report) {
      this.#errors.addError({ criticity: 1, platform: 'both', data: answer.error, ...report });
    }
  }

  async #stored(remoteId: string): Promise<readonly T[] | null> {
    const answer = remoteId && (await this.#storage.get(`${remoteId}-${this.options.key}`));
    return answer ? this.#built(answer) : null;
  }

  /** A document that can't be read is no reason to lose the page. */
  #built(answer: unknown): readonly T[] {
    try {
      return this.options.build(answer);
    } catch (error) {
      console.error(`"${this.options.key}" cannot be read`, error);
      return [];
    }
  }

  #show(remoteId: string, list: readonly T[], ended: boolean): void {
    this.#state.set({ remoteId, list, ended });
  }

  #own() {
    const state = this.#state();
    return state && state.remoteId === this.#records.remoteId() ? state : null;
  }
}
