import { signal } from '@angular/core';
import type { Result } from '../../../core/result';
import type { Position } from '../../../platform/map/position';
import type { MapFrame } from '../../../ui/map/map-frame';
import type { HalfDay } from './half-days';

/** A meeting point near the searched address. */
export interface FoundPoint {
  id: string;
  name: string;
  position: Position;
  /** In kilometres. */
  distance?: number;
  availabilities?: readonly HalfDay[] | null;
  /** The day, for a point without free half-days. */
  next_availability?: string | null;
}

/** What a map of meeting points shows: the search, its results, the chosen point, the view. */
export class PointSearch<T extends FoundPoint = FoundPoint> {
  /** Of the address field. */
  readonly text = signal('');
  readonly state = signal<'none' | 'searching' | 'found' | 'failed'>('none');
  readonly results = signal<readonly T[]>([]);
  readonly here = signal<Position | null>(null);
  /** The id of the point whose pin and row are marked. */
  readonly active = signal<string | null>(null);
  readonly frame = signal<MapFrame>({ points: [] });

  readonly #nearest: (position: Position) => Promise<Result<readonly T[]>>;
  #searched: Position | null = null;
  #searches = 0;

  constructor(nearest: (position: Position) => Promise<Result<readonly T[]>>) {
    this.#nearest = nearest;
  }

  /** Only the last search's answer shows. */
  async search(position: Position): Promise<void> {
    const nth = ++this.#searches;
    this.#reset(position);
    const answer = await this.#nearest(position);
    if (nth !== this.#searches) return;
    this.state.set(answer.ok ? 'found' : 'failed');
    if (!answer.ok) return;
    this.results.set(answer.value);
    this.here.set(position);
    // Who has chosen a pin meanwhile stays with it.
    if (this.active()) return;
    this.frame.set({ points: [position, ...answer.value.map((point) => point.position)] });
  }

  /** The same place once more, if there is one: after a failure, or for another gearbox. */
  async again(): Promise<void> {
    if (this.#searched) await this.search(this.#searched);
  }

  /** Empties the field; after a search the map goes back to France, unless it `stays`. */
  clear({ stays = false } = {}): void {
    this.#searches++;
    if (this.#searched && !stays) this.frame.set({ points: [] });
    if (!stays) this.active.set(null);
    this.text.set('');
    this.#searched = null;
    this.state.set('none');
    this.results.set([]);
    this.here.set(null);
  }

  /** Marks the point and brings the map to it. */
  show({ id, position }: Pick<FoundPoint, 'id' | 'position'>): void {
    this.active.set(id);
    this.frame.set({ points: [position] });
  }

  #reset(position: Position): void {
    this.#searched = position;
    this.state.set('searching');
    this.results.set([]);
    this.here.set(null);
    this.active.set(null);
  }
}
