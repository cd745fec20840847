/*
 * Draws one sheet as a full-width button with its name, its marks included, and a picture when the
 * sheet has a picto. Without one the name becomes the first child and gets padding of its own.
 */
import { Component, input, output } from '@angular/core';
import { QrnIcon, QrnPicture } from '../../../ui';
import { SheetText } from '../recap-sheet/sheet-text';
import type { Sheet } from '../sheets/sheet';

/** A recap sheet in a list. */
@Component({
  selector: 'sheet-row',
  imports: [QrnIcon, QrnPicture, SheetText],
  template: `
    <button type="button" class="card list-row" (click)="chosen.emit()">
      @if (sheet().picto; as picto) {
        <span class="tile small sky"><qrn-picture [name]="picto" /></span>
      }
      <b [sheetText]="sheet().name"></b>
      <qrn-icon name="Chevron" />
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }
    b {
      flex: 1;
      font: var(--type-strong);
    }
    b:first-child {
      padding: var(--space-2) var(--space-1);
    }
  `,
})
export class SheetRow {
  readonly sheet = input.required<Sheet>();
  /**
   * Carries no value: the parent already knows which sheet it gave this row, and decides what a
   * press does.
   */
  readonly chosen = output();
}
