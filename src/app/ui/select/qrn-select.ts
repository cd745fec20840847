import { Component, computed, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { FieldProblems } from '../field/field-problems';
import { FormFieldBase } from '../field/form-field-base';
import { QrnIcon } from '../icon/qrn-icon';

export interface SelectOption<T> {
  label: string;
  value: T;
}

/** One choice from a list that drops down, alone (`[(value)]`) or in a form (`[formField]`). */
@Component({
  selector: 'qrn-select',
  imports: [FieldProblems, QrnIcon],
  templateUrl: './qrn-select.html',
  styleUrls: ['../field/box.css', './qrn-select.css'],
})
export class QrnSelect<T> extends FormFieldBase implements FormValueControl<T> {
  readonly label = input.required<string>();
  readonly options = input.required<readonly SelectOption<NoInfer<T>>[]>();
  readonly loading = input(false);
  /** One that no option has, such as null, shows no choice. */
  readonly value = model<T>(null as T);

  protected readonly chosen = computed(() =>
    this.options().find(({ value }) => value === this.value()),
  );

  protected choose(index: string): void {
    const option = this.options()[Number(index)];
    if (option) this.value.set(option.value);
    this.touch.emit();
  }

  /** The open list takes the focus, which is no leaving. */
  protected left({ relatedTarget }: FocusEvent): void {
    if (!(relatedTarget instanceof HTMLOptionElement)) this.touch.emit();
  }

  /** The key that closes the list must not close the window around it too. */
  protected escape(event: Event): void {
    if (event.target instanceof HTMLOptionElement) event.stopPropagation();
  }
}
