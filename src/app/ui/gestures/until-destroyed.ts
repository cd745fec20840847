import { DestroyRef, inject } from '@angular/core';

/** For listeners that end with the element of a directive. */
export function untilDestroyed(): AbortSignal {
  const ended = new AbortController();
  inject(DestroyRef).onDestroy(() => ended.abort());
  return ended.signal;
}
