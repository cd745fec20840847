/*
 * Gives the number of lessons to rate while importing only types from the lessons' code. `count`
 * is null until `load` has fetched that code and put its record into the signal; from then on it
 * follows the record.
 */
import { inject, Injector, Service, signal } from '@angular/core';
import type { LessonsToRate } from '../../../core/ports/lessons-to-rate';
import type { AccountRecord } from '../../../core/records/account-record';
import type { DrivingLesson } from './driving-lesson';

/** Brings the code of the lessons only when somebody asks for their number. */
@Service()
export class UnratedLessons implements LessonsToRate {
  /**
   * Kept because `inject` can't be called after the `await` in `load`.
   */
  readonly #injector = inject(Injector);
  readonly #record = signal<AccountRecord<DrivingLesson> | null>(null);

  get count(): number | null {
    const record = this.#record();
    // Null says "not known", which differs from 0: not loaded yet, or ended with an error.
    return record?.loadEnded() && !record.error() ? record.list().length : null;
  }

  async load(): Promise<void> {
    // If the code can't be fetched, `load` ends quietly and `count` stays null.
    const code = await import('./lessons-service').catch(() => null);
    if (!code) return;
    const record = this.#injector.get(code.LessonsService).newUnratedLessonsRecord;
    this.#record.set(record);
    await record.whenLoaded();
  }
}
