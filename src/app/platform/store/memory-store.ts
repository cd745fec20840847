import { KeyValueStore } from './key-value-store';

/** Keeps values for this run only: where the device refuses to keep any, and in checks. */
export class MemoryStore extends KeyValueStore {
  readonly #values = new Map<string, unknown>();

  override get isLasting(): boolean {
    return false;
  }

  open(): Promise<void> {
    return Promise.resolve();
  }
  get(key: string): Promise<unknown> {
    return Promise.resolve(structuredClone(this.#values.get(key)));
  }
  async set(key: string, value: unknown): Promise<void> {
    this.#values.set(key, structuredClone(value));
  }
  async remove(key: string): Promise<void> {
    this.#values.delete(key);
  }
  async clear(): Promise<void> {
    this.#values.clear();
  }
  keys(): Promise<string[]> {
    return Promise.resolve([...this.#values.keys()]);
  }
}
