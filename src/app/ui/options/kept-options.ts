import { effect, linkedSignal, type Signal } from '@angular/core';

interface Rules<T> {
  /** Take null as a value; for the others null is as good as missing. */
  nullable?: (keyof T)[];
  /** Go back to the default each time they are missing; the others keep their last value. */
  fallBack?: (keyof T)[];
}

/** The settings of a widget: what its `compOptions` gave so far, over the defaults. */
export function keptOptions<T extends object>(
  given: Signal<Partial<T> | null | undefined>,
  defaults: T,
  { nullable = [], fallBack = [] }: Rules<T> = {},
): Signal<T> {
  const kept = linkedSignal<Partial<T> | null | undefined, T>({
    source: given,
    computation: (now, previous) => {
      const next = { ...(previous?.value ?? defaults) };
      for (const key of fallBack) next[key] = defaults[key];
      for (const key of Object.keys(now ?? {}) as (keyof T)[]) {
        const value = now?.[key];
        if (value === undefined || (value === null && !nullable.includes(key))) continue;
        next[key] = value as T[keyof T];
      }
      return next;
    },
  });
  // Read at every change: a value that nobody looked at in time would be lost to the next one.
  effect(() => void kept());
  return kept.asReadonly();
}
