import { inject, Service } from '@angular/core';
import { Device } from '../../platform/device/device';
import { KeyValueStore } from '../../platform/store/key-value-store';

/** Below this many free kilobytes a phone can't take series to play offline. */
const MIN_DISK_SPACE = 10_000;

const LOCK = 'quorna';
/** A tab that the browser has put to sleep holds up the others no longer than this. */
const PATIENCE = 3000;

/** The application's only lasting store. Reads and writes never fail: they give null. */
@Service()
export class StorageService {
  readonly #store = inject(KeyValueStore);
  readonly #device = inject(Device);
  #opened: Promise<KeyValueStore> | null = null;
  #storageLocked = false;
  #turn: Promise<unknown> = Promise.resolve();
  /** What a full device refused to keep: it holds for this run at least. */
  readonly #unkept = new Map<string, unknown>();

  /** Start-up found too little free space. */
  get storageLocked(): boolean {
    return this.#storageLocked;
  }

  async init(): Promise<void> {
    await this.#open();
    this.#storageLocked = this.#device.isPhone && !(await this.checkEnoughSpace());
    await this.setStorageLock(this.#storageLocked);
  }

  async get<T>(key: string): Promise<T | null> {
    if (this.#unkept.has(key)) return structuredClone(this.#unkept.get(key)) as T;
    try {
      return ((await (await this.#open()).get(key)) ?? null) as T | null;
    } catch {
      return null;
    }
  }

  async set<T>(key: string, value: T): Promise<T | null> {
    try {
      await (await this.#open()).set(key, value);
      this.#unkept.delete(key);
      return value;
    } catch (error) {
      this.#unkept.set(key, structuredClone(value));
      console.warn(`"${key}" was not kept`, error);
      return null;
    }
  }

  async remove(key: string): Promise<void> {
    this.#unkept.delete(key);
    await (await this.#open()).remove(key);
  }

  async keys(): Promise<string[]> {
    return (await this.#open()).keys();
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
    for (const key of this.#unkept.keys()) if (!keep.includes(key)) this.#unkept.delete(key);
    const store = await this.#open();
    const doomed = (await store.keys()).filter((key) => !keep.includes(key));
    if (keep.length === 0) await store.clear();
    else await Promise.all(doomed.map((key) => store.remove(key)));
  }

  getStorageLock(): Promise<boolean | null> {
    return this.get<boolean>('storageLock');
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

  #open(): Promise<KeyValueStore> {
    this.#opened ??= this.#store.open().then(
      () => this.#store,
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
