/*
 * Slides and folds a row of projected cards by pointer. `press` notes where a drag starts, `move`
 * tells sideways from up and down and lets the row follow, and `release` lets it glide on or snaps
 * it to a card, whose index it emits. The host styles turn `offset` and `time` into a CSS
 * transition, so the time has to suit each change of offset: 0 under the finger, longer after it.
 */
import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import { Screen } from '../../../../../ui';
import {
  cardAfterDrag,
  expandedAfterDrag,
  glide,
  glides,
  kept,
  offsetOf,
  type Row,
} from './slider-motion';

/** A press that moves less than this, in pixels, is a tap. */
const SLACK = 6;
/**
 * Length of the transition in milliseconds; `press` takes a longer one for a glide.
 */
const SNAP = 300;

interface Drag {
  x: number;
  y: number;
  from: number;
  dx: number;
  /**
   * Vertical distance at the last move, 0 while the drag goes sideways.
   */
  down: number;
  /**
   * Pixels between two moves, positive to the left: from a dx of -10 to -22 it is 12.
   */
  speed: number;
  sideways: boolean;
}

/** The row of cards over a phone's map: dragged sideways it moves, up and down it folds. */
@Component({
  selector: 'card-slider',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      align-items: flex-end;
      gap: var(--space-3);
      width: max-content;
      padding: 0 var(--space-3);
      transition: transform var(--time) cubic-bezier(0.2, 0.7, 0.3, 1);
      user-select: none;
      will-change: transform;
    }
    @media (prefers-reduced-motion: reduce) {
      :host {
        transition: none;
      }
    }
  `,
  host: {
    '[style.transform]': '"translateX(" + offset() + "px)"',
    '[style.--time.ms]': 'time()',
    '(pointerdown)': 'press($event)',
    '(window:pointermove)': 'move($event)',
    '(window:pointerup)': 'release()',
    '(window:pointercancel)': 'release()',
  },
})
export class CardSlider {
  readonly cards = input.required<readonly unknown[]>();
  readonly active = input.required<number>();
  readonly expanded = model.required<boolean>();
  /** A drag ended on this card. */
  readonly reached = output<number>();

  readonly #width = inject(Screen).width;
  readonly #row = computed((): Row => ({ cards: this.cards().length, width: this.#width() }));
  #drag: Drag | null = null;

  /**
   * Drags write to it; a new active card or another width puts it back on the active card.
   */
  protected readonly offset = linkedSignal(() => offsetOf(this.active(), this.#row()));
  protected readonly time = signal(SNAP);

  protected press({ clientX: x, clientY: y, currentTarget }: PointerEvent): void {
    // A row that still glides is caught where it is.
    const from = new DOMMatrix(getComputedStyle(currentTarget as Element).transform).m41;
    this.#drag = { x, y, from, dx: 0, down: 0, speed: 0, sideways: false };
    if (this.time() <= SNAP) return;
    this.time.set(0);
    this.offset.set(from);
  }

  protected move(event: PointerEvent): void {
    const drag = this.#drag;
    if (!drag) return;
    const [dx, dy] = [event.clientX - drag.x, event.clientY - drag.y];
    // Counts only until a direction is found: a drag that returns near its start is still
    // followed.
    if (!drag.sideways && !drag.down && Math.hypot(dx, dy) < SLACK) return;
    if (Math.abs(dx) <= Math.abs(dy) || this.#row().cards === 1) {
      drag.down = dy;
      return;
    }
    // A move that leaves x unchanged keeps the speed of the one before.
    Object.assign(drag, { speed: drag.dx - dx || drag.speed, dx, down: 0, sideways: true });
    this.time.set(0);
    this.offset.set(kept(drag.from + dx, this.#row()));
  }

  protected release(): void {
    const [drag, row] = [this.#drag, this.#row()];
    this.#drag = null;
    // The window also reports releases of presses that began outside the row.
    if (!drag) return;
    this.time.set(SNAP);
    if (drag.sideways || drag.down) swallowClick();
    this.expanded.set(expandedAfterDrag(drag.down, this.expanded()));
    if (!drag.sideways) return;
    if (glides(row)) {
      const { offset, time } = glide(this.offset(), drag.speed, row);
      this.time.set(time);
      return this.offset.set(offset);
    }
    const card = cardAfterDrag(this.offset(), drag.speed, row);
    // Set here as well: after a drag that ends on the active card, `active` doesn't change and
    // would not bring the row back.
    this.offset.set(offsetOf(card, row));
    this.reached.emit(card);
  }
}

/** A drag that ends on a button doesn't press it. */
function swallowClick(): void {
  const swallow = (event: Event) => event.stopPropagation();
  // Capturing on the window comes before the button's own listeners. The timeout removes it even
  // if no click follows, so that the next tap works.
  addEventListener('click', swallow, true);
  setTimeout(() => removeEventListener('click', swallow, true));
}
