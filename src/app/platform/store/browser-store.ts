import { clear, createStore, del, get, keys, set, type UseStore } from 'idb-keyval';
import { within } from '../within';
import { KeyValueStore } from './key-value-store';
import { MemoryStore } from './memory-store';

/** A busy device takes its time to open the database; without it the student is taken for a guest. */
const OPENING = 8000;
/** The same for one that was open before. */
const PATIENCE = 3000;

/** So many values stay in memory; the token, read for each request, is always among them. */
const REMEMBERED = 40;

/** How browsers say that the connection is gone, as on iPhones after a while in the background. */
const CONNECTION_LOST = ['UnknownError', 'InvalidStateError'];

export class BrowserStore extends KeyValueStore {
  #database!: UseStore;
  /** Takes over when the browser keeps nothing (blocked site data, some private windows). */
  #instead: MemoryStore | null = null;
  /** What was used last. It answers only where the database can't: another tab may know better. */
  readonly #recent = new Map<string, unknown>();

  constructor(private readonly name: string) {
    super();
  }

  override get isLasting(): boolean {
    return this.#instead === null;
  }

  async open(): Promise<void> {
    try {
      this.#connect();
      await within(OPENING, this.keys());
    } catch {
      this.#instead = new MemoryStore();
    }
  }
  async get(key: string): Promise<unknown> {
    if (this.#instead) return this.#instead.get(key);
    try {
      const value = await this.#ask((database) => get<unknown>(key, database));
      this.#remember(key, value);
      return value;
    } catch (error) {
      if (!this.#recent.has(key)) throw error;
      return structuredClone(this.#recent.get(key));
    }
  }
  async set(key: string, value: unknown): Promise<void> {
    if (this.#instead) return this.#instead.set(key, value);
    await this.#ask((database) => set(key, value, database));
    this.#remember(key, value);
  }
  remove(key: string): Promise<void> {
    if (this.#instead) return this.#instead.remove(key);
    return this.#ask((database) => del(key, database)).finally(() => this.#recent.delete(key));
  }
  clear(): Promise<void> {
    return this.#instead?.clear() ?? this.#ask(clear).finally(() => this.#recent.clear());
  }
  keys(): Promise<string[]> {
    return this.#instead?.keys() ?? this.#ask(keys<string>);
  }

  #connect(): void {
    const database = createStore(this.name, 'values');
    this.#database = (mode, work) =>
      database(mode, (values) => {
        const outcome = work(values);
        // WebKit freezes a page that is left: a transaction still open would hold up the next page.
        values.transaction.commit();
        return outcome;
      });
  }

  /** Once more on a new connection, where the old one is lost. */
  async #ask<T>(work: (database: UseStore) => Promise<T>): Promise<T> {
    const used = this.#database;
    try {
      return await work(used);
    } catch (error) {
      if (!CONNECTION_LOST.includes((error as DOMException | null)?.name ?? '')) throw error;
      if (this.#database === used) this.#connect();
      return within(PATIENCE, work(this.#database));
    }
  }

  #remember(key: string, value: unknown): void {
    this.#recent.delete(key);
    this.#recent.set(key, value);
    const [oldest] = this.#recent.keys();
    if (this.#recent.size > REMEMBERED) this.#recent.delete(oldest!);
  }
}
