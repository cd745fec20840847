/*
 * A map with a single pin that is always the active one, named after the place.
 */
import { Component, computed, input } from '@angular/core';
import type { Position } from '../../platform/map/position';
import type { MapPin } from './map/pin-element';
import { QrnMap } from './map/qrn-map';

/** One place in its streets. Its host gives it a height. */
@Component({
  selector: 'qrn-place-map',
  imports: [QrnMap],
  template: `
    <qrn-map
      active="place"
      zoomButtons="none"
      [pins]="pins()"
      [frame]="frame()"
      [twoFingers]="true"
      [label]="'Carte : ' + name()"
    />
  `,
  styles: `
    :host {
      display: grid;
      min-height: 160px;
    }
    qrn-map {
      border-radius: inherit;
    }
  `,
})
export class QrnPlaceMap {
  readonly position = input.required<Position>();
  readonly name = input.required<string>();

  /**
   * Depends on the position alone: a new position gives a new frame and moves the map, a new name
   * doesn't.
   */
  protected readonly frame = computed(() => ({ points: [this.position()], zoom: 16 }));
  /**
   * The id has to equal `active` in the template, or the pin would get the default look.
   */
  protected readonly pins = computed((): MapPin[] => [
    { id: 'place', position: this.position(), title: this.name(), activeLook: 'place' },
  ]);
}
