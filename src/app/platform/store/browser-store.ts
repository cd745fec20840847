import { clear, createStore, del, get, keys, set, type UseStore } from 'idb-keyval';
import { KeyValueStore } from './key-value-store';
import { MemoryStore } from './memory-store';

/** How long a browser may take to open its database before we go on without. */
const PATIENCE = 3000;

export class BrowserStore extends KeyValueStore {
  #database!: UseStore;
  /** Takes over when the browser keeps nothing (blocked site data, some private windows). */
  #instead: MemoryStore | null = null;

  constructor(private readonly name: string) {
    super();
  }

  async open(): Promise<void> {
    try {
      this.#database = createStore(this.name, 'values');
      await within(PATIENCE, keys(this.#database));
    } catch {
      this.#instead = new MemoryStore();
    }
  }
  get(key: string): Promise<unknown> {
    return this.#instead?.get(key) ?? get(key, this.#database);
  }
  set(key: string, value: unknown): Promise<void> {
    return this.#instead?.set(key, value) ?? set(key, value, this.#database);
  }
  remove(key: string): Promise<void> {
    return this.#instead?.remove(key) ?? del(key, this.#database);
  }
  clear(): Promise<void> {
    return this.#instead?.clear() ?? clear(this.#database);
  }
  keys(): Promise<string[]> {
    return this.#instead?.keys() ?? keys<string>(this.#database);
  }
}

function within<T>(time: number, work: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The database does not open')), time);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
