/*
 * Wraps a native checkbox whose state lives in the `checked` model: the template writes the model
 * to the input, and the change event writes the input's state back. Leaving the box emits `touch`.
 * The problem list and `aria-describedby` build the same id from `fieldId()`, so they must change
 * together.
 */
import { Component, model } from '@angular/core';
import type { FormCheckboxControl } from '@angular/forms/signals';
import { FieldProblems } from '../field/field-problems';
import { FormFieldBase } from '../field/form-field-base';
import { QrnIcon } from '../icon/qrn-icon';

/** A box to tick, alone (`[(checked)]`) or in a form (`[formField]`). Its label stands between its tags. */
@Component({
  selector: 'qrn-checkbox',
  imports: [FieldProblems, QrnIcon],
  template: `
    <label>
      <span class="box">
        <input
          #control
          type="checkbox"
          [id]="fieldId()"
          [name]="name()"
          [checked]="checked()"
          [disabled]="disabled()"
          [attr.aria-required]="required() || null"
          [attr.aria-invalid]="!!problems().length"
          [attr.aria-describedby]="fieldId() + '-why'"
          (change)="checked.set(control.checked)"
          (blur)="touch.emit()"
        />
        <qrn-icon name="Check" size="smallIcon" />
      </span>
      <span class="words"><ng-content /></span>
    </label>
    <field-problems [id]="fieldId() + '-why'" [problems]="problems()" />
  `,
  styleUrl: './qrn-checkbox.css',
})
export class QrnCheckbox extends FormFieldBase implements FormCheckboxControl {
  /**
   * A model rather than an input, since the template sets it and a parent's `[(checked)]` must
   * hear of that.
   */
  readonly checked = model(false);
}
