import { Component, input, output } from '@angular/core';
import { type MinichipData, QrnMinichips } from '../chip/qrn-minichips';
import { QrnIcon } from '../icon/qrn-icon';
import { QrnText } from '../text/qrn-text';
import { QrnChevrons } from './qrn-chevrons';

let rows = 0;

/** One row of an accordion. Its host opens and closes it. */
@Component({
  selector: 'qrn-accordionitem',
  imports: [QrnChevrons, QrnIcon, QrnMinichips, QrnText],
  templateUrl: './qrn-accordionitem.html',
  styleUrl: './qrn-accordionitem.css',
  host: { '[class.divider]': 'divider()' },
})
export class QrnAccordionitem {
  readonly title = input('');
  readonly content = input('');
  readonly minichip = input<MinichipData | null>();
  readonly open = input(false);
  readonly divider = input(false);
  readonly iconName = input('Bullet');
  /** "open", "close", or the key of a link in the body. */
  readonly clickHandler = output<string>();

  protected readonly id = `qrn_accordion_${++rows}`;

  protected toggle(): void {
    this.clickHandler.emit(this.open() ? 'close' : 'open');
  }
}
