import type { StorageService } from '../store/storage-service';
import { isRecord } from '../util/json';

type Flags<T> = { [K in keyof T]-?: NonNullable<T[K]> extends boolean ? K : never }[keyof T];

/** Settings that change one after the other, each time from what is stored then. */
export class StoredConfig<T extends object> {
  readonly #queues = new Map<string, Promise<unknown>>();

  constructor(
    private readonly storage: StorageService,
    private readonly defaults: () => T,
  ) {}

  /** What is stored; the defaults, stored at once, when there is nothing sound. */
  read(key: string): Promise<T> {
    return this.#inTurn(key, () => this.#stored(key));
  }

  /** `change` gives the fields that change; they hold for the caller even if the device keeps nothing. */
  update(key: string, change: Partial<T> | ((now: T) => Partial<T>)): Promise<T> {
    return this.#inTurn(key, async () => {
      const now = await this.#stored(key);
      const next = { ...now, ...(typeof change === 'function' ? change(now) : change) };
      await this.storage.set(key, next);
      return next;
    });
  }

  /** For a setting that a tap turns on and off; those of the pages so far only go one way. */
  async switchBoolean(key: string, flag: Flags<T>): Promise<boolean> {
    const changed = await this.update(key, (now) => ({ [flag]: !now[flag] }) as Partial<T>);
    return Boolean(changed[flag]);
  }

  async #stored(key: string): Promise<T> {
    const found = await this.storage.get<unknown>(key);
    if (isRecord(found)) return found as T;
    const fresh = this.defaults();
    await this.storage.set(key, fresh);
    return fresh;
  }

  #inTurn<R>(key: string, work: () => Promise<R>): Promise<R> {
    const turn = (this.#queues.get(key) ?? Promise.resolve()).then(work, work);
    this.#queues.set(key, turn);
    return turn;
  }
}
