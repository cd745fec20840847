import type { ValidationError } from '@angular/forms/signals';

const words: Record<string, string> = {
  required: 'Ce champ est obligatoire',
  pattern: "Ce champ n'est pas valide",
  email: "Ce champ n'est pas valide",
  maxLength: 'Nombre de caractères maximum dépassé',
};

/** What the student reads: the rule's own message where it has one. */
export function errorText(error: ValidationError): string {
  if (error.message) return error.message;
  if (error.kind === 'minLength' && 'minLength' in error)
    return `Doit contenir au moins ${error.minLength} caractères`;
  return words[error.kind] ?? "Ce champ n'est pas valide";
}
