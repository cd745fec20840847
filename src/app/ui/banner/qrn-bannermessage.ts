/*
 * Splits the message at line breaks and renders each piece as rich text beside an icon. Null,
 * undefined and '' are accepted by each input, and the template falls back to the default icon and
 * colour.
 */
import { Component, computed, input } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { QrnText } from '../text/qrn-text';

/** A hint or notice: an icon and one or more lines of rich text on a colour. */
@Component({
  selector: 'qrn-bannermessage',
  imports: [QrnIcon, QrnText],
  template: `
    <div [class]="'banner bg-color-' + (color() || 'neutral-4')">
      <qrn-icon [name]="icon() || 'Warning'" />
      <div>
        @for (line of lines(); track $index) {
          <qrn-text [rawText]="line" />
        }
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .banner > div {
      min-width: 0;
    }
    qrn-text {
      display: block;
      min-height: 24px;
    }
  `,
})
export class QrnBannermessage {
  readonly message = input<string | null | undefined>('');
  readonly icon = input<string | null | undefined>('Warning');
  readonly color = input<string | null | undefined>('neutral-4');

  /**
   * 'a\n\nb' gives three lines, and the empty one keeps its 24px as a gap. A missing message still
   * gives one empty line, so a host that wants no banner must leave it out.
   */
  protected readonly lines = computed(() => (this.message() ?? '').split('\n'));
}
