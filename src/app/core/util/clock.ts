import { DestroyRef, inject, Service, signal } from '@angular/core';
import { DateService } from './date-service';
import { MINUTE } from './durations';

/** The present time in Paris, for what a page shows: it moves on at every full minute. */
@Service()
export class Clock {
  readonly #dates = inject(DateService);
  readonly #now = signal(this.#dates.now());
  readonly now = this.#now.asReadonly();
  #timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const tick = () => {
      clearTimeout(this.#timer);
      this.#now.set(this.#dates.now());
      this.#timer = setTimeout(tick, MINUTE - (Date.now() % MINUTE));
    };
    tick();
    // Timers stand still while a phone sleeps.
    document.addEventListener('visibilitychange', tick);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#timer);
      document.removeEventListener('visibilitychange', tick);
    });
  }
}
