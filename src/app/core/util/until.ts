import { effect, type Injector } from '@angular/core';

/** Resolves once the condition, which reads signals, holds; never after the injector's end. */
export function until(condition: () => boolean, injector: Injector): Promise<void> {
  return new Promise((resolve) => {
    const watch = effect(
      () => {
        if (!condition()) return;
        watch.destroy();
        resolve();
      },
      { injector },
    );
  });
}
