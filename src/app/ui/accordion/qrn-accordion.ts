/*
 * Draws one item per title and keeps which rows are open in `opened`. An item doesn't change its
 * own state: it emits "open", "close" or a link key, and `handleClick` either updates `opened`,
 * which flows back down as `open`, or passes the key on to the host.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { QrnBannermessage } from '../banner/qrn-bannermessage';
import type { MinichipData } from '../chip/qrn-minichips';
import { QrnAccordionitem } from './qrn-accordionitem';

/** Rows of which at most one is opened by tapping, given as lists read by row number. */
@Component({
  selector: 'qrn-accordion',
  imports: [QrnAccordionitem, QrnBannermessage],
  template: `
    @for (title of titles(); track $index) {
      <qrn-accordionitem
        [title]="title"
        [content]="contents()[$index] ?? ''"
        [iconName]="iconsName()[$index] ?? ''"
        [minichip]="minichips()[$index]"
        [divider]="dividers()[$index] ?? false"
        [open]="opened()[$index] ?? false"
        (clickHandler)="handleClick($event, $index)"
      />
    }
    @if (bannerMessage()) {
      <qrn-bannermessage icon="Bulb" [message]="bannerMessage()" [color]="bannerColor()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 24px;
    }
  `,
})
export class QrnAccordion {
  readonly titles = input<string[]>([]);
  readonly contents = input<(string | undefined)[]>([]);
  /**
   * A row without an entry hands '' to its item, which replaces the item's own default of
   * 'Bullet'.
   */
  readonly iconsName = input<(string | undefined)[]>([]);
  readonly minichips = input<(MinichipData | null | undefined)[]>([]);
  readonly dividers = input<(boolean | undefined)[]>([]);
  readonly opens = input<(boolean | undefined)[]>([]);
  readonly bannerMessage = input('');
  readonly bannerColor = input('neutral-4');
  /** The key of a link in a body. */
  readonly clickHandler = output<string>();

  /**
   * Starts from `opens`, which may open several rows, and is then changed by taps. A new list from
   * the host discards what was tapped.
   */
  protected readonly opened = linkedSignal(() => this.opens());

  /**
   * Opening row 1 of three sets [false, true, false], which closes the others. Closing empties the
   * list, and missing entries read as false, so every row shuts. A link key must therefore differ
   * from "open" and "close".
   */
  protected handleClick(value: string, row: number): void {
    if (value === 'open') this.opened.set(this.titles().map((_, i) => i === row));
    else if (value === 'close') this.opened.set([]);
    else this.clickHandler.emit(value);
  }
}
