import { inject, signal } from '@angular/core';
import { StorageService } from '../../../core/store/storage-service';

const KEY = 'locationHistory';
const KEPT = 3;

/** The last addresses searched on this device, the latest first. */
export class LocationHistory {
  readonly #storage = inject(StorageService);
  readonly #addresses = signal<readonly string[]>([]);
  readonly addresses = this.#addresses.asReadonly();

  readonly #read = this.#storage.get<unknown>(KEY).then((stored) => {
    const texts = Array.isArray(stored) ? stored.filter((one) => typeof one === 'string') : [];
    this.#addresses.set(texts.slice(0, KEPT));
  });

  async add(address: string): Promise<void> {
    await this.#read;
    this.#addresses.update((before) => [...new Set([address, ...before])].slice(0, KEPT));
    await this.#storage.set(KEY, this.#addresses());
  }
}
