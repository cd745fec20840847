/*
 * Lays out a picture, a heading and a text in a centred column. A parent can resize it through the
 * custom properties `--picture` and `--error-heading`; without the latter the heading uses
 * `--type-title`.
 */
import { Component, input } from '@angular/core';
import { QrnPicture } from '../picture/qrn-picture';

/** The bandaged face, what has failed, and what to do now. */
@Component({
  selector: 'error-face',
  imports: [QrnPicture],
  template: `
    <qrn-picture name="face-with-head-bandage" />
    <h2>{{ heading() }}</h2>
    <p>{{ text() }}</p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 8px;
      text-align: center;
      overflow-wrap: anywhere;
      --picture: 96px;
    }
    h2 {
      margin-top: 8px;
      font: var(--error-heading, var(--type-title));
      text-wrap: balance;
    }
  `,
})
export class ErrorFace {
  /**
   * Shown as it stands by hosts that bind no heading, such as `BlocErrorComponent`.
   */
  readonly heading = input('Ce contenu est indisponible pour le moment');
  readonly text = input('Une erreur est survenue sur notre service. Réessaie plus tard.');
}
