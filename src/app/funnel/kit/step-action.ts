import { Component, input, output } from '@angular/core';

/** The button that leads on, in a bar at the bottom of a phone. What is between its tags stands above it. */
@Component({
  selector: 'step-action',
  template: `
    <ng-content />
    <button
      class="btn primary"
      [type]="type()"
      [id]="htmlId()"
      [disabled]="disabled()"
      [attr.aria-label]="label()"
      [attr.aria-busy]="busy()"
      (click)="busy() || pressed.emit()"
    >
      @if (busy()) {
        <span class="spinner"></span>
      } @else {
        {{ label() }}
      }
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      margin-top: var(--space-2);
    }
    @media (width < 768px) {
      :host(:not(.inline)) {
        position: sticky;
        bottom: 0;
        z-index: 2;
        margin: auto calc(-1 * var(--space-4)) 0;
        padding: var(--space-3) var(--space-4)
          calc(var(--space-4) + var(--ion-safe-area-bottom, 0px));
        background: var(--color-white);
        box-shadow: var(--shadow-bar);
      }
    }
  `,
  host: { '[class.inline]': 'type() === "submit"' },
})
export class StepAction {
  readonly label = input('Continuer');
  readonly htmlId = input('bouton-next');
  /** A form's button stays under its fields, where the keyboard does not hide it. */
  readonly type = input<'button' | 'submit'>('button');
  readonly disabled = input(false);
  readonly busy = input(false);
  readonly pressed = output();
}
