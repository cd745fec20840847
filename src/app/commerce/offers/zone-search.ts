/*
 * Looks up the meeting points around an address and derives the zone from the first. `search` and
 * `clear` write the private signals; readers get read-only views. Each call to either raises
 * `#newest`, which makes earlier lookups outdated.
 */
import { computed, signal } from '@angular/core';
import type { NearestMeetingPoint } from '../../core/meeting-points/meeting-point';
import type { Result } from '../../core/result';
import type { Position } from '../../platform/map/position';
import { type PricingZone, zoneLabel } from './pricing-zone';

type Points = readonly NearestMeetingPoint[];

/** From an address to the meeting points around it, and to the zone of the nearest one. */
export class ZoneSearch {
  readonly #lookUp: (position: Position) => Promise<Result<Points>>;
  readonly #state = signal<'empty' | 'searching' | 'found' | 'failed'>('empty');
  readonly #here = signal<Position | null>(null);
  readonly #points = signal<Points>([]);
  #newest = 0;

  readonly state = this.#state.asReadonly();
  readonly here = this.#here.asReadonly();
  /** The nearest first. */
  readonly points = this.#points.asReadonly();
  readonly nearest = computed(() => this.#points().at(0));
  /**
   * Null while nothing is found, and also when the nearest point lacks a zip code or a priced
   * department; later points are not tried.
   */
  readonly zone = computed((): PricingZone | null => {
    const { departement: department, zipcode } = this.nearest() ?? {};
    const label = zoneLabel(department);
    return label && zipcode && department ? { label, zipCode: zipcode, department } : null;
  });

  constructor(lookUp: (position: Position) => Promise<Result<Points>>) {
    this.#lookUp = lookUp;
  }

  async search(position: Position): Promise<void> {
    // Comes first, as it raises the number read below and empties `#here`.
    this.clear('searching');
    this.#here.set(position);
    const request = this.#newest;
    const points = await this.#lookUp(position);
    // Of two searches numbered 1 and 2, the answer to 1 finds 2 here and is dropped, whichever
    // arrives first.
    if (request !== this.#newest) return;
    if (points.ok) this.#points.set(points.value);
    this.#state.set(points.ok ? 'found' : 'failed');
  }

  /** An answer that is still on its way no longer counts. */
  clear(state: 'empty' | 'searching' | 'failed' = 'empty'): void {
    this.#newest++;
    this.#state.set(state);
    this.#here.set(null);
    this.#points.set([]);
  }
}
