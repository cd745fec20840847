/*
 * Draws a chip from optional text and icon. The inputs feed one computed class string, which
 * carries shape, colour, size and what is absent, while the template leaves out the icon or label
 * that is empty.
 */
import { Component, computed, input } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';

export interface MinichipData {
  label?: string;
  iconName?: string;
  /** A name of the palette. */
  color?: string;
  radius?: 'round' | 'square';
}

/** A small label on a colour, with or without an icon. */
@Component({
  selector: 'qrn-minichips',
  imports: [QrnIcon],
  template: `
    <span [class]="classes()">
      @if (iconName()) {
        <qrn-icon [name]="iconName()" [size]="size() === 'big' ? 'icon' : 'smallIcon'" />
      }
      @if (label()) {
        <span class="label">{{ label() }}</span>
      }
    </span>
  `,
  styles: `
    :host {
      display: inline-flex;
      max-width: 100%;
      min-width: 0;
    }
    .chip {
      min-width: 0;
      white-space: normal;
    }
    /* As pale as the page: an edge keeps its shape. */
    .bg-color-accent-4 {
      box-shadow: inset 0 0 0 1.5px var(--color-accent-2);
    }
    .iconAlone {
      padding: 12px;
    }
  `,
})
export class QrnMinichips {
  readonly label = input<string | undefined>('');
  readonly iconName = input<string | undefined>('');
  /**
   * Null and undefined fall back to the default in `classes`, so a host can pass on a missing
   * value as it is.
   */
  readonly color = input<string | null | undefined>('neutral-4');
  readonly radius = input<'round' | 'square' | null | undefined>('round');
  readonly size = input<'small' | 'big'>('small');

  protected readonly classes = computed(() => {
    // `??` lets an empty string through, which then gives the chip no colour class at all.
    const color = this.color() ?? 'neutral-4';
    const names = ['chip', this.radius() ?? 'round'];
    if (color) names.push(`bg-color-${color}`);
    names.push(this.size());
    // With only an icon set, the defaults give "chip round bg-color-neutral-4 small iconAlone";
    // with only a label, the end is "small noIcon text".
    if (!this.label()) names.push('iconAlone');
    if (!this.iconName()) names.push('noIcon', 'text');
    return names.join(' ');
  });
}
