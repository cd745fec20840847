/*
 * Draws a step around a target that its creator sets as inputs, and reports the buttons through
 * `move` without changing step itself. After each change of step or target it scrolls the target
 * into view, then measures it and the card; resizing and scrolling only measure again.
 */
import {
  afterRenderEffect,
  Component,
  ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { HoldFocus } from '../dialog/hold-focus';
import { untilDestroyed } from '../gestures/until-destroyed';
import { placeCard } from './place-card';
import type { UserTourStep } from './user-tour';

/** One step of a tour: the page dims around an element, beside which a card explains it. */
@Component({
  selector: 'tour-card',
  imports: [HoldFocus],
  templateUrl: './tour-card.html',
  styleUrl: './tour-card.css',
})
export class TourCard {
  readonly step = input.required<UserTourStep>();
  readonly target = input.required<HTMLElement>();
  readonly first = input(false);
  readonly last = input(false);
  readonly move = output<'next' | 'previous' | 'stop'>();

  /**
   * In window coordinates, like `place`, so any scroll makes both stale.
   */
  protected readonly hole = signal<DOMRect | null>(null);
  protected readonly place = signal<{ left: number; top: number } | null>(null);
  protected readonly card = viewChild.required<ElementRef<HTMLElement>>('card');

  constructor() {
    // Hides Angular's `signal` inside this constructor only.
    const signal = untilDestroyed();
    addEventListener('resize', () => this.#place(), { signal });
    addEventListener('scroll', () => this.#place(), { signal, capture: true, passive: true });
    afterRenderEffect(() => {
      // Read only to be tracked: two steps may share a target, and a new text can change the
      // card's size.
      this.step();
      this.target().scrollIntoView({ block: 'nearest' });
      this.#place();
      // The first or last step has just switched off the button that was pressed.
      if (document.activeElement?.matches('body, :disabled')) this.card().nativeElement.focus();
    });
  }

  #place(): void {
    const hole = this.target().getBoundingClientRect();
    const { offsetWidth: width, offsetHeight: height } = this.card().nativeElement;
    this.hole.set(hole);
    this.place.set(placeCard(hole, { width, height }, innerWidth));
  }
}
