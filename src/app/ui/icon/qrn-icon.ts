import { Component, computed, input } from '@angular/core';
import { QrnImage } from '../image/qrn-image';
import { bringIcons, iconAddress } from './icon-sprite';

/** An icon of our sprite (see icons.txt), in the colour of the text around it unless it has its own. */
@Component({
  selector: 'qrn-icon',
  imports: [QrnImage],
  template: `
    @if (name()) {
      <qrn-image [isSvg]="true" [src]="symbol()" [size]="shownSize()" [color]="shownColor()" />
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
  readonly size = input('icon');
  readonly color = input<string | undefined>('');
  readonly label = input<string>();

  readonly #picto = computed(() => this.type() !== 'icon');
  protected readonly shownSize = computed(() => (this.#picto() ? 'picto' : this.size()));
  protected readonly shownColor = computed(
    () => this.color() || (this.#picto() ? (this.active() ? 'primary-2' : 'neutral-2') : ''),
  );
  /** The active tab takes the filled drawing, which the sprite holds for tabs. */
  protected readonly symbol = computed(() => {
    const filled = this.type() === 'tab' && this.active();
    return iconAddress(`${this.name()}${filled ? 'Fill' : ''}`);
  });

  constructor() {
    void bringIcons();
  }
}
