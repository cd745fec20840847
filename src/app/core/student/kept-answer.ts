import { inject } from '@angular/core';
import { StorageService } from '../store/storage-service';
import { CurrentStudent } from './current-student';
import { perStudent } from './per-student';

/** So long a page's cards wait for an answer that would push them down, when none is kept. */
export const FIRST_ANSWER = 1000;

/**
 * A yes or no of the server that the device keeps for each student, so that what hangs on it has
 * its place in a page before the next answer. Made in an injection context.
 */
export class KeptAnswer {
  readonly #current = inject(CurrentStudent);
  readonly #storage = inject(StorageService);
  readonly #value = perStudent<boolean | null>(null);

  /** Null when there never was one. */
  readonly value = this.#value.asReadonly();

  constructor(private readonly name: string) {}

  async recall(): Promise<void> {
    if (this.#value() !== null) return;
    const keep = this.#value.keeper();
    const kept = await this.#storage.get(`${this.#current.remoteId}-${this.name}`);
    if (typeof kept === 'boolean') keep((newer) => newer ?? kept);
  }

  /** `remoteId`: of the student for whom it was asked, who may have left. */
  keep(remoteId: string, answer: boolean): void {
    if (remoteId !== this.#current.remoteId || answer === this.#value()) return;
    this.#value.set(answer);
    void this.#storage.set(`${remoteId}-${this.name}`, answer);
  }
}
