/*
 * Holds the inputs and the single output of a dialog whose markup is in its template file. It
 * keeps no open or closed state: it reports what was chosen through `clickHandler`, and the host
 * acts on it.
 */
import { Component, input, output } from '@angular/core';
import { QrnAvatar } from '../avatar/qrn-avatar';
import { type ButtonData, QrnButton } from '../button/qrn-button';
import { QrnText } from '../text/qrn-text';
import { HoldFocus } from './hold-focus';

export interface DialogLink {
  label: string;
}

/**
 * Shared by all instances, so that each dialog gets its own id: the first is "qrn_dialog_1".
 */
let dialogs = 0;

/** A dialog over a dark veil. Its host shows it and drops it. */
@Component({
  selector: 'qrn-modal',
  imports: [HoldFocus, QrnAvatar, QrnButton, QrnText],
  templateUrl: './qrn-modal.html',
  styleUrl: './qrn-modal.css',
})
export class QrnModal {
  readonly icon = input('Warning');
  readonly iconColor = input('error-3');
  readonly title = input('');
  readonly txts = input<string[]>([]);
  readonly link = input<DialogLink | null>();
  readonly primaryButton = input<ButtonData | null>();
  readonly secondaryButton = input<ButtonData | null>();
  readonly closable = input(false);
  readonly clickHandler = output<'close' | 'link' | 'primaryButton' | 'secondaryButton'>();

  protected readonly id = `qrn_dialog_${++dialogs}`;
  protected readonly cross: ButtonData = { type: 'navigationButton', iconName: 'Times' };

  protected escape(): void {
    // `closable` is false by default, so this emits nothing unless the host allows closing.
    if (this.closable()) this.clickHandler.emit('close');
  }
}
