import { computed, Directive, type ElementRef, input, output, viewChild } from '@angular/core';
import type { ValidationError } from '@angular/forms/signals';
import { errorText } from './field-errors';

let count = 0;

/** What every field takes from a form. Its template names the element to focus `#control`. */
@Directive()
export abstract class FormFieldBase {
  /** The id of the control itself. */
  readonly fieldId = input(`field-${++count}`);
  /** A reason that no rule of the form knows, such as the server's. */
  readonly error = input<string | null>();

  readonly errors = input<readonly ValidationError.WithOptionalFieldTree[]>([]);
  readonly touched = input(false);
  readonly dirty = input(false);
  readonly disabled = input(false);
  readonly required = input(false);
  readonly name = input('');
  readonly touch = output<void>();

  private readonly element = viewChild<ElementRef<HTMLElement>>('control');
  protected readonly problems = computed(() => {
    const errors = this.dirty() || this.touched() ? this.errors() : [];
    const texts = errors
      .filter((error) => !this.waitsWith?.(error))
      .map((error) => errorText(error));
    return [...new Set([...texts, this.error() ?? ''])].filter(Boolean);
  });

  focus(options?: FocusOptions): void {
    this.element()?.nativeElement.focus(options);
  }

  /** A field may keep an error for later. */
  protected waitsWith?(error: ValidationError): boolean;
}
