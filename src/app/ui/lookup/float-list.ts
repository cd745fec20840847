import { afterEveryRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const GAP = 4;

/**
 * Keeps a list at the field around it, but out of the reach of a window's scrolling content,
 * which would cut it off. Above the field where there is no room below.
 */
@Directive({ selector: '[floatList]' })
export class FloatList {
  readonly #list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const place = () => this.#place();
    const end = new AbortController();
    afterEveryRender(place);
    addEventListener('scroll', place, { capture: true, signal: end.signal });
    addEventListener('resize', place, { signal: end.signal });
    inject(DestroyRef).onDestroy(() => end.abort());
  }

  #place(): void {
    const list = this.#list;
    if (!list.closest('modal-comp, bottom-sheet')) return;
    const field = list.parentElement!.getBoundingClientRect();
    Object.assign(list.style, { position: 'fixed', margin: '0', width: `${field.width}px` });
    const above = field.top - GAP - list.offsetHeight;
    const fitsBelow = field.bottom + GAP + list.offsetHeight <= innerHeight;
    const top = fitsBelow || above < 0 ? field.bottom + GAP : above;
    list.style.inset = `${top}px auto auto ${field.left}px`;
  }
}
