/*
 * Draws a single icon and turns it with a CSS transform, so one drawing serves all four directions
 * and a change of direction is animated.
 */
import { Component, input } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';

export type Direction = 'right' | 'down' | 'left' | 'up';

/** A chevron that points one of four ways. */
@Component({
  selector: 'qrn-chevrons',
  imports: [QrnIcon],
  template: `<qrn-icon name="Chevron" [color]="color()" />`,
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      transition: transform var(--motion-change);
    }
  `,
  host: { '[style.transform]': 'turns[direction()]', '[class.clicked]': 'clicked()' },
})
export class QrnChevrons {
  readonly direction = input<Direction>('right');
  readonly clicked = input(false);
  /** Given by hosts, without effect. */
  readonly hover = input(false);
  readonly color = input('black');

  /**
   * Degrees run clockwise from the drawing, which points right. Going from 'up' to 'right'
   * therefore turns back by 270 degrees, not on by 90.
   */
  protected readonly turns: Record<Direction, string> = {
    right: 'none',
    down: 'rotate(90deg)',
    left: 'rotate(180deg)',
    up: 'rotate(270deg)',
  };
}
