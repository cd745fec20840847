import { Component, computed, type ElementRef, input, model, output, signal } from '@angular/core';
import { viewChild } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import { QrnIcon } from '../icon/qrn-icon';
import { errorText } from './field-errors';

let count = 0;

/** They say that what is there is not right yet, which nobody wants to hear while typing it. */
const ABOUT_FORM = ['pattern', 'email', 'minLength'];

/**
 * A field for text, alone (`[(value)]`) or in a form (`[formField]`). What a page puts between its
 * tags, such as a proposal in a `<p>`, stands under it.
 */
@Component({
  selector: 'qrn-field',
  imports: [QrnIcon],
  templateUrl: './qrn-field.html',
  styleUrl: './box.css',
  host: { class: 'field' },
})
export class QrnField implements FormValueControl<string> {
  readonly label = input.required<string>();
  readonly type = input<'text' | 'email' | 'tel' | 'password' | 'date' | 'search'>('text');
  /** More than one makes it a field for longer texts. */
  readonly lines = input(1);
  readonly autocomplete = input<string>();
  readonly inputmode = input<'text' | 'email' | 'tel' | 'numeric' | 'decimal' | 'search'>();
  /** The id of the text box itself. */
  readonly fieldId = input(`field-${++count}`);
  /** A reason that no rule of the form knows, such as the server's. */
  readonly error = input<string | null>();
  /** A wrong form (an address half typed) is told only once the student has left the field. */
  readonly patient = input(false);

  readonly value = model('');
  readonly errors = input<readonly ValidationError.WithOptionalFieldTree[]>([]);
  readonly touched = input(false);
  readonly dirty = input(false);
  readonly disabled = input(false);
  readonly readonly = input(false);
  readonly required = input(false);
  readonly name = input('');
  readonly touch = output<void>();

  protected readonly focused = signal(false);
  protected readonly readable = signal(false);
  protected readonly plain = computed(() => ['email', 'password'].includes(this.type()));
  protected readonly shownType = computed(() => (this.readable() ? 'text' : this.type()));
  protected readonly problems = computed(() => {
    const told = this.dirty() || this.touched() ? this.errors() : [];
    const waits = this.patient() && this.focused();
    const texts = told
      .filter(({ kind }) => !waits || !ABOUT_FORM.includes(kind))
      .map((error) => errorText(error));
    return [...new Set([...texts, ...(this.error() ? [this.error()!] : [])])];
  });

  protected readonly control =
    viewChild<ElementRef<HTMLInputElement | HTMLTextAreaElement>>('control');

  focus(options?: FocusOptions): void {
    this.control()?.nativeElement.focus(options);
  }

  protected left(): void {
    this.focused.set(false);
    this.touch.emit();
  }
}
