import { computed, DestroyRef, inject, Service, signal } from '@angular/core';

/** The window's width, and whether it is a desktop's (from 768 px). */
@Service()
export class Screen {
  readonly #width = signal(innerWidth);
  readonly width = this.#width.asReadonly();
  readonly desktop = computed(() => this.#width() > 767);

  constructor() {
    const follow = () => this.#width.set(innerWidth);
    addEventListener('resize', follow);
    inject(DestroyRef).onDestroy(() => removeEventListener('resize', follow));
  }
}
