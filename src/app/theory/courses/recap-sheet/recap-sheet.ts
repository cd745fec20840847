/*
 * Hands one required sheet to a separate template, which can mark up its texts through SheetText.
 */
import { Component, input } from '@angular/core';
import type { Sheet } from '../sheets/sheet';
import { SheetText } from './sheet-text';

/** The body of a recap sheet. */
@Component({
  selector: 'recap-sheet',
  imports: [SheetText],
  templateUrl: './recap-sheet.html',
  styleUrl: './recap-sheet.css',
})
export class RecapSheet {
  readonly sheet = input.required<Sheet>();
}
