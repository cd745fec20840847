/*
 * Follows a pinch with a fixed copy of the host, laid over a dark backdrop at the end of the body.
 * A touch by two fingers builds both, moves transform the copy, and the first finger lifted sends
 * it back before a timer removes it. The host itself is not changed by the gesture.
 */
import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { untilDestroyed } from './until-destroyed';

interface Pinch {
  spread: number;
  x: number;
  y: number;
}

/**
 * Needs two touches at least; callers check the count. The point is the middle between the
 * fingers, in viewport pixels.
 */
function pinchOf(touches: TouchList): Pinch {
  const [first, second] = [touches[0]!, touches[1]!];
  return {
    spread: Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY),
    x: (first.clientX + second.clientX) / 2,
    y: (first.clientY + second.clientY) / 2,
  };
}

/** Two fingers enlarge a copy of the element over the page; it glides back when they let go. */
@Directive({ selector: '[appZoom]', host: { '[style.touch-action]': '"pan-x pan-y"' } })
export class ZoomDirective {
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Set while the fingers hold the copy; null while it glides back.
   */
  #start: Pinch | null = null;
  #copy?: HTMLElement;
  #backdrop?: HTMLElement;
  #removal?: ReturnType<typeof setTimeout>;

  constructor() {
    const signal = untilDestroyed();
    this.#host.addEventListener('touchstart', (event) => this.#begin(event), {
      signal,
      passive: true,
    });
    // Not passive, or `preventDefault` in `#move` would be ignored and the page could scroll
    // along.
    this.#host.addEventListener('touchmove', (event) => this.#move(event), {
      signal,
      passive: false,
    });
    document.addEventListener('touchend', () => this.#release(), { signal });
    document.addEventListener('touchcancel', () => this.#release(), { signal });
    addEventListener('resize', () => this.#remove(), { signal });
    // The copy hangs on the body, so it would outlive the host.
    inject(DestroyRef).onDestroy(() => this.#remove());
  }

  #begin({ touches }: TouchEvent): void {
    if (touches.length !== 2) return;
    // An earlier copy may still be gliding back, and its timer would take the new one away.
    this.#remove();
    const start = pinchOf(touches);
    this.#start = start;
    const place = this.#host.getBoundingClientRect();

    this.#backdrop = document.createElement('div');
    this.#backdrop.className = 'qrn_zoom_bg';
    Object.assign(this.#backdrop.style, {
      position: 'fixed',
      inset: '0',
      zIndex: '1071',
      background: 'rgb(27 29 34 / 70%)',
      transition: 'opacity var(--motion-change)',
    });

    const copy = this.#host.cloneNode(true) as HTMLElement;
    // The double takes neither focus nor clicks.
    copy.inert = true;
    for (const media of copy.querySelectorAll<HTMLElement>(':scope > img, :scope > video')) {
      media.style.width = '100%';
    }
    // Viewport coordinates suit a fixed position. The origin is the fingers' middle within the
    // copy: a middle at 120 over a host at 20 gives 100px.
    Object.assign(copy.style, {
      position: 'fixed',
      zIndex: '1072',
      overflow: 'hidden',
      margin: '0',
      left: `${place.left}px`,
      top: `${place.top}px`,
      width: `${place.width}px`,
      height: `${place.height}px`,
      transformOrigin: `${start.x - place.left}px ${start.y - place.top}px`,
      willChange: 'transform',
    });
    this.#copy = copy;
    document.body.append(this.#backdrop, copy);
  }

  #move(event: TouchEvent): void {
    if (!this.#start || !this.#copy || event.touches.length !== 2) return;
    event.preventDefault();
    const { spread, x, y } = pinchOf(event.touches);
    // Fingers 100 pixels further apart on a height of 700 give 1 + 700 / 700 = 2; closer together
    // than at the start stays at 1.
    const scale = Math.max(1, 1 + (7 * (spread - this.#start.spread)) / innerHeight);
    const shift = `${x - this.#start.x}px, ${y - this.#start.y}px`;
    this.#copy.style.transform = `translate(${shift}) scale(${scale})`;
  }

  #release(): void {
    // Every lifted finger ends up here, also after touches elsewhere; only the first after a pinch
    // counts.
    if (!this.#start) return;
    this.#start = null;
    // A resize removes the copy in mid-pinch but leaves `#start` set.
    if (!this.#copy || !this.#backdrop) return;
    this.#copy.classList.add('qrn_zoom_animated');
    this.#copy.style.transition = 'transform var(--motion-enter)';
    this.#copy.style.transform = 'none';
    this.#backdrop.style.opacity = '0';
    // A glide longer than this would be cut short.
    this.#removal = setTimeout(() => this.#remove(), 300);
  }

  #remove(): void {
    clearTimeout(this.#removal);
    this.#copy?.remove();
    this.#backdrop?.remove();
    this.#copy = this.#backdrop = undefined;
  }
}
