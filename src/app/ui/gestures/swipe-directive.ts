import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { untilDestroyed } from './until-destroyed';

/** Tells which way the finger or the mouse swiped over the element. */
@Directive({ selector: '[appSwipe]', host: { '[style.touch-action]': '"pan-y"' } })
export class SwipeDirective {
  /** The way that makes a swipe, in pixels; a third of the element without it. */
  readonly swipeFrom = input<number>();
  readonly swipeEvent = output<'left' | 'right'>();
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #from: PointerEvent | null = null;
  /** The way to the right, while the gesture is a horizontal one. */
  #way = 0;

  constructor() {
    const listen = { signal: untilDestroyed() };
    const cancel = () => (this.#from = null);
    this.#host.addEventListener('pointerdown', (event) => this.#press(event), listen);
    this.#host.addEventListener('pointermove', (event) => this.#move(event), listen);
    this.#host.addEventListener('pointerup', (event) => this.#release(event), listen);
    this.#host.addEventListener('pointercancel', cancel, listen);
    // A text that is selected by a first swipe would be carried away by the next.
    this.#host.addEventListener('dragstart', (event) => event.preventDefault(), listen);
  }

  #press(event: PointerEvent): void {
    // A second finger makes it a pinch.
    this.#from = event.isPrimary && !event.button ? event : null;
    this.#way = 0;
  }

  #move(event: PointerEvent): void {
    if (!this.#from || !event.buttons) return;
    const x = event.clientX - this.#from.clientX;
    const y = event.clientY - this.#from.clientY;
    this.#way = Math.abs(x) > Math.abs(y) ? x : 0;
  }

  #release(event: PointerEvent): void {
    const enough = this.swipeFrom() ?? (this.#host.offsetWidth / 3 || 160);
    if (this.#from && event.isPrimary && Math.abs(this.#way) > enough) {
      this.swipeEvent.emit(this.#way > 0 ? 'right' : 'left');
    }
    this.#from = null;
  }
}
