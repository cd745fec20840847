import { success, type Result } from '../../core/result';
import type { StorageService } from '../../core/store/storage-service';

export interface Place<T> {
  key: string;
  /** On the device; else only as long as the page lives. */
  lasting: Promise<boolean>;
  storage: StorageService;
  /** Another tab may have changed it meanwhile. */
  shared: boolean;
  toStore(value: T): unknown;
  /** Null when there is nothing to go by. */
  fromStore(stored: unknown): T | null;
}

/** One value under one key. Changes take turns, so that none is lost. */
export class Kept<T> {
  readonly #place: Place<T>;
  #value: T | null = null;
  #read = false;
  #given = false;
  #turn: Promise<unknown> = Promise.resolve();
  #loading: Promise<Result<T | null>> | null = null;

  constructor(place: Place<T>) {
    this.#place = place;
  }

  get lasting(): Promise<boolean> {
    return this.#place.lasting;
  }

  /** What is held; what `load` brings when nothing is. */
  async get(load?: () => Promise<Result<T>>): Promise<Result<T | null>> {
    if (this.#value !== null) return success(this.#value);
    if (!load) return this.#inTurn(() => this.#find());
    if (this.#loading) {
      // A slow failure holds all who wait for it once, not one after the other.
      const others = await this.#loading;
      if (!others.ok) return others;
    }
    const found = this.#inTurn(() => this.#find(load));
    this.#loading = found;
    return found.finally(() => {
      if (this.#loading === found) this.#loading = null;
    });
  }

  /** Reads, changes and writes in one turn; null leaves nothing there. */
  change<N extends T | null>(change: (now: T | null) => N): Promise<N> {
    return this.#inTurn(async () => {
      if (this.#place.shared) this.#read = false;
      const next = change(await this.#held());
      if (next !== null) await this.#keep(next);
      return next;
    });
  }

  /** The key begins anew elsewhere: what is still under way here is not written any more. */
  giveUp(): void {
    this.#given = true;
  }

  async #find(load?: () => Promise<Result<T>>): Promise<Result<T | null>> {
    const held = await this.#held();
    if (held !== null || !load) return success(held);
    const loaded = await load();
    if (loaded.ok) await this.#keep(loaded.value);
    return loaded;
  }

  async #held(): Promise<T | null> {
    const { key, lasting, storage, fromStore } = this.#place;
    if (this.#read || !(await lasting)) return this.#value;
    this.#read = true;
    const stored = await storage.get(key);
    this.#value = stored === null ? this.#value : fromStore(stored);
    return this.#value;
  }

  async #keep(value: T): Promise<void> {
    const { key, lasting, storage, toStore } = this.#place;
    this.#value = value;
    this.#read = true;
    if ((await lasting) && !this.#given) await storage.set(key, toStore(value));
  }

  #inTurn<R>(work: () => Promise<R>): Promise<R> {
    const turn = this.#turn.then(work, work);
    this.#turn = turn;
    return turn;
  }
}
