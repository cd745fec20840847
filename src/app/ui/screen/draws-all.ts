import { afterRenderEffect, computed, inject, signal, type Signal } from '@angular/core';
import { Screen } from './screen';

/**
 * For a long page on a phone: false until its top has been on screen for a frame, so that the tap
 * which opens it does not wait for what lies below the window. `hasContent`: the top is drawn.
 */
export function drawsAll(hasContent: () => boolean): Signal<boolean> {
  const { desktop } = inject(Screen);
  const isPainted = signal(false);
  afterRenderEffect(() => {
    if (hasContent()) requestAnimationFrame(() => isPainted.set(true));
  });
  return computed(() => isPainted() || desktop());
}
