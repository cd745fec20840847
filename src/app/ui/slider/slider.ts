/*
 * Moves the host's elements either as a strip between two ends or, without `inline`, as a carousel
 * that goes round. Measuring fills the signals for count and sizes, and from these follow the
 * ends, the arrows and the bullets. What the student or the timer asks for ends in #glideTo for a
 * strip and in #turnTo for a carousel; both record the place of rest and start the glide. The
 * strip object exists only after the first render, so nothing may use it before.
 */
import {
  afterNextRender,
  afterRenderEffect,
  computed,
  Directive,
  ElementRef,
  inject,
  linkedSignal,
  output,
  signal,
  type Signal,
  untracked,
} from '@angular/core';
import { numberToArray } from '../../core/util/utils';
import { wantsLessMotion } from '../../platform/less-motion';
import { untilDestroyed } from '../gestures/until-destroyed';
import { Drag, type Release } from './drag';
import { followSizes, measure } from './measure';
import { clamp, coast, indexOf, stretched } from './motion';
import { readConfig, type SliderConfig } from './slider-config';
import { Strip } from './strip';

/** Moves the elements of its host as one strip. They stay where the page's template put them. */
@Directive({
  host: {
    class: 'dirslider',
    '[class.dirslider_carousel]': '!config().inline',
    '[class.dirslider_vertical]': 'vertical()',
    '[class.dirslider_columns]': 'columns() > 0',
    '[class.dirslider_still]': '!draggable()',
    '[style.--columns]': 'columns() || null',
    '[style.height.px]': 'vertical() ? config().verticalLimit : null',
  },
})
export abstract class Slider {
  protected abstract readonly given: Signal<SliderConfig | ''>;
  /** One row is as wide as its widest element times their number. */
  protected readonly evenRow: boolean = false;

  /** False after a drag, true after a tap. */
  readonly canClick = output<boolean>();

  /**
   * Each new input is merged into the value before it, so a key that the page no longer gives
   * stays in force.
   */
  protected readonly config = linkedSignal<SliderConfig | '', SliderConfig>({
    // An arrow function, because the subclass sets `given` only after the fields of this class.
    source: () => this.given(),
    computation: (given, previous) => readConfig(previous?.value ?? {}, given),
  });
  protected readonly vertical = computed(() => !!this.config().inline && !!this.config().vertical);
  protected readonly columns = computed(() => {
    const { inline, nblines } = this.config();
    if (!inline || this.vertical()) return 0;
    // Five elements in two rows need three columns.
    if (nblines === 2) return Math.ceil(this.count() / 2);
    return this.evenRow ? this.count() : 0;
  });

  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #drag: Drag;
  #strip!: Strip;
  #items: HTMLElement[] = [];

  protected readonly count = signal(0);
  protected readonly places = computed(() => numberToArray(this.count()));
  /** The size of the place that shows the strip, along the way it moves. */
  readonly #view = signal(0);
  readonly #length = signal(0);
  /** Where the strip rests, in px: 0 or less for a strip. A carousel counts elements instead, without end. */
  readonly #rest = signal(0);
  /**
   * Counts on past the last element and below 0: with 4 elements, position 5 shows element 1 and
   * -1 shows element 3.
   */
  readonly #position = signal(0);
  #movedByUser = false;
  #timer?: ReturnType<typeof setTimeout>;

  protected readonly current = computed(() => indexOf(this.#position(), this.count()));
  /**
   * The lowest offset: a view of 300 px and a length of 1000 give -700. A strip that fits gives 0.
   */
  readonly #end = computed(() => Math.min(0, this.#view() - this.#length()));
  protected readonly draggable = computed(() =>
    this.config().inline ? this.#end() < -1 : this.count() > 1,
  );
  protected readonly atStart = computed(() => !!this.config().inline && this.#rest() >= 0);
  protected readonly atEnd = computed(() => !!this.config().inline && this.#rest() <= this.#end());
  /**
   * A horizontal strip that is too long has arrows unless they are forbidden. A vertical strip or
   * a carousel must ask for them, and the carousel must also be wider than 250 px.
   */
  protected readonly arrows = computed(() => {
    const { inline, arrows, forceRemoveArrows } = this.config();
    if (!this.draggable()) return false;
    if (inline && !this.vertical()) return !forceRemoveArrows;
    return !!arrows && (this.vertical() || this.#view() > 250);
  });
  protected readonly bullets = computed(() => {
    // The last bullet needs no gap of 6 px after it: ten bullets at 18 px take 174 px.
    const each = innerWidth > 768 ? 18 : 22;
    return !!this.config().bullets && this.count() > 1 && this.count() * each - 6 <= this.#view();
  });

  constructor() {
    const signal = untilDestroyed();
    const listen = { signal };
    signal.addEventListener('abort', () => clearTimeout(this.#timer));
    this.#drag = new Drag(this.#host, signal, {
      along: () => (this.vertical() ? 'y' : 'x'),
      canDrag: () => this.draggable(),
      start: () => this.#catch(),
      move: (way, from) => this.#follow(way, from),
      end: (drag) => this.#letGo(drag),
      canClick: (can) => this.canClick.emit(can),
    });
    document.addEventListener('keydown', (event) => this.#key(event), listen);
    this.#host.addEventListener('focusin', (event) => this.#show(event.target as Element), listen);

    afterNextRender(() => {
      const element = this.#host.firstElementChild as HTMLElement;
      this.#strip = new Strip(element, this.vertical);
      followSizes(this.#host, element, signal, () => this.#layOut());
    });
    // A new configuration brings a strip back to its start.
    afterRenderEffect(() => {
      // The configuration is read outside `untracked`, so that it alone starts this effect.
      // #layOut also reads #rest: if that were tracked, each glide would bring the strip back to
      // its start.
      if (!this.config().inline || !this.#strip) return;
      untracked(() => {
        this.#movedByUser = false;
        this.#rest.set(0);
        this.#layOut();
      });
    });
  }

  /** 1 goes back, -1 goes on: by one element, or by what a strip shows at once. */
  processClickArrow(direction: number): void {
    // Before the first layout `draggable` is false, which keeps this from reaching a strip that
    // isn't there yet. A click during a glide is dropped.
    if (!this.draggable() || this.#strip.gliding) return;
    this.#taken();
    if (this.config().inline) this.#glideTo(this.#rest() + direction * this.#view());
    else this.#turnTo(this.#position() - direction);
  }

  protected processClickBullet(index: number): void {
    if (this.#strip.gliding) return;
    this.#taken();
    // Stays in the present round: at position 6 of 4, bullet 3 leads to 7, not back to 3.
    this.#turnTo(this.#position() + index - this.current());
  }

  /**
   * Runs after each change of size and each new configuration of a strip. It refreshes the sizes
   * first, since #end depends on them, and then puts the strip in its place without a glide.
   */
  #layOut(): void {
    const { inline, verticalLimit = 0, startAt, nblines } = this.config();
    const vertical = this.vertical();
    const shape = { vertical, limit: verticalLimit, even: this.columns() > 0 };
    const sizes = measure(this.#host, this.#strip.element, shape);
    if (!sizes) return;
    this.#items = sizes.items;
    this.count.set(sizes.items.length);
    this.#view.set(sizes.view);
    this.#length.set(sizes.length);
    // Under a finger only the sizes are renewed; moving the strip now would pull it away.
    if (this.#drag.held) return;
    if (inline) {
      // `startAt` counts from 1: 3 takes items[2] and puts its edge at the start of the view. Once
      // the student has moved the strip, it keeps its place, as far as the new end allows.
      const first = startAt && nblines !== 2 && !this.#movedByUser && sizes.items[startAt - 1];
      const offset = first ? -(vertical ? first.offsetTop : first.offsetLeft) : this.#rest();
      const rest = clamp(offset, this.#end(), 0);
      // `put` would cut short a glide that already leads to the right place.
      if (this.#strip.gliding && rest === this.#rest()) return;
      this.#rest.set(rest);
      this.#strip.put(rest);
    } else {
      this.#strip.turn(sizes.items, this.#position());
      this.#strip.put(-this.#position() * sizes.view);
    }
    this.#armAutoSlide();
  }

  #glideTo(offset: number, time = ''): void {
    // Records the goal, not the place seen on the way, so the arrows know at once whether an end
    // is reached.
    this.#rest.set(clamp(offset, this.#end(), 0));
    this.#strip.glide(this.#rest(), time);
  }

  #turnTo(position: number, from = this.#position()): void {
    // Elements are arranged for the middle of the way, so that both the old and the new one are in
    // sight. From 3 to 4 of 4 that is 3.5: element 0 stands at 4, next to element 3.
    this.#strip.turn(this.#items, (from + position) / 2);
    this.#position.set(position);
    this.#strip.glide(-position * this.#view());
    this.#armAutoSlide();
  }

  /** Stops the strip where it is, under the finger. */
  #catch(): number {
    const rest = this.config().inline ? this.#rest() : -this.#position() * this.#view();
    // The place on screen must be read before `put` switches the transition off.
    const offset = this.#strip.gliding ? this.#strip.seen() : rest;
    this.#strip.put(offset);
    return offset;
  }

  #follow(way: number, from: number): void {
    const { inline, bounce } = this.config();
    const offset = from + way;
    if (inline) {
      this.#strip.put(bounce ? stretched(offset, this.#end()) : clamp(offset, this.#end(), 0));
      return;
    }
    const rest = -this.#position() * this.#view();
    // One drag shows at most the neighbour on either side.
    const held = clamp(offset, rest - this.#view(), rest + this.#view());
    this.#strip.turn(this.#items, -held / this.#view());
    this.#strip.put(held);
  }

  #letGo({ way, from, ...flick }: Release): void {
    const { inline, decelerate } = this.config();
    if (inline) {
      if (way) this.#movedByUser = true;
      const calm = wantsLessMotion();
      const further = decelerate && !this.vertical() && !calm ? coast(flick) : 0;
      this.#glideTo(from + way + further, further ? '900ms cubic-bezier(0.1, 0.8, 0.2, 1)' : '');
      return;
    }
    const held = -(from + way) / this.#view();
    // A drag must pass a third of the view to change the element. With 300 px, -120 leads from
    // position 2 to 3, while -80 glides back to 2.
    const changes = Math.abs(way) > this.#view() / 3;
    if (changes) this.#taken();
    this.#turnTo(this.#position() - (changes ? Math.sign(way) : 0), held);
  }

  /**
   * Each slider listens on the document, so that hovering is enough to use the keys.
   * preventDefault also tells the next slider that this key is taken, and fields where one types
   * keep their arrows.
   */
  #key(event: KeyboardEvent): void {
    const direction = { ArrowLeft: 1, ArrowRight: -1 }[event.key];
    const taken = event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey;
    if (!direction || taken) return;
    if (!this.#host.matches(':hover, :focus-within') || !this.draggable()) return;
    if ((event.target as Element).closest?.('input, textarea, select, [contenteditable]')) return;
    event.preventDefault();
    this.processClickArrow(direction);
  }

  /** What the keyboard reaches comes into sight. */
  #show(target: Element): void {
    const index = this.#items.findIndex((item) => item.contains(target));
    const item = this.#items[index];
    // Focus that comes from a click normally doesn't match :focus-visible, so the strip stays
    // still under the pointer.
    if (!item || !this.draggable() || !target.matches(':focus-visible')) return;
    if (!this.config().inline && index === this.current()) return;
    this.#taken();
    if (!this.config().inline) return this.#turnTo(this.#position() + index - this.current());
    const [start, size] = this.vertical()
      ? [item.offsetTop, item.offsetHeight]
      : [item.offsetLeft, item.offsetWidth];
    // Moves no further than needed. With a view of 300 px at rest 0, an element of 100 px at 500
    // brings the strip to -300; one already in full sight moves nothing.
    this.#glideTo(clamp(this.#rest(), -start, this.#view() - start - size));
  }

  /**
   * Only a new configuration of a strip resets #movedByUser, so a carousel that was moved once no
   * longer slides by itself.
   */
  #taken(): void {
    this.#movedByUser = true;
    clearTimeout(this.#timer);
  }

  /**
   * Clearing first keeps it to one timer. When the time is up during a drag, with focus inside or
   * with less motion wanted, it waits another full interval.
   */
  #armAutoSlide(): void {
    clearTimeout(this.#timer);
    const { autoSlide, timer = 5 } = this.config();
    if (!autoSlide || this.#movedByUser || this.#items.length < 2) return;
    this.#timer = setTimeout(() => {
      const calm = wantsLessMotion();
      if (calm || this.#drag.held || this.#host.matches(':focus-within')) this.#armAutoSlide();
      else this.#turnTo(this.#position() + 1);
    }, timer * 1000);
  }
}
