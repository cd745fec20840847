interface Strip {
  along(): 'x' | 'y';
  canDrag(): boolean;
  /** A press: gives where the strip is. */
  start(): number;
  move(way: number, from: number): void;
  end(drag: Release): void;
  canClick(can: boolean): void;
}

export interface Release {
  way: number;
  from: number;
  distance: number;
  seconds: number;
  lastStep: number;
  windowWidth: number;
}

/** A finger trembles: below this many px, a press is a tap. */
const TAP = 6;

/** Follows the finger or the mouse that drags a strip; the click that ends a drag opens nothing. */
export class Drag {
  #press: { event: PointerEvent; from: number; at: PointerEvent; lastStep: number } | null = null;
  #dragging = false;
  #swallowClick = false;
  readonly #host: HTMLElement;
  readonly #signal: AbortSignal;
  readonly #strip: Strip;

  constructor(host: HTMLElement, signal: AbortSignal, strip: Strip) {
    this.#host = host;
    this.#signal = signal;
    this.#strip = strip;
    const listen = { signal };
    host.addEventListener('pointerdown', (event) => this.#down(event), listen);
    host.addEventListener('pointermove', (event) => this.#move(event), listen);
    host.addEventListener('pointerup', (event) => this.#up(event), listen);
    host.addEventListener('pointercancel', () => this.#stop(), listen);
    host.addEventListener('dragstart', (event) => event.preventDefault(), listen);
    host.addEventListener('click', (event) => this.#click(event), { signal, capture: true });
  }

  get held(): boolean {
    return this.#press !== null;
  }

  #down(event: PointerEvent): void {
    if (!event.isPrimary || event.button || this.#onControl(event)) return;
    this.#swallowClick = false;
    if (!this.#strip.canDrag()) return;
    this.#press = { event, from: this.#strip.start(), at: event, lastStep: 0 };
  }

  #move(event: PointerEvent): void {
    const press = this.#press;
    if (!press || !event.isPrimary) return;
    // The button was let go outside.
    if (!event.buttons) return this.#stop();
    const [way, across] = this.#way(event);
    if (!this.#dragging) {
      if (Math.abs(way) < TAP || Math.abs(way) <= Math.abs(across)) return;
      this.#dragging = true;
      this.#host.setPointerCapture(event.pointerId);
    }
    press.lastStep = way - this.#way(press.at)[0];
    press.at = event;
    this.#strip.move(way, press.from);
  }

  #up(event: PointerEvent): void {
    if (!event.isPrimary || this.#onControl(event)) return;
    this.#swallowClick = this.#dragging;
    this.#stop(event);
    this.#strip.canClick(!this.#swallowClick);
    // The "no" is for this release alone: a page that keeps it would lose the next tap, and Tab.
    if (this.#swallowClick) setTimeout(() => this.#signal.aborted || this.#strip.canClick(true));
  }

  /** Without a release, the strip goes back to where it may rest. */
  #stop(event?: PointerEvent): void {
    const press = this.#press;
    const [way, across] = event && this.#dragging ? this.#way(event) : [0, 0];
    this.#press = null;
    this.#dragging = false;
    if (!press) return;
    const rested = !event || event.timeStamp - press.at.timeStamp > 100;
    this.#strip.end({
      way,
      from: press.from,
      distance: Math.hypot(way, across),
      seconds: event ? (event.timeStamp - press.event.timeStamp) / 1000 : 0,
      lastStep: rested ? 0 : press.lastStep,
      windowWidth: innerWidth,
    });
  }

  /** The way since the press, along the strip and across it. */
  #way(event: PointerEvent): [number, number] {
    const from = this.#press!.event;
    const [x, y] = [event.clientX - from.clientX, event.clientY - from.clientY];
    return this.#strip.along() === 'x' ? [x, y] : [y, x];
  }

  #onControl(event: Event): boolean {
    const control = '.dirslider_btLeft, .dirslider_btRight, .dirslider_bullet';
    return !this.#dragging && !!(event.target as Element).closest(control);
  }

  #click(event: MouseEvent): void {
    if (!this.#swallowClick || !event.detail) return;
    this.#swallowClick = false;
    event.preventDefault();
    event.stopPropagation();
  }
}
