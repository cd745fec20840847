import { afterRenderEffect, computed, Directive, ElementRef, inject, input } from '@angular/core';
import { untilDestroyed } from '../gestures/until-destroyed';
import { keptOptions } from '../options/kept-options';

export interface ScrollerOptions {
  position: 'bottom' | 'top';
  /** Follow this element in place of the page. */
  parent: HTMLElement | null;
  /** Hides the bar; the page says how it looks (with `translate`: the bar's `transform` is taken). */
  class: string;
  /** Hide the bar when it would show, and the other way round. */
  inverted: boolean;
  /** Fixed to the bottom of the window; else the bar sticks to the edge of what scrolls. */
  absolute: boolean;
  /** With `absolute`: room after the content, so that the bar never covers its end. */
  doCompensateElt: boolean;
}

const defaults: ScrollerOptions = {
  position: 'bottom',
  parent: null,
  class: 'qrn_scrollerHide',
  inverted: false,
  absolute: false,
  doCompensateElt: true,
};

/** A bar that gets out of the way while the student reads on, and comes back on the way back. */
@Directive({
  selector: '[appScrollerInApp]',
  host: {
    '[style.position]': 'options().absolute ? (top() ? null : "fixed") : "sticky"',
    '[style.top]': 'top() && !options().absolute ? "0" : null',
    '[style.bottom]': 'top() ? null : "0"',
  },
})
export class AppScroller {
  readonly dirOptions = input<Partial<ScrollerOptions> | ''>('', { alias: 'appScrollerInApp' });
  /** What scrolls; without it, the page around the bar. */
  readonly content = input<HTMLElement>();

  protected readonly options = keptOptions(
    computed(() => this.dirOptions() || {}),
    defaults,
  );
  protected readonly top = computed(() => this.options().position === 'top');

  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #offset = 0;
  #finger = 0;
  /** Fingers give the direction from the first touch on: a page that springs back scrolls both ways. */
  #touched = false;

  constructor() {
    const listen = { signal: untilDestroyed(), passive: true };
    const start = (event: TouchEvent) => {
      this.#touched = true;
      this.#finger = event.touches[0]!.clientY;
    };
    const move = (event: TouchEvent) => {
      const now = event.touches[0]!.clientY;
      this.#turn(now > this.#finger ? 'up' : 'down');
      this.#finger = now;
    };
    addEventListener('touchstart', start, listen);
    addEventListener('touchmove', move, listen);

    afterRenderEffect((onCleanup) => {
      const { parent, absolute, doCompensateElt } = this.options();
      const scroller = parent ?? this.content() ?? this.#host.closest<HTMLElement>('.ion-page');
      if (!scroller) return;
      const follow = () => this.#scrolled(scroller.scrollTop);
      scroller.addEventListener('scroll', follow, { passive: true });
      const room = document.createElement('div');
      room.style.cssText = 'height: 120px; flex: none';
      if (absolute && doCompensateElt) scroller[this.top() ? 'prepend' : 'append'](room);
      onCleanup(() => {
        scroller.removeEventListener('scroll', follow);
        room.remove();
      });
    });
    afterRenderEffect(() => {
      if (this.top() && !this.options().inverted) this.#host.classList.add(this.options().class);
      // The page's styles may let the bar come in from below.
      this.#host.style.opacity = '1';
      this.#host.style.transform = 'translateY(0vh)';
    });
  }

  #scrolled(offset: number): void {
    if (!this.#touched && offset !== this.#offset) {
      this.#turn(offset > this.#offset ? 'down' : 'up');
    }
    this.#offset = offset;
  }

  #turn(direction: 'up' | 'down'): void {
    const { inverted, class: hidden } = this.options();
    const away = this.top() !== inverted ? 'up' : 'down';
    this.#host.classList.toggle(hidden, direction === away);
  }
}
