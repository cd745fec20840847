/*
 * Draws an icon by pointing a `use` element at the address that `iconAddress` gives for its name.
 * The `svg` fills the host element, so the host's box alone decides the size.
 */
import { Component, input } from '@angular/core';
import { bringIcons, iconAddress } from '../icon/icon-sprite';
import { keptOptions } from '../options/kept-options';

export interface SvgIconOptions {
  debug: boolean;
  /**
   * Without a name no `svg` is rendered, but the host keeps its box.
   */
  iconName: string;
  /**
   * These go on the inner `svg`; the size classes work only on the host.
   */
  customClass: string[];
}

/** An icon whose size comes from a class on the element: "xsmall" to "xlarge". */
@Component({
  selector: 'svg-icon-comp',
  template: `
    @if (options().iconName; as name) {
      <svg [class]="options().customClass" aria-hidden="true">
        <use [attr.href]="iconAddress(name)" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
      width: 16px;
      height: 16px;
    }
    :host(.xsmall) {
      width: 8px;
      height: 8px;
    }
    :host(.small) {
      width: 12px;
      height: 12px;
    }
    :host(.medium-large) {
      width: 20px;
      height: 20px;
    }
    :host(.large) {
      width: 24px;
      height: 24px;
    }
    :host(.xlarge) {
      width: 32px;
      height: 32px;
    }
    svg {
      width: 100%;
      height: 100%;
    }
  `,
  host: { class: 'i' },
})
export class SvgIconComponent {
  readonly compOptions = input<Partial<SvgIconOptions> | null>();

  protected readonly options = keptOptions<SvgIconOptions>(this.compOptions, {
    debug: false,
    iconName: '',
    customClass: [],
  });
  /**
   * A template reaches only members of its class, hence this field for an imported function.
   */
  protected readonly iconAddress = iconAddress;

  constructor() {
    // Not awaited, so the first render does not wait for it.
    void bringIcons();
  }
}
