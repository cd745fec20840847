/*
 * Shows a problem as an alert, where `passing` decides both the banner's colour and whether a
 * retry button stands below it. Asking again is left to the parent.
 */
import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../ui';

export interface Problem {
  text: string;
  /** Asking again may help. */
  passing: boolean;
}

/** Why the student can't go on from here. */
@Component({
  selector: 'step-problem',
  imports: [QrnIcon],
  template: `
    <p class="banner" role="alert" [class]="problem().passing ? 'red' : 'butter'">
      <qrn-icon name="WarningCircle" />{{ problem().text }}
    </p>
    @if (problem().passing) {
      <button type="button" class="btn secondary" (click)="retried.emit()">Réessayer</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }
  `,
})
export class StepProblem {
  readonly problem = input.required<Problem>();
  /**
   * Can fire only while the problem is `passing`, since the button is absent otherwise.
   */
  readonly retried = output();
}
