import { Component, computed, input, model, signal } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import { QrnIcon } from '../icon/qrn-icon';
import { FieldProblems } from './field-problems';
import { FormFieldBase } from './form-field-base';

/** They say that what is there is not right yet, which nobody wants to hear while typing it. */
const ABOUT_FORM = ['pattern', 'email', 'minLength'];

/**
 * A field for text, alone (`[(value)]`) or in a form (`[formField]`). What a page puts between its
 * tags, such as a proposal in a `<p>`, stands under it.
 */
@Component({
  selector: 'qrn-field',
  imports: [FieldProblems, QrnIcon],
  templateUrl: './qrn-field.html',
  styleUrl: './box.css',
})
export class QrnField extends FormFieldBase implements FormValueControl<string> {
  readonly label = input.required<string>();
  readonly type = input<'text' | 'email' | 'tel' | 'password' | 'date' | 'search'>('text');
  /** More than one makes it a field for longer texts. */
  readonly lines = input(1);
  /** Of a date field: the last day that its picker offers, as "2024-03-05". */
  readonly latest = input<string>();
  readonly autocomplete = input<string>();
  readonly inputmode = input<'text' | 'email' | 'tel' | 'numeric' | 'decimal' | 'search'>();
  /** A wrong form (an address half typed) isn't told while the student types, up to Enter. */
  readonly patient = input(false);
  /** A cross empties it; for fingers, the keyboard has keys of its own. */
  readonly clearable = input(false);

  readonly value = model('');
  readonly readonly = input(false);

  protected readonly focused = signal(false);
  protected readonly typing = signal(false);
  protected readonly readable = signal(false);
  protected readonly plain = computed(() => ['email', 'password'].includes(this.type()));
  protected readonly shownType = computed(() => (this.readable() ? 'text' : this.type()));

  protected override waitsWith({ kind }: ValidationError): boolean {
    return this.patient() && this.typing() && ABOUT_FORM.includes(kind);
  }

  protected write(text: string): void {
    this.value.set(text);
    // What fills a form by itself types in no field.
    this.typing.set(this.focused());
  }

  protected left(): void {
    this.focused.set(false);
    this.typing.set(false);
    this.touch.emit();
  }
}
