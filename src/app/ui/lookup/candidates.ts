import { computed, DestroyRef, ErrorHandler, inject, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import { counted } from '../../core/util/plural';
import type { Candidate, LookupService } from './lookup-options';

/** What can be picked now. Only the answer to the newest question counts. */
export class Candidates {
  readonly #errors = inject(ErrorHandler);
  readonly #list = signal<readonly Candidate[]>([]);
  readonly #answer = signal<'none' | 'awaited' | 'here' | 'failed'>('none');
  #asked?: Subscription;

  readonly list = this.#list.asReadonly();
  readonly answer = this.#answer.asReadonly();
  /** For who doesn't see the list, or sees none. */
  readonly news = computed(() => {
    if (this.#answer() !== 'here') return '';
    const found = this.#list().length;
    return found ? counted(found, 'résultat') : 'Aucun résultat';
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#asked?.unsubscribe());
  }

  set(list: readonly Candidate[]): void {
    this.#asked?.unsubscribe();
    this.#answer.set('none');
    this.#list.set(list);
  }

  /** Ends once the newest question has its answer, or is given up. */
  answered(): Promise<void> {
    return new Promise((end) => (this.#asked ? this.#asked.add(end) : end()));
  }

  /** The earlier candidates stay until the answer is here. */
  ask(service: LookupService | undefined, text: string, then: () => void): void {
    this.#asked?.unsubscribe();
    this.#answer.set('awaited');
    this.#asked = service?.get(text).subscribe({
      next: (list) => {
        this.#list.set(list ?? []);
        this.#answer.set(list ? 'here' : 'failed');
        then();
      },
      error: (error: unknown) => {
        this.#answer.set('failed');
        const words = `Component autocomplete ProcessResult: ${JSON.stringify(error)}`;
        this.#errors.handleError(new Error(words));
      },
    });
  }
}
