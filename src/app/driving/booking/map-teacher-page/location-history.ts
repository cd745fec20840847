/*
 * Keeps a short list of searched addresses in storage under a key of the account and offers it as
 * a read-only signal. Reading waits until the account's id is known, and adding goes through the
 * same read, so both use the right key.
 */
import { inject, Injector, signal } from '@angular/core';
import { AccountRecords } from '../../../core/records/account-record';
import { StorageService } from '../../../core/store/storage-service';
import { until } from '../../../core/util/until';

const KEPT = 3;

/** The last addresses that this student searched here, the latest first. */
export class LocationHistory {
  readonly #storage = inject(StorageService);
  readonly #injector = inject(Injector);
  readonly #remoteId = inject(AccountRecords).remoteId;
  readonly #addresses = signal<readonly string[]>([]);
  readonly addresses = this.#addresses.asReadonly();

  constructor() {
    void this.#read();
  }

  async add(address: string): Promise<void> {
    // Reads again, so an address added before the first read has finished doesn't overwrite the
    // stored ones.
    const before = await this.#read();
    // The set keeps the first of two equal addresses: B added to A, B, C gives B, A, C. A new D
    // gives D, A, B.
    this.#addresses.set([...new Set([address, ...before])].slice(0, KEPT));
    await this.#storage.set(this.#key, this.#addresses());
  }

  get #key(): string {
    return `${this.#remoteId()}-locationHistory`;
  }

  /** The map is there before the student is known. */
  async #read(): Promise<readonly string[]> {
    await until(() => this.#remoteId() !== null, this.#injector);
    const stored = await this.#storage.get<unknown>(this.#key);
    // Stored data may have another shape; anything but an array of texts is dropped.
    const texts = Array.isArray(stored) ? stored.filter((one) => typeof one === 'string') : [];
    this.#addresses.set(texts);
    return texts;
  }
}
