/** A store of structured values that outlives the application. Every failure reaches the caller. */
export abstract class KeyValueStore {
  /** False where the device keeps nothing. */
  get isLasting(): boolean {
    return true;
  }
  /** Called once, before anything else. */
  abstract open(): Promise<void>;
  abstract get(key: string): Promise<unknown>;
  abstract set(key: string, value: unknown): Promise<void>;
  abstract remove(key: string): Promise<void>;
  abstract clear(): Promise<void>;
  abstract keys(): Promise<string[]>;
}
