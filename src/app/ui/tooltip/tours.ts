/*
 * Walks through a tour by index: `launch` enters `#go`, which shows a step and sets a timer for
 * the following one, while the card's buttons call `#go` too. The index is written into the tour
 * object itself, so when a step lies on another page, this run stops and a launch there with the
 * same object resumes at that step.
 */
import {
  ApplicationRef,
  createComponent,
  type ComponentRef,
  EnvironmentInjector,
  inject,
  Service,
} from '@angular/core';
import { Router } from '@angular/router';
import { Links } from '../../core/ports/links';
import { TourCard } from './tour-card';
import type { UserTour } from './user-tour';

/** Runs guided tours, one at a time. */
@Service()
export class Tours {
  readonly #router = inject(Router);
  readonly #links = inject(Links);
  readonly #app = inject(ApplicationRef);
  readonly #environmentInjector = inject(EnvironmentInjector);

  #tour: UserTour | null = null;
  #owner: object | null = null;
  #card: ComponentRef<TourCard> | null = null;
  #timer?: ReturnType<typeof setTimeout>;

  /** Over a tour on the screen it ends that one, and starts nothing. */
  launch(tour: UserTour, owner: object): void {
    if (!tour.launch || !tour.tour?.length) return;
    if (this.#card) return this.stop();
    this.#tour = tour;
    this.#owner = owner;
    // A launch never navigates: if the step belongs to another page, the run just stops.
    this.#go(tour.step ?? 0, false);
  }

  /** The page that showed a tour is gone; its next page goes on with it. */
  left(owner: object): void {
    if (owner === this.#owner) this.stop();
  }

  stop(): void {
    clearTimeout(this.#timer);
    this.#card?.destroy();
    this.#card = this.#tour = this.#owner = null;
  }

  #go(index: number, opens = true): void {
    clearTimeout(this.#timer);
    const tour = this.#tour;
    const step = tour?.tour?.[index];
    if (!tour || !step) return this.stop();
    // Written before the page may change, as `stop` forgets the tour but not this number.
    tour.step = index;
    // "/documents" compares as "documents"; a query in the address counts as well.
    if (this.#router.url.slice(1) !== step.url) {
      this.stop();
      if (opens) void this.#links.open(step.redirect ?? step.url);
      return;
    }
    const target = document.getElementById(step.id);
    // Without the element the card goes and no timer is set, but tour and owner stay.
    if (!target) return this.#close();
    // One card serves all steps on a page; only its inputs change.
    const card = (this.#card ??= this.#open());
    card.setInput('step', step);
    card.setInput('target', target);
    card.setInput('first', index === 0);
    card.setInput('last', index === (tour.tour?.length ?? 0) - 1);
    // After the last step the next index finds no step, and `#go` stops the tour.
    this.#timer = setTimeout(() => this.#go(index + 1), step.duration || 5000);
  }

  #open(): ComponentRef<TourCard> {
    const card = createComponent(TourCard, { environmentInjector: this.#environmentInjector });
    card.instance.move.subscribe((way) => {
      const now = this.#tour?.step ?? 0;
      if (way === 'stop') this.stop();
      else this.#go(way === 'next' ? now + 1 : Math.max(0, now - 1));
    });
    document.body.append(card.location.nativeElement as HTMLElement);
    this.#app.attachView(card.hostView);
    return card;
  }

  #close(): void {
    this.#card?.destroy();
    this.#card = null;
  }
}
