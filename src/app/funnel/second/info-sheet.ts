/*
 * Shows further text in a bottom sheet while `open` is true; the label serves as both the sheet's
 * label and its heading. Closing the sheet and pressing the button each set `open` back to false.
 */
import { Component, input, signal } from '@angular/core';
import { BottomSheet } from '../../ui/sheet/bottom-sheet';

/** More to read, for who asks: its paragraphs stand between its tags. */
@Component({
  selector: 'info-sheet',
  imports: [BottomSheet],
  template: `
    @if (open()) {
      <bottom-sheet [label]="label()" (closed)="open.set(false)">
        <div class="words">
          <h2>{{ label() }}</h2>
          <ng-content />
          <button id="button-ok" type="button" class="btn secondary" (click)="open.set(false)">
            Ok !
          </button>
        </div>
      </bottom-sheet>
    }
  `,
  styles: `
    :host {
      position: absolute;
    }
    .words {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class InfoSheet {
  readonly label = input.required<string>();
  /**
   * Public, and the template here only ever sets it to false: opening is left to whoever holds the
   * component.
   */
  readonly open = signal(false);
}
