/*
 * Shows a fixed apology with a single button and hands the press to the parent. Nothing is retried
 * or navigated from here.
 */
import { Component, output } from '@angular/core';
import { QrnPicture } from '../../ui';

@Component({
  selector: 'tunnel-error-comp',
  imports: [QrnPicture],
  template: `
    <main class="empty-state">
      <qrn-picture name="face-with-head-bandage" [size]="96" />
      <h1>Oups !</h1>
      <div role="alert">
        <p>Une erreur est survenue lors du chargement de la page.</p>
        <p>Réessaie ultérieurement.</p>
      </div>
      <button type="button" class="btn primary" (click)="left.emit()">Retour</button>
    </main>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 100%;
    }
    main {
      width: min(100%, 460px);
    }
  `,
})
export class ErrorScreen {
  /**
   * Carries no value: the parent knows the funnel's state and decides where the button leads.
   */
  readonly left = output();
}
