import { ApplicationRef, computed, DestroyRef, effect, inject, Service } from '@angular/core';

/** Two taps on one spot within this time, in milliseconds, are a double tap. */
const DOUBLE_TAP = 400;
/** A finger comes down again within so many px; the next button lies further away. */
const SPOT = 30;

/** A finger or a mouse button that goes down. */
interface Press {
  x: number;
  y: number;
  at: number;
  /** Earlier for the second half of a double tap: when its first half went down. */
  since: number;
  byMouse: boolean;
}

/**
 * A tap counts for what showed when the finger came down, and a double tap is one tap: for finger,
 * mouse and keyboard. What costs something or can't be undone waits by itself: see `act-button`.
 *
 * Windows, pages and screens tell by themselves when they come up; for anything else that takes the
 * place of a button there is `tapsBelongTo`.
 */
@Service()
export class TapGuard {
  readonly #app = inject(ApplicationRef);
  /** When what shows now was made, and when it was first drawn. */
  #madeAt = 0;
  #drawnAt = 0;
  /** The last few: on a busy page the next finger may come down before the click of the first. */
  #presses: Press[] = [];
  #keyAt = 0;

  constructor() {
    const end = new AbortController();
    const options = { capture: true, signal: end.signal };
    addEventListener('pointerdown', (event) => this.#pointerDown(event), options);
    addEventListener('mousedown', (event) => this.#mouseDown(event), options);
    addEventListener('click', (event) => this.#click(event), options);
    addEventListener('keydown', (event) => this.#keyDown(event), options);
    for (const name of ['ionModalWillPresent', 'ionAlertWillPresent'])
      addEventListener(name, () => this.renew(), options);
    addEventListener('ionModalDidDismiss', () => this.uncover(), options);
    inject(DestroyRef).onDestroy(() => end.abort());
  }

  /** Something else comes to lie under the finger. */
  renew(): void {
    this.#madeAt = performance.now();
    this.#drawnAt = Infinity;
    requestAnimationFrame(() => (this.#drawnAt = performance.now()));
  }

  /** A window has gone. What lay beneath it was drawn long ago, and takes taps at once. */
  uncover(): void {
    this.#madeAt = performance.now();
    if (this.#drawnAt < Infinity) this.#drawnAt = this.#madeAt;
  }

  #pointerDown(event: PointerEvent): void {
    const { x, y, pointerType } = event;
    const at = timeOf(event);
    const last = this.#presses.at(-1);
    const isSecond =
      last && isNear(event, last) && last.since === last.at && at < last.at + DOUBLE_TAP;
    const press = { x, y, at, since: isSecond ? last.at : at, byMouse: pointerType === 'mouse' };
    this.#presses = [...this.#presses.slice(-2), press];
  }

  #pressOf(event: MouseEvent): Press | undefined {
    // A finger may have slid along its button.
    const press = this.#presses.findLast((one) => isNear(event, one)) ?? this.#presses.at(-1);
    // The browser itself tells a mouse's double click from two quick ones.
    if (press?.byMouse && event.detail < 2) press.since = press.at;
    return press;
  }

  /** A press that does nothing leaves the focus, and a phone's keyboard, in the field that has just come. */
  #mouseDown(event: MouseEvent): void {
    const press = this.#pressOf(event);
    if (press && press.since < this.#drawnAt) ignore(event);
  }

  #click(event: MouseEvent): void {
    const press = this.#pressOf(event);
    // A key was judged when it went down, and a screen reader's click has no press at all.
    if (!event.detail || !press) return;
    // What the tap before has changed shows first.
    this.#app.tick();
    if (press.since >= this.#drawnAt) return;
    ignore(event);
    // One that does nothing begins no double tap: the next one counts.
    press.since = 0;
  }

  /** Two quick ones are meant: whoever answers by keyboard reads and presses at full speed. */
  #keyDown(event: KeyboardEvent): void {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    // A key that is held down was pressed once.
    if (!event.repeat) this.#keyAt = timeOf(event);
    this.#app.tick();
    if (this.#keyAt < this.#madeAt) ignore(event);
  }
}

const isNear = ({ x, y }: MouseEvent, press: Press): boolean =>
  Math.hypot(x - press.x, y - press.y) <= SPOT;

function ignore(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** When it was made, which may be long ago on a busy page. Were a web view's clocks to differ, no tap is lost for good. */
export function timeOf({ timeStamp }: Event): number {
  return Math.max(timeStamp, performance.now() - 1000);
}

/**
 * For what takes another thing's place without a window or a screen of its own; in the constructor of
 * its component. Taps count for what `shown` named when the finger came down.
 *
 *     tapsBelongTo(() => this.slot().start);
 */
export function tapsBelongTo(shown: () => unknown): void {
  const guard = inject(TapGuard);
  const view = computed(shown);
  effect(() => {
    view();
    guard.renew();
  });
}
