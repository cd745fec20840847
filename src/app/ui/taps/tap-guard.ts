import { computed, DestroyRef, effect, inject, Service, untracked } from '@angular/core';

/** Two taps on one spot within this time, in milliseconds, are a double tap. */
const DOUBLE_TAP = 400;
/** Nobody has read what came up, and decided, in less. */
const GLANCE = 200;
/** The same before what costs something or can't be undone: there, tapping on in haste is no answer. */
const DECISION = 800;
/** By then it has been seen, however often the finger came down meanwhile. */
const SEEN = 1000;
/** A finger comes down again within so many px; the next button lies further away. */
const SPOT = 30;

interface Spot {
  x: number;
  y: number;
}

/** A finger or a mouse button that goes down. */
interface Press extends Spot {
  at: number;
  byMouse: boolean;
  /** It was meant for what showed before. */
  isOutdated: boolean;
}

/**
 * A tap belongs to what the student saw when the finger came down: what was tapped before a window,
 * a page or a screen had been drawn does nothing there, nor does the second half of the double tap
 * that opened it. They all tell by themselves when they come up; for anything else that takes the
 * place of a button there is `tapsBelongTo`.
 */
@Service()
export class TapGuard {
  /** When what shows now was made, and when it was first drawn. */
  #madeAt = 0;
  #drawnAt = 0;
  /** What it takes to read it. */
  #glance = GLANCE;
  #frame = 0;
  /** The last few: on a busy page the next finger may come down before the click of the first. */
  #presses: Press[] = [];
  #keyAt = 0;
  readonly #changes = new Set<() => boolean>();

  constructor() {
    const end = new AbortController();
    const options = { capture: true, signal: end.signal };
    addEventListener('pointerdown', (event) => this.#pointerDown(event), options);
    addEventListener('click', (event) => this.#click(event), options);
    addEventListener('keydown', (event) => this.#keyDown(event), options);
    // Windows are there to be decided in.
    for (const name of ['ionModalWillPresent', 'ionAlertWillPresent'])
      addEventListener(name, () => this.renew({ isDecision: true }), options);
    addEventListener('ionModalDidDismiss', () => this.renew(), options);
    inject(DestroyRef).onDestroy(() => end.abort());
  }

  /** Something else comes to lie under the finger. */
  renew({ isDecision = false } = {}): void {
    for (const press of this.#presses) press.isOutdated = true;
    // A page, its screen and what stands in it may all tell, in any order.
    const isSame = this.#drawnAt === Infinity;
    this.#glance = isDecision ? DECISION : isSame ? this.#glance : GLANCE;
    this.#madeAt = performance.now();
    this.#drawnAt = Infinity;
    cancelAnimationFrame(this.#frame);
    this.#frame = requestAnimationFrame(() => (this.#drawnAt = performance.now()));
  }

  /** Nothing can be pressed while `isChanged` says that what shows is no longer true. Gives a way to end it. */
  watch(isChanged: () => boolean): () => void {
    this.#changes.add(isChanged);
    return () => void this.#changes.delete(isChanged);
  }

  #pointerDown(event: PointerEvent): void {
    const { x, y, pointerType } = event;
    const at = timeOf(event);
    const isOutdated = at < this.#drawnAt || this.#isSecond(at, event);
    const press = { at, x, y, byMouse: pointerType === 'mouse', isOutdated };
    this.#presses = [...this.#presses.slice(-2), press];
  }

  #isSecond(at: number, spot: Spot): boolean {
    const first = this.#lastOn(spot);
    if (!first?.isOutdated) return false;
    const until = Math.max(first.at + DOUBLE_TAP, this.#drawnAt + this.#glance);
    return at < Math.min(until, this.#drawnAt + SEEN);
  }

  #lastOn({ x, y }: Spot): Press | undefined {
    return this.#presses.findLast((press) => Math.hypot(x - press.x, y - press.y) <= SPOT);
  }

  #click(event: MouseEvent): void {
    const press = this.#lastOn(event);
    // A key was judged when it went down, and a screen reader's click has no press at all.
    if (!event.detail || !press) return;
    // The browser itself tells a mouse's double click from two quick ones.
    const isSingle = press.byMouse && event.detail < 2;
    if (isSingle && press.at >= this.#drawnAt) press.isOutdated = false;
    this.#judge(event, press.isOutdated);
  }

  /** Two quick ones are meant: whoever answers by keyboard reads and presses at full speed. */
  #keyDown(event: KeyboardEvent): void {
    // A key that is held down was pressed once.
    if (!event.repeat) this.#keyAt = timeOf(event);
    if (event.key === 'Enter' || event.key === ' ') this.#judge(event, this.#keyAt < this.#madeAt);
  }

  #judge(event: Event, isOutdated: boolean): void {
    if (!isOutdated && ![...this.#changes].some((isChanged) => isChanged())) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }
}

/** When it was made, which may be long ago on a busy page. Were a web view's clocks to differ, no tap is lost for good. */
function timeOf({ timeStamp }: Event): number {
  return Math.max(timeStamp, performance.now() - SEEN);
}

/**
 * For what takes another thing's place without a window or a screen of its own; in the constructor of
 * its component. Taps count for what `shown` named when the finger came down.
 *
 *     tapsBelongTo(() => this.slot().start);
 *
 * With `isDecision`, a button there costs something or can't be undone.
 */
export function tapsBelongTo(shown: () => unknown, options?: { isDecision: boolean }): void {
  const guard = inject(TapGuard);
  const view = computed(shown);
  effect((onCleanup) => {
    const drawn = view();
    guard.renew(options);
    onCleanup(guard.watch(() => untracked(view) !== drawn));
  });
}
