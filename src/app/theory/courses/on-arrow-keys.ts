import { DestroyRef, DOCUMENT, inject } from '@angular/core';

export type Swipe = 'left' | 'right';

const SWIPES: Record<string, Swipe | undefined> = { ArrowLeft: 'right', ArrowRight: 'left' };

/** The arrow keys turn pages as a swipe does, for as long as the caller lives. */
export function onArrowKeys(turn: (direction: Swipe) => void): void {
  const document = inject(DOCUMENT);
  const listen = ({ key, altKey, metaKey, target }: KeyboardEvent) => {
    const direction = SWIPES[key];
    // With Alt or Cmd they are the browser's Back and Forward; in a window over the page, its own.
    const elsewhere = target instanceof Element && target.closest('[role=dialog], ion-modal');
    if (direction && !altKey && !metaKey && !elsewhere) turn(direction);
  };
  document.addEventListener('keydown', listen);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('keydown', listen));
}
