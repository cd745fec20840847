/*
 * Shows a town, its postcode and a distance in kilometres, all taken from the inputs.
 */
import { Component, computed, input } from '@angular/core';
import { QrnIcon } from '../../ui';
import { CommaPipe } from '../../ui/pipes/with-comma';

/** The town of a meeting point, and how far it is. */
@Component({
  selector: 'point-card',
  imports: [CommaPipe, QrnIcon],
  template: `
    <span class="tile small sky"><qrn-icon name="PinFill" /></span>
    <div>
      <b>{{ town() }}</b>
      <p>{{ distance() || 0 | comma }}km</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      padding: var(--space-2);
      border-radius: var(--radius);
      background: var(--color-white);
    }
    .tile {
      color: var(--color-secondary-1);
    }
    p {
      font: var(--type-label);
      color: var(--color-neutral-2);
    }
  `,
})
export class PointCard {
  readonly city = input.required<string | null>();
  readonly zipcode = input<string | null>();
  /**
   * Left out, it goes to the pipe as 0.
   */
  readonly distance = input<number>();

  /**
   * A null or empty city reads "Erreur". The postcode is added only if there is one: "Lyon" with
   * "69001" gives "Lyon (69001)", and without it just "Lyon".
   */
  protected readonly town = computed(
    () => (this.city() || 'Erreur') + (this.zipcode() ? ` (${this.zipcode()})` : ''),
  );
}
