/*
 * Renders one check box per possible value and keeps the ticked values in a signal that starts
 * from `selectedValues` and is replaced whenever that input changes. A tick works out the new
 * list, stores it and emits it with the field's name, so the host gets the whole selection and not
 * the difference.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';

export interface CheckboxesField {
  field_name: string;
  possible_values: { value: unknown; text: string }[];
}

/** A group of check boxes that reports the values of those that are ticked. */
@Component({
  selector: 'checkboxes-serie-comp',
  template: `
    @for (option of choices(); track $index) {
      @let id = field()?.field_name + '_' + option.text;
      <label [attr.for]="id">
        <input
          type="checkbox"
          [id]="id"
          [checked]="ticked().includes(option.value)"
          (change)="change(option.value)"
        />
        {{ option.value }}.{{ option.text }}
      </label>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
    label {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 44px;
      cursor: pointer;
      overflow-wrap: anywhere;
    }
    input {
      flex: none;
      width: 24px;
      height: 24px;
      accent-color: var(--color-secondary-1);
    }
  `,
})
export class CheckboxesSerieComponent {
  readonly field = input<CheckboxesField | null>();
  readonly selectedValues = input<unknown[]>([]);
  // eslint-disable-next-line @angular-eslint/no-output-native -- no `toggle` event of the browser gets here
  readonly toggle = output<{ field: string; values: unknown[] }>();

  protected readonly choices = computed(() => this.field()?.possible_values ?? []);
  protected readonly ticked = linkedSignal(() => this.selectedValues());

  protected change(value: unknown): void {
    const before = this.ticked();
    // A value stays if exactly one of two things holds: it was ticked, or it is the one that
    // changed. With choices 1, 2, 3 and 3, 1 ticked, changing 2 gives 1, 2, 3 and changing 3 gives
    // 1. The order is that of the choices, and ticked values that are no choice drop out.
    const after = this.choices()
      .map((option) => option.value)
      .filter((each) => before.includes(each) !== (each === value));
    this.ticked.set(after);
    this.toggle.emit({ field: this.field()?.field_name ?? '', values: after });
  }
}
