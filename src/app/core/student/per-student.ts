import { computed, inject, linkedSignal, type WritableSignal } from '@angular/core';
import { CurrentStudent } from './current-student';

export interface PerStudent<T> extends WritableSignal<T> {
  /** For what is asked now and comes later: it changes nothing once the student has left. */
  keeper(): (change: (now: T) => T) => void;
}

/**
 * What is known of a student: `empty` again for the next one, whom no late answer for the former
 * reaches. Made in an injection context.
 *
 *     readonly #hours = perStudent<number | null>(null);
 *
 *     const keep = this.#hours.keeper();
 *     const answer = await this.#ask();
 *     keep(() => answer.value);
 */
export function perStudent<T>(empty: T): PerStudent<T> {
  const current = inject(CurrentStudent);
  // Any other change of the student leaves it as it is.
  const source = computed(() => current.remoteId);
  const value = linkedSignal({ source, computation: () => empty });
  const keeper = () => {
    const isHere = current.presence();
    return (change: (now: T) => T) => void (isHere() && value.update(change));
  };
  return Object.assign(value, { keeper });
}
