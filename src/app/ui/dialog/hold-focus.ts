import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { closeOnBack, pressEscape } from '../back/close-on-back';

const reachable =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), [tabindex]:not([tabindex="-1"])';

/**
 * Takes the focus while its element is there, keeps Tab inside and gives the focus back.
 * Back comes to it as an Escape, and leaves the page beneath alone.
 * For what covers the page; modals of the kit do this themselves.
 */
@Directive({
  selector: '[holdFocus]',
  host: {
    tabindex: '-1',
    '(keydown.tab)': 'turn($event, false)',
    '(keydown.shift.tab)': 'turn($event, true)',
  },
})
export class HoldFocus {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    closeOnBack(() => pressEscape(this.#element));
    const before = document.activeElement;
    afterNextRender(() => {
      // A field inside may have taken it already.
      if (!this.#element.contains(document.activeElement)) {
        this.#element.focus({ preventScroll: true });
      }
    });
    inject(DestroyRef).onDestroy(() => {
      const now = document.activeElement;
      const free = !now || now === document.body || this.#element.contains(now);
      if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
    });
  }

  protected turn(event: Event, back: boolean): void {
    const stops = [...this.#element.querySelectorAll<HTMLElement>(reachable)].filter(
      (stop) => stop.getClientRects().length,
    );
    const end = back ? stops[0] : stops.at(-1);
    const now = document.activeElement;
    if (end && now !== end && !(back && now === this.#element)) return;
    event.preventDefault();
    (back ? stops.at(-1) : stops[0])?.focus();
  }
}
