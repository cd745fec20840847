import { DestroyRef, inject, linkedSignal, Service, signal, type Signal } from '@angular/core';

/** Whether a mouse button is down; a tap plays the same events just before its click. */
@Service()
class Press {
  readonly down = signal(false);

  constructor() {
    const end = new AbortController();
    const on = (name: string, down: boolean) =>
      addEventListener(name, () => this.down.set(down), { capture: true, signal: end.signal });
    on('mousedown', true);
    // A menu or a drag takes the release for itself.
    for (const name of ['mouseup', 'contextmenu', 'dragend', 'keydown', 'input']) on(name, false);
    inject(DestroyRef).onDestroy(() => end.abort());
  }
}

/**
 * Follows a value, but not between press and release: a line that comes or goes then moves the
 * button away, and its click is lost.
 */
export function afterRelease<T>(value: () => T): Signal<T> {
  const { down } = inject(Press);
  return linkedSignal<{ now: T; held: boolean }, T>({
    source: () => ({ now: value(), held: down() }),
    computation: ({ now, held }, before) => (held && before ? before.value : now),
  });
}
