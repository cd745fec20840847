/*
 * Draws the student's position and the meeting points, and decides which part of the map is
 * framed. A pin's id is the point's index as a string, and that is how a tapped pin finds its way
 * back to `active`.
 */
import { Component, computed, input, linkedSignal, model } from '@angular/core';
import { isAutomatic } from '../../core/records/gearbox';
import type { Position } from '../../platform/map/position';
import type { MapPin } from '../../ui/map/map/pin-element';
import { QrnMap } from '../../ui/map/map/qrn-map';

export interface FarPoint {
  name: string;
  position: Position | null;
}

/** The student's address and the nearest meeting points, where none is within reach. */
@Component({
  selector: 'far-map',
  imports: [QrnMap],
  template: `
    <qrn-map
      tell="here"
      [pins]="pins()"
      [active]="'' + active()"
      [here]="here()"
      [frame]="frame()"
      [margins]="{ top: 75, right: 60, bottom: 40, left: 50 }"
      [twoFingers]="true"
      (pinChosen)="choose(+$event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: minmax(260px, 1fr) / minmax(0, 1fr);
      border-radius: var(--radius);
      overflow: hidden;
      isolation: isolate;
    }
  `,
  host: { id: 'map' },
})
export class FarMap {
  readonly here = input.required<Position>();
  /** The nearest first. */
  readonly points = input.required<readonly FarPoint[]>();
  readonly gearbox = input<string | null>(null);
  /** Its place among the points. */
  readonly active = model(0);

  protected readonly pins = computed(() => {
    const activeLook = isAutomatic(this.gearbox()) ? 'automatic' : undefined;
    // A point without a position gets no pin but still uses up its index. Filtering first would
    // shift the ids away from `active`.
    return this.points().flatMap(({ name, position }, i): MapPin[] =>
      position ? [{ id: String(i), position, title: name, activeLook }] : [],
    );
  });
  /**
   * Returns to the nearest point whenever `here` or `points` changes, dropping a frame that a tap
   * has set.
   */
  protected readonly frame = linkedSignal(() => this.#around(0));

  protected choose(index: number): void {
    // Compared before `active` is set, or the first tap would already move the map. With `active`
    // at 0, a tap on pin 2 selects it and a second tap frames it.
    if (index === this.active()) this.frame.set(this.#around(index));
    this.active.set(index);
  }

  #around(index: number) {
    const position = this.points()[index]?.position;
    // An index out of range or a point without a position leaves the student alone in the frame.
    return { points: position ? [this.here(), position] : [this.here()] };
  }
}
