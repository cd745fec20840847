import { computed, Service, signal } from '@angular/core';

interface LoaderSteps {
  currentStep: number;
  nbSteps: number;
}

/** How far the present page has come, for the bar at the top and the splash page. */
@Service()
export class PageLoaderService {
  readonly #steps = signal<LoaderSteps>({ currentStep: 0, nbSteps: 0 });
  readonly #done = signal(false);

  readonly percent = computed(() => {
    const { currentStep, nbSteps } = this.#steps();
    return nbSteps > 0 ? Math.min(100, Math.floor((100 * currentStep) / nbSteps)) : 0;
  });
  readonly done = this.#done.asReadonly();

  setSteps(currentStep: number, nbSteps: number): void {
    this.#steps.set({ currentStep, nbSteps });
    this.#done.set(false);
  }
  stepsDone(): void {
    this.#done.set(true);
  }
}
