import {
  maxLength,
  minLength,
  pattern,
  required,
  validate,
  type SchemaPath,
} from '@angular/forms/signals';

/** Blanks around an address come from the keyboard's proposals; whoever sends it leaves them out. */
const EMAIL = /^\s*[a-zA-Z0-9._+-]+@[a-zA-Z0-9._+-]{2,}\.[a-zA-Z]{2,}\s*$/;
const MOBILE = /^\s*(0|\+33)[67]([-. ]?\d{2}){4}\s*$/;

type Text = SchemaPath<string>;

// What `qrn-field` says by itself: "Ce champ est obligatoire", "Ce champ n'est pas valide",
// "Doit contenir au moins 6 caractères", "Nombre de caractères maximum dépassé".
const messages = {
  mobile: 'Saisir un numéro valide en 06 ou 07',
  shortPassword: '6 caractères minimum',
  longName: '50 caractères maximum',
  otherPassword: 'Les mots de passe ne correspondent pas',
};

/** Blanks alone are nothing. */
export function filled(path: Text): void {
  required(path);
  validate(path, ({ value }) => (value() && !value().trim() ? { kind: 'required' } : null));
}

export function isEmail(path: Text): void {
  required(path);
  pattern(path, EMAIL);
}

/** `brief`: says no more than that the number is not valid. */
export function isMobile(path: Text, { brief = false } = {}): void {
  required(path);
  pattern(path, MOBILE, brief ? {} : { message: messages.mobile });
}

export function isName(path: Text): void {
  filled(path);
  maxLength(path, 50, { message: messages.longName });
}

/** `brief`: as the sign-up says it. */
export function isNewPassword(path: Text, { brief = false } = {}): void {
  required(path);
  minLength(path, 6, brief ? { message: messages.shortPassword } : {});
}

/** The new password once more; one that is too short is told so, and no more. */
export function repeats(path: Text, first: Text): void {
  isNewPassword(path);
  validate(path, ({ value, valueOf }) =>
    value().length >= 6 && valueOf(first) && value() !== valueOf(first)
      ? { kind: 'validatePasswords', message: messages.otherPassword }
      : null,
  );
}
