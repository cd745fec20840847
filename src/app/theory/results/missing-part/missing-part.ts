/*
 * Puts the caller's text under a fixed sentence about a service error, in a card whose coloured
 * edge is drawn by a pseudo-element instead of a border.
 */
import { Component, input } from '@angular/core';

/** Stands in the place of what could not be fetched. */
@Component({
  selector: 'missing-part',
  template: `
    <p class="card">
      Une erreur est survenue sur notre service.<br />
      {{ text() }}
    </p>
  `,
  styles: `
    .card {
      overflow: hidden;
      padding-left: 22px;
    }
    .card::before {
      content: '';
      position: absolute;
      inset: 0 auto 0 0;
      width: 6px;
      background: var(--color-bright);
    }
  `,
})
export class MissingPart {
  readonly text = input.required<string>();
}
