/*
 * Runs each rule on a real signal form, without drawing a field. The table feeds single values to
 * one rule at a time and looks at the kinds of error; the last test links two fields and changes
 * the model under them.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, type SchemaPath } from '@angular/forms/signals';
import { isEmail, isMobile, isName, isNewPassword, repeats } from './field-rules';

/**
 * The kinds of error joined by commas, so an empty string means that the value passes.
 */
const faults = (rule: (path: SchemaPath<string>) => void, value: string) =>
  TestBed.runInInjectionContext(() =>
    form(signal(value), rule)()
      .errors()
      .map(({ kind }) => kind)
      .join(),
  );

test.each<[string, (path: SchemaPath<string>) => void, string[], string[]]>([
  [
    'a mobile number',
    isMobile,
    ['0612345678', '07 12 34 56 78', '06.12-34.56 78', '+33612345678', ' 0612345678 '],
    ['0512345678', '061234567', '+33 612345678', '0033612345678', ''],
  ],
  [
    'an address',
    isEmail,
    ['lea.martin+code@mail.ecole.test', ' lea@ecole.test ', 'l@free.fr'],
    ['lea@e.fr', 'lea@ecole.f', 'léa@ecole.fr', 'lea ecole.fr', 'lea martin@ecole.fr', ''],
  ],
  ['a name', isName, ["D'Artagnan", 'É'.repeat(50)], ['É'.repeat(51), '   ', '']],
  ['a new password', isNewPassword, ['abcdef'], ['abcde', '']],
])('%s', (_, rule, good, bad) => {
  // The value stands on both sides so that a failure names it.
  for (const value of good) expect([value, faults(rule, value)]).toEqual([value, '']);
  for (const value of bad) expect([value, faults(rule, value)]).not.toEqual([value, '']);
});

test('a password is typed twice the same', () => {
  // "secrte" has six letters, so the length rule is content and the mismatch comes first.
  const typed = signal({ password: 'secret', again: 'secrte' });
  const fields = TestBed.runInInjectionContext(() =>
    form(typed, (path) => repeats(path.again, path.password)),
  );
  expect(fields.again().errors()[0]?.message).toBe('Les mots de passe ne correspondent pas');
  typed.set({ password: 'secret', again: 'secret' });
  expect(fields.again().valid()).toBe(true);
});
