/*
 * Shows `src` in one of two ways: as the address of an `<img>`, or as the reference of a `<use>`
 * inside an `<svg>`. The size is put on either element as a class, the colour on the `<svg>`
 * alone.
 */
import { Component, computed, input } from '@angular/core';
import { colorClass } from './color-class';

/** An image file, or with `isSvg` one symbol of a sprite. */
@Component({
  selector: 'qrn-image',
  template: `
    @if (isSvg()) {
      <svg [class]="size() + ' ' + colorClass()" aria-hidden="true">
        <use [attr.href]="src()" />
      </svg>
    } @else {
      <img [class]="size()" [src]="src()" [alt]="alt() ?? ''" />
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }
    .smallIcon {
      width: 16px;
      height: 16px;
    }
    .icon {
      width: 24px;
      height: 24px;
    }
    .picto {
      width: 28px;
      height: 28px;
    }
    .avatar {
      width: 48px;
      height: 48px;
      border-radius: var(--radius);
      object-fit: cover;
    }
    .cover {
      width: 100%;
    }
  `,
})
export class QrnImage {
  readonly src = input<string>();
  readonly alt = input<string>();
  /**
   * Used directly as a class name, so a value without a rule in the styles sets no dimensions.
   */
  readonly size = input('cover');
  readonly isSvg = input(false);
  readonly color = input<string | undefined>('dark');

  /**
   * The inner name is the imported function, not this field. "dark" becomes "color-dark".
   */
  protected readonly colorClass = computed(() => colorClass(this.color()));
}
