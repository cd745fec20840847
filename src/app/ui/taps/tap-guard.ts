import { computed, DestroyRef, effect, inject, Service, untracked } from '@angular/core';

/** Two taps on one spot within this time, in milliseconds, are a double tap. */
const DOUBLE_TAP = 400;
/** Nobody has read what came up, and decided, in less. */
const GLANCE = 200;
/** A finger comes down again within so many px; the next button lies further away. */
const SPOT = 30;
/** By then it has been seen, however often the finger came down meanwhile. */
const SEEN = 1000;

/** A finger, a mouse button or a key that goes down. */
interface Press {
  at: number;
  /** The key's name, or the kind of pointer. */
  by: string;
  x: number;
  y: number;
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
  #frame = 0;
  #last: Press | null = null;
  /** The last press if it was meant for what showed before; what follows on its spot is too. */
  #outdated: Press | null = null;
  /** The press whose click has not come yet. */
  #awaited: Press | null = null;
  readonly #changes = new Set<() => boolean>();

  constructor() {
    const end = new AbortController();
    const options = { capture: true, signal: end.signal };
    const renew = () => this.renew();
    addEventListener('pointerdown', (event) => this.#pointerDown(event), options);
    addEventListener('click', (event) => this.#click(event), options);
    addEventListener('keydown', (event) => this.#keyDown(event), options);
    // Whoever has typed in between means the second Enter too.
    addEventListener('input', () => (this.#outdated = null), options);
    for (const name of ['ionModalWillPresent', 'ionModalDidDismiss', 'ionAlertWillPresent'])
      addEventListener(name, renew, options);
    inject(DestroyRef).onDestroy(() => end.abort());
  }

  /** Something else comes to lie under the finger. */
  renew(): void {
    this.#outdated = this.#last;
    this.#madeAt = performance.now();
    this.#drawnAt = Infinity;
    cancelAnimationFrame(this.#frame);
    this.#frame = requestAnimationFrame(() => (this.#drawnAt = performance.now()));
  }

  /** No tap counts while `isChanged` says so: what shows is no longer true. Gives a way to end it. */
  watch(isChanged: () => boolean): () => void {
    this.#changes.add(isChanged);
    return () => void this.#changes.delete(isChanged);
  }

  #pointerDown(event: PointerEvent): void {
    this.#awaited = this.#note(event, event.pointerType, event, this.#drawnAt);
  }

  #click(event: MouseEvent): void {
    const press = this.#awaited;
    this.#awaited = null;
    // A key was judged when it went down, and a screen reader's click has no press at all.
    if (!event.detail || !press) return;
    // The browser itself tells a mouse's double click from two quick ones.
    const isSingle = press.by === 'mouse' && event.detail < 2;
    if (isSingle && press.at >= this.#drawnAt) this.#outdated = null;
    this.#judge(event);
  }

  #keyDown(event: KeyboardEvent): void {
    // A key that is held down was pressed once. It may follow before the frame: the focus is there.
    if (!event.repeat) this.#note(event, event.key, { x: 0, y: 0 }, this.#madeAt);
    if (event.key === 'Enter' || event.key === ' ') this.#judge(event);
  }

  #note({ timeStamp }: Event, by: string, { x, y }: { x: number; y: number }, since: number) {
    // Were a web view's two clocks to differ, it would lose every tap.
    const press = { at: Math.max(timeStamp, performance.now() - SEEN), by, x, y };
    this.#outdated = press.at < since || this.#isSecond(press) ? press : null;
    this.#last = press;
    return press;
  }

  #isSecond({ at, by, x, y }: Press): boolean {
    const first = this.#outdated;
    if (first?.by !== by || Math.hypot(x - first.x, y - first.y) > SPOT) return false;
    const until = Math.max(first.at + DOUBLE_TAP, this.#drawnAt + GLANCE);
    return at < Math.min(until, this.#drawnAt + SEEN);
  }

  #judge(event: Event): void {
    const isOutdated = this.#outdated !== null && this.#outdated === this.#last;
    if (!isOutdated && ![...this.#changes].some((isChanged) => isChanged())) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }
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
  effect((onCleanup) => {
    const drawn = view();
    guard.renew();
    onCleanup(guard.watch(() => untracked(view) !== drawn));
  });
}
