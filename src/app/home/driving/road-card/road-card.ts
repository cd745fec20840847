/*
 * Draws one large button with the hours driven and reports a press to its parent, without opening
 * anything itself. Undefined hours show a placeholder; 0 and 1 take the singular "heure réalisée",
 * 2 the plural.
 */
import { Component, input, output } from '@angular/core';
import { QrnPicture } from '../../../ui';
import { QrnMinichips } from '../../../ui/chip/qrn-minichips';

@Component({
  selector: 'road-card',
  imports: [QrnMinichips, QrnPicture],
  template: `
    <button type="button" class="card" (click)="opened.emit()">
      <b>Ma route vers le permis</b>
      <u>Détails</u>
      <qrn-minichips label="Bientôt dispo" radius="square" />
      @if (hours() === undefined) {
        <i class="bone"></i>
      } @else {
        <span class="hours">
          <b>{{ hours() }}</b> {{ (hours() ?? 0) > 1 ? 'heures réalisées' : 'heure réalisée' }}
        </span>
      }
      <span class="road">
        <img src="quorna-assets/mascot.svg" alt="" width="80" height="80" />
        <qrn-picture name="chequered-flag" [size]="36" />
      </span>
    </button>
  `,
  styleUrl: './road-card.css',
})
export class RoadCard {
  /** Left out while they are on their way. */
  readonly hours = input<number | null>();
  /**
   * Fires for a press anywhere on the card: "Détails" is plain text inside the same button.
   */
  readonly opened = output();
}
