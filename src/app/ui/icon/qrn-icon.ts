/*
 * Draws one symbol of the sprite through `<use>`, with an optional text under it. The inputs feed
 * two computed values, the classes and the symbol's address, while the constructor starts the
 * fetch that puts the symbols into the document. The icon may render before they arrive.
 */
import { Component, computed, input } from '@angular/core';
import { colorClass } from '../image/color-class';
import { bringIcons, iconAddress } from './icon-sprite';

/** An icon of our sprite (see icons.txt), in the colour of the text around it unless it has its own. */
@Component({
  selector: 'qrn-icon',
  template: `
    @if (name()) {
      <svg [attr.class]="classes()" aria-hidden="true"><use [attr.href]="symbol()" /></svg>
    }
    @if (label()) {
      <span class="label">{{ label() }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-grid;
      place-items: center;
      flex: none;
    }
    :host(.tab) {
      width: 142px;
      min-height: 45px;
      cursor: pointer;
    }
    svg {
      width: 24px;
      height: 24px;
    }
    .smallIcon {
      width: 16px;
      height: 16px;
    }
    .picto {
      width: 28px;
      height: 28px;
    }
    .label {
      color: var(--color-neutral-2);
      font: var(--type-label);
      text-align: center;
    }
    :host(.active) .label {
      color: var(--color-primary-1);
    }
  `,
  host: {
    class: 'i',
    '[class.active]': 'active()',
    '[class.tab]': 'type() === "tab"',
  },
})
export class QrnIcon {
  readonly name = input<string>();
  readonly type = input<'icon' | 'picto' | 'tab'>('icon');
  readonly active = input(false);
  /**
   * Counts for the type "icon" alone. The default matches no rule of its own and leaves the 24px
   * of `svg`.
   */
  readonly size = input('icon');
  readonly color = input<string | undefined>('');
  readonly label = input<string>();

  protected readonly classes = computed(() => {
    const isPicto = this.type() !== 'icon';
    // A given colour wins. Without one an active tab gets "picto color-primary-2", while a plain
    // icon gets no colour class and inherits.
    const color = this.color() || (isPicto ? (this.active() ? 'primary-2' : 'neutral-2') : '');
    return `${isPicto ? 'picto' : this.size()} ${colorClass(color)}`;
  });
  /** The active tab takes the filled drawing, which the sprite holds for tabs. */
  protected readonly symbol = computed(() => {
    // An active tab named "home" refers to "#icon-homeFill".
    const filled = this.type() === 'tab' && this.active();
    return iconAddress(`${this.name()}${filled ? 'Fill' : ''}`);
  });

  constructor() {
    // Repeated calls are cheap, and a failed fetch is caught inside, so nothing needs to be
    // awaited.
    void bringIcons();
  }
}
