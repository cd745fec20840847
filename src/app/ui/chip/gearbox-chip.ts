import { Component, input } from '@angular/core';

@Component({
  selector: 'gearbox-chip',
  template: `{{ automatic() ? 'Boîte automatique' : 'Boîte manuelle' }}`,
  host: { class: 'chip text', '[class.sky]': 'automatic()', '[class.peach]': '!automatic()' },
})
export class GearboxChip {
  readonly automatic = input.required<boolean>();
}
