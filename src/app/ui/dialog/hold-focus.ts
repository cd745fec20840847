import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';
import { closeOnBack, pressEscape } from '../back/close-on-back';
import { contentOf } from '../scroll-bar/content-of';
import { TapGuard } from '../taps/tap-guard';

const reachable =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), [tabindex]:not([tabindex="-1"])';

/** The last one lies on top. */
const holders: HoldFocus[] = [];

/**
 * Takes the focus while its element is there, keeps Tab inside and gives the focus back.
 * Back comes to it as an Escape, and leaves the page beneath alone.
 * For what covers the page; modals of the kit do this themselves.
 */
@Directive({
  selector: '[holdFocus]',
  host: {
    tabindex: '-1',
    '(document:keydown.escape)': 'escape($event)',
    '(keydown.tab)': 'turn($event, false)',
    '(keydown.shift.tab)': 'turn($event, true)',
  },
})
export class HoldFocus {
  /** Escape was pressed while this lay on top, wherever the focus had slipped to. */
  readonly escaped = output<Event>();

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const taps = inject(TapGuard);
    taps.renew();
    closeOnBack(() => pressEscape(this.#element));
    holders.push(this);
    let before = document.activeElement;
    afterNextRender(() => {
      // What opened by itself gives the focus to its page.
      const page = this.#element.closest<HTMLElement>('.ion-page');
      if (before === document.body) before = page && contentOf(page);
      // A field inside may have taken it already.
      if (!this.#element.contains(document.activeElement)) {
        this.#element.focus({ preventScroll: true });
      }
    });
    inject(DestroyRef).onDestroy(() => {
      taps.uncover();
      holders.splice(holders.indexOf(this), 1);
      const now = document.activeElement;
      const free = !now || now === document.body || this.#element.contains(now);
      if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
    });
  }

  protected escape(event: Event): void {
    const kitModal = event.target instanceof Element ? event.target.closest('ion-modal') : null;
    const covered = kitModal && !kitModal.contains(this.#element);
    if (holders.at(-1) === this && !covered) this.escaped.emit(event);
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
