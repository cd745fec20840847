import type { FieldState } from '@angular/forms/signals';

type Field = () => Pick<FieldState<unknown>, 'invalid' | 'focusBoundControl' | 'markAsTouched'>;

/**
 * After Enter, or a phone's "OK", in a form that isn't complete: on to the first field that lacks
 * something. Whoever is there already reads what it lacks.
 */
export function goToFirstFault(fields: readonly Field[]): void {
  const fault = fields.map((field) => field()).find((field) => field.invalid());
  const before = document.activeElement;
  fault?.focusBoundControl();
  if (document.activeElement === before) fault?.markAsTouched();
}
