import { computed, effect, inject, untracked } from '@angular/core';
import { BackStack } from '../../core/ports/back-stack';

/**
 * For a sheet or a panel, in its constructor: the browser's and the phone's Back close it first,
 * for as long as it exists and `isOpen` says so. What has `holdFocus` gets an Escape instead.
 *
 *     closeOnBack(() => this.place.set(null), () => this.place() !== null);
 */
export function closeOnBack(close: () => void, isOpen: () => boolean = () => true): void {
  const stack = inject(BackStack);
  const open = computed(isOpen);
  effect((onCleanup) => {
    if (open()) onCleanup(untracked(() => stack.add(close)));
  });
}

export function pressEscape(on: Element): void {
  on.dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }),
  );
}
