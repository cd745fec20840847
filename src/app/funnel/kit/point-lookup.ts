/*
 * Holds one address search as signals that a screen can read. `search` clears the last outcome
 * through `forget`, notes the number that `forget` has just drawn, and writes its answer only
 * while that number is still the newest.
 */
import { signal } from '@angular/core';
import type { Result } from '../../core/result';
import type { Place } from '../../platform/map/geocoder';
import type { Position } from '../../platform/map/position';
import type { Problem } from './step-problem';

const FAILED = {
  text: 'La recherche des points de rendez-vous a échoué. Vérifie ta connexion, puis réessaie.',
  passing: true,
};
const NOTHING = {
  text: 'Il n’y a pas encore de point de rendez-vous près de cette adresse.',
  passing: false,
};

/** An address and what lies around it. It outlives its screen; only the newest search counts. */
export class PointLookup<Found> {
  readonly text = signal('');
  readonly place = signal<Place | null>(null);
  readonly found = signal<Found | null>(null);
  readonly busy = signal(false);
  readonly problem = signal<Problem | null>(null);
  readonly #look: (position: Position) => Promise<Result<Found | null>>;
  #newest = 0;

  constructor(look: (position: Position) => Promise<Result<Found | null>>) {
    this.#look = look;
  }

  /**
   * Without an argument it repeats the last place, as a retry needs; the default is read before
   * `forget` clears it.
   */
  async search(place = this.place()): Promise<void> {
    if (!place) return;
    this.forget();
    const search = this.#newest;
    this.place.set(place);
    this.busy.set(true);
    const answer = await this.#look(place.position);
    // `busy` stays untouched here: it belongs to a newer search, or `forget` has already cleared
    // it.
    if (search !== this.#newest) return;
    this.busy.set(false);
    // An answer that is ok but null is no failure: it gets `NOTHING`, which offers no retry.
    if (answer.ok && answer.value) this.found.set(answer.value);
    else this.problem.set(answer.ok ? NOTHING : FAILED);
  }

  /** The text is no longer the place that was searched. */
  forget(): void {
    this.#newest++;
    this.place.set(null);
    this.found.set(null);
    this.problem.set(null);
    this.busy.set(false);
  }
}
