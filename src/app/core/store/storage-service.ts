import { inject, Service } from '@angular/core';
import { Device } from '../../platform/device/device';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { noteUndeleted, undeleted } from '../../platform/store/undeleted';

/** Below this many free kilobytes a phone can't take series to play offline. */
const MIN_DISK_SPACE = 10_000;

const LOCK = 'quorna';
/** A tab that the browser has put to sleep holds up the others no longer than this. */
const PATIENCE = 3000;

/** What the device refused to delete. */
const DELETED = undefined;

/**
 * The application's only lasting store. Nothing fails here: what a full or damaged device refuses
 * holds for this run at least.
 */
@Service()
export class StorageService {
  readonly #store = inject(KeyValueStore);
  readonly #device = inject(Device);
  #opened: Promise<KeyValueStore> | null = null;
  #storageLocked = false;
  #turn: Promise<unknown> = Promise.resolve();
  /** What the store should hold, and doesn't. */
  readonly #unkept = new Map<string, unknown>();

  /** Start-up found too little free space. */
  get storageLocked(): boolean {
    return this.#storageLocked;
  }

  /** All that it holds outlives this page. */
  get isLasting(): boolean {
    return this.#store.isLasting && this.#unkept.size === 0;
  }

  async init(): Promise<void> {
    this.#storageLocked = this.#device.isPhone && !(await this.checkEnoughSpace());
    await this.setStorageLock(this.#storageLocked);
    // One that refuses to open is reported.
    await this.#open();
  }

  async get<T>(key: string): Promise<T | null> {
    const store = await this.#open().catch(() => null);
    if (this.#unkept.has(key)) return (structuredClone(this.#unkept.get(key)) ?? null) as T | null;
    try {
      return ((await store?.get(key)) ?? null) as T | null;
    } catch {
      return null;
    }
  }

  async set<T>(key: string, value: T): Promise<T | null> {
    try {
      await (await this.#open()).set(key, value);
      this.#caughtUp(key);
      return value;
    } catch (error) {
      this.#unkept.set(key, structuredClone(value));
      console.warn(`"${key}" was not kept`, error);
      return null;
    }
  }

  async remove(key: string): Promise<void> {
    await this.#open().catch(() => undefined);
    await this.#delete(key);
  }

  async keys(): Promise<string[]> {
    const kept = await this.#open()
      .then((store) => store.keys())
      .catch(() => []);
    const keys = new Set(kept);
    for (const [key, value] of this.#unkept) {
      if (value === DELETED) keys.delete(key);
      else keys.add(key);
    }
    return [...keys];
  }

  async removeWhere(isIt: (key: string) => boolean): Promise<void> {
    const doomed = (await this.keys()).filter(isIt);
    await Promise.all(doomed.map((key) => this.remove(key)));
  }

  /** Reads and writes that belong together: nothing else that is done `alone` comes between, in any tab. */
  alone<T>(work: () => Promise<T>): Promise<T> {
    const turn = this.#turn.then(
      () => locked(work),
      () => locked(work),
    );
    this.#turn = turn;
    return turn;
  }

  /** Wipes the device's data but for these keys: the one way to do it. */
  async clearKeeping(keep: readonly string[]): Promise<void> {
    const doomed = (await this.keys()).filter((key) => !keep.includes(key));
    try {
      // In one go: cut off half-way, nothing of an older version stays.
      if (keep.length === 0) await (await this.#open()).clear();
    } catch {
      // One by one, then.
    }
    await Promise.all(doomed.map((key) => this.remove(key)));
  }

  setStorageLock(locked: boolean): Promise<boolean | null> {
    return this.set('storageLock', locked);
  }

  /** Free kilobytes; only phones know. */
  getDiskSpace(): Promise<number> {
    return this.#device.freeSpace();
  }
  async checkEnoughSpace(): Promise<boolean> {
    return (await this.getDiskSpace()) > MIN_DISK_SPACE;
  }

  async #delete(key: string): Promise<void> {
    try {
      await this.#store.remove(key);
      this.#caughtUp(key);
    } catch (error) {
      this.#unkept.set(key, DELETED);
      noteUndeleted(key, true);
      console.warn(`"${key}" was not deleted`, error);
    }
  }

  /** The store holds what it should. */
  #caughtUp(key: string): void {
    this.#unkept.delete(key);
    noteUndeleted(key, false);
  }

  #open(): Promise<KeyValueStore> {
    this.#opened ??= this.#store.open().then(
      async () => {
        await Promise.all(undeleted().map((key) => this.#delete(key)));
        return this.#store;
      },
      (error: unknown) => {
        this.#opened = null;
        throw error;
      },
    );
    return this.#opened;
  }
}

/** In one tab after the other. */
export async function locked<T>(
  work: () => Promise<T>,
  name = LOCK,
  patience = PATIENCE,
): Promise<T> {
  let begun = false;
  const begin = () => {
    begun = true;
    return work();
  };
  try {
    return await navigator.locks.request(name, { signal: AbortSignal.timeout(patience) }, begin);
  } catch (error) {
    // Some browsers have no locks, or none for this page.
    if (begun) throw error;
    return work();
  }
}
