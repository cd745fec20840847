import type { FieldTree } from '@angular/forms/signals';

/** Whether a form may go; if not, its fields say why. */
export function submitted<T>(event: Event, fields: FieldTree<T>): boolean {
  event.preventDefault();
  fields().markAsTouched();
  return fields().valid();
}
