import { success, type Result } from '../../core/result';
import { isRecord } from '../../core/util/json';

/** Where a value lies on the device. */
export interface Place<T> {
  /** Null when there is nothing to go by; undefined when nothing is there at all. */
  read(): Promise<T | null | undefined>;
  write(value: T, before: T | null): Promise<unknown>;
}

/** One value of the store. Changes take turns, so that none is lost. */
export class Kept<T> {
  #value: T | null = null;
  #read = false;
  #given = false;
  #turn: Promise<unknown> = Promise.resolve();
  #written: Promise<unknown> = Promise.resolve();
  #loading: Promise<Result<T | null>> | null = null;

  constructor(
    private readonly place: Place<T>,
    /** On the device; else only as long as the page lives. */
    readonly lasting: Promise<boolean>,
    /** Another tab may have changed it meanwhile. */
    private readonly shared: boolean,
  ) {}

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

  /** Reads and changes in one turn, and begins to write; null leaves nothing there. */
  change<N extends T | null>(change: (now: T | null) => N): Promise<N> {
    return this.#inTurn(async () => {
      if (this.shared) this.#read = false;
      const next = change(await this.#held());
      if (next !== null) this.#keep(next);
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
    if (loaded.ok) this.#keep(loaded.value);
    return loaded;
  }

  async #held(): Promise<T | null> {
    if (this.#read || !(await this.lasting)) return this.#value;
    this.#read = true;
    const stored = await this.place.read();
    if (stored !== undefined) this.#value = stored;
    return this.#value;
  }

  #keep(value: T): void {
    const before = this.#value;
    this.#value = value;
    this.#read = true;
    if (!this.#given) this.#written = this.#write(value, before);
  }

  async #write(value: T, before: T | null): Promise<void> {
    if (await this.lasting) await this.place.write(value, before);
  }

  /** The next turn waits until all is written; who asked for this one does not. */
  #inTurn<R>(work: () => Promise<R>): Promise<R> {
    const turn = this.#turn.then(work, work);
    const written = () => this.#written;
    this.#turn = turn.then(written, written);
    return turn;
  }
}

/** From a stored list. An empty one says no more than none: the server is asked again. */
export function some<T>(
  stored: unknown,
  read: (value: Record<string, unknown>) => T,
): readonly T[] | null {
  const list = Array.isArray(stored) ? stored.filter(isRecord).map(read) : [];
  return list.length ? list : null;
}
