import { Directive, ElementRef, inject, output, signal } from '@angular/core';

/** How far the sheet has been pulled down, in pixels, and what that does to all around it. */
export interface Pulled {
  offset: number;
  /** Opacity of the layer behind. */
  backdrop: number;
  /** Height of the strip on top, which looks like a window behind. */
  strip: number;
}

const STRIP = 16;
export const atRest: Pulled = { offset: 0, backdrop: 1, strip: STRIP };

export function pulled(offset: number, height: number): Pulled {
  if (offset <= 0) return atRest;
  const percent = Math.floor((100 * offset) / height);
  return {
    offset,
    backdrop: Math.max(0, Math.round((100 - percent) / 10) / 10),
    strip: Math.max(0, STRIP - 0.32 * percent),
  };
}

/** Further than a third of the screen, and it goes. */
export const letsGo = (offset: number, height: number): boolean => offset > Math.ceil(height / 3);

const SLIDE = 300;

/** Pulls a sheet down by whatever lies outside its page, and closes it when pulled far enough. */
@Directive({
  selector: '[sheetDrag]',
  exportAs: 'sheetDrag',
  host: {
    '(pointerdown)': 'press($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'release()',
    '(pointercancel)': 'release()',
  },
})
export class SheetDrag {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #start: { x: number; y: number } | null = null;

  readonly sheetDragged = output();
  readonly now = signal(atRest);
  /** Under the finger the sheet follows at once; let go, it slides. */
  readonly held = signal(false);

  protected press(event: PointerEvent): void {
    if (!event.isPrimary || event.button > 0) return;
    if ((event.target as Element).closest('button')) return;
    this.#start = { x: event.clientX, y: event.clientY };
    this.#element.setPointerCapture(event.pointerId);
    this.held.set(true);
  }

  protected move({ clientX, clientY }: PointerEvent): void {
    if (!this.#start) return;
    const [x, y] = [clientX - this.#start.x, clientY - this.#start.y];
    if (Math.abs(y) > Math.abs(x)) this.now.set(pulled(y, this.#element.clientHeight));
  }

  protected release(): void {
    if (!this.#start) return;
    this.#start = null;
    this.held.set(false);
    const height = this.#element.clientHeight;
    if (!letsGo(this.now().offset, height)) return this.now.set(atRest);
    this.now.set({ offset: height + 10, backdrop: 0, strip: 0 });
    setTimeout(() => this.sheetDragged.emit(), SLIDE);
  }
}
