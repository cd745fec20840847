import { inject, Injector, signal } from '@angular/core';
import type { ServiceError } from '../errors/service-error';
import { until } from '../util/until';

/** How far a load is, in the words of `AccountRecord`, for what is kept elsewhere. */
export class LoadProgress {
  readonly #injector = inject(Injector);
  readonly #loading = signal(true);
  readonly #ended = signal(false);
  readonly #error = signal<ServiceError | null>(null);

  readonly loading = this.#loading.asReadonly();
  /** The first load has ended, well or not. */
  readonly loadEnded = this.#ended.asReadonly();
  /** Why the last load failed: what shows is what was last known, if anything. */
  readonly error = this.#error.asReadonly();

  /** Once no load is under way. */
  whenLoaded(): Promise<void> {
    return until(() => !this.#loading(), this.#injector);
  }

  begin(): void {
    this.#loading.set(true);
  }
  end(error: ServiceError | null): void {
    this.#error.set(error);
    this.#ended.set(true);
    this.#loading.set(false);
  }
}
