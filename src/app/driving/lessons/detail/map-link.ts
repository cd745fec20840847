import { Component, inject, input } from '@angular/core';
import { Links } from '../../../core/ports/links';
import { Device } from '../../../platform/device/device';
import { mapTerm, NOT_GIVEN } from '../offered/lesson-display';

/** An address that opens in the map service. */
@Component({
  selector: 'map-link',
  template: `
    @if (address() === notGiven) {
      {{ address() }}
    } @else {
      <button type="button" class="link" (click)="gMapUrl()">{{ address() }}</button>
    }
  `,
  styles: `
    .link {
      color: var(--link, var(--color-secondary-2));
      text-align: start;
    }
  `,
})
export class MapLink {
  readonly address = input.required<string>();

  readonly #links = inject(Links);
  readonly #device = inject(Device);
  protected readonly notGiven = NOT_GIVEN;

  protected gMapUrl(): void {
    const target = this.#device.isPhone ? { target: '_system' } : {};
    void this.#links.open('google-map', { term: mapTerm(this.address()), ...target });
  }
}
