/*
 * An autocomplete whose candidates come from the options: it keeps its parent's behaviour and
 * template, and once the parent is set up it picks the entry that matches the starting value.
 */
import { Component } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { FloatList } from './float-list';
import { AutocompleteComponent } from './autocomplete-component';

/** The same field over a fixed list, where the page knows what is picked so far. */
@Component({
  selector: 'autocomplete-local-comp',
  imports: [FloatList, QrnIcon],
  templateUrl: './autocomplete-component.html',
  styleUrls: ['../field/box.css', './autocomplete-component.css'],
  host: { '(document:mousedown)': 'pressed($event)', '(focusout)': 'left($event)' },
})
export class AutocompleteLocalComponent extends AutocompleteComponent {
  protected override setUp(): void {
    super.setUp();
    const { selectData, value } = this.options();
    if (!this.select() || value === '') return;
    // Strict equality: '3' doesn't find an entry with value 3. With duplicates the first wins;
    // without a match nothing is picked.
    const known = selectData.find((entry) => (entry as { value?: unknown }).value === value);
    if (known) this.pick(known, false);
  }
}
