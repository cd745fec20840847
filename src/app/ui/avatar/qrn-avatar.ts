/*
 * Shows either an image or an icon tile, as `type` decides, and ignores the inputs of the other
 * kind. It keeps no state of its own.
 */
import { Component, input } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { QrnImage } from '../image/qrn-image';

/** A tile with a portrait, or with an icon on a colour. */
@Component({
  selector: 'qrn-avatar',
  imports: [QrnIcon, QrnImage],
  template: `
    @switch (type()) {
      @case ('image') {
        <qrn-image size="avatar" [src]="src()" [alt]="alt()" />
      }
      @case ('icon') {
        <span [class]="'tile small ' + (color() ? 'bg-color-' + color() : 'none')">
          <qrn-icon [name]="icon()" />
        </span>
      }
    }
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
    }
    .tile {
      border-radius: var(--radius);
    }
    .none {
      background: none;
    }
  `,
})
export class QrnAvatar {
  readonly type = input<'image' | 'icon'>('image');
  readonly src = input('');
  readonly alt = input('Quorna');
  readonly icon = input('');
  /**
   * The end of a class name, not a CSS colour: 'neutral-4' becomes `bg-color-neutral-4`. Without
   * it the tile gets the class `none` and has no background.
   */
  readonly color = input<string>();
}
