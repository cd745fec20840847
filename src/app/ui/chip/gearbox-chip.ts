/*
 * Shows the gearbox name for a boolean, on sky when automatic and on peach otherwise.
 */
import { Component, input } from '@angular/core';
import { gearboxOf } from '../../core/records/gearbox';

@Component({
  selector: 'gearbox-chip',
  template: `{{ gearboxOf(automatic()).name }}`,
  host: { class: 'chip text', '[class.sky]': 'automatic()', '[class.peach]': '!automatic()' },
})
export class GearboxChip {
  readonly automatic = input.required<boolean>();
  /**
   * Templates reach only class members, hence this field.
   */
  protected readonly gearboxOf = gearboxOf;
}
