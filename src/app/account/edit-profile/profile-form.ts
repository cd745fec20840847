/*
 * Turns a student into plain strings for the form, and the form's values back into what the server
 * is sent. Between the two, profileFields keeps a writable copy that takes over a newly saved
 * profile only while the student has not edited it.
 */
import { computed, linkedSignal, type Signal } from '@angular/core';
import { form, type FormOptions, validate } from '@angular/forms/signals';
import type { Student } from '../../core/student/student';
import type { ProfileForm } from '../../core/student/student-service';
import { filled, isMobile } from '../../ui/field/field-rules';
import { dateFieldValue, readBirthDate } from '../../core/util/birth-date';

export interface ProfileValues {
  firstName: string;
  lastName: string;
  gender: string;
  birthdate: string;
  postalCode: string;
  phoneNumber: string;
}

export const valuesOf = (student: Student | null): ProfileValues => ({
  firstName: student?.firstName ?? '',
  lastName: student?.lastName ?? '',
  gender: student?.gender || 'm',
  birthdate: dateFieldValue(student?.dob ?? null),
  postalCode: student?.postalCode ?? '',
  phoneNumber: student?.phone ?? '',
});

const same = (a: ProfileValues, b: ProfileValues) => JSON.stringify(a) === JSON.stringify(b);

/** Follows the saved profile until the student changes something. */
export function profileFields(
  student: Signal<Student | null>,
  submission: FormOptions<ProfileValues>['submission'],
) {
  // With this equality a new student object holding the same data is no change, so the copy below
  // is not computed again.
  const saved = computed(() => valuesOf(student()), { equal: same });
  const values = linkedSignal<ProfileValues, ProfileValues>({
    source: saved,
    // Saved 'Léa' and typed 'Léo' differ, so a newly saved profile leaves 'Léo' standing;
    // untouched values give way to it. On the first run there is no earlier state.
    computation: (now, before) =>
      before && !same(before.value, before.source) ? before.value : now,
  });
  return form(
    values,
    (path) => {
      filled(path.firstName);
      filled(path.lastName);
      filled(path.birthdate);
      // An empty date passes here, as the filled rule above deals with it.
      validate(path.birthdate, ({ value }) =>
        value() && !readBirthDate(value()) ? { kind: 'pattern' } : null,
      );
      isMobile(path.phoneNumber);
    },
    { submission },
  );
}

export const sentProfile = (values: ProfileValues): ProfileForm => ({
  fName: values.firstName.trim(),
  lName: values.lastName.trim(),
  birthday: readBirthDate(values.birthdate) ?? { year: '', month: '', day: '' },
  gender: values.gender,
  phone: values.phoneNumber.trim(),
  postalCode: values.postalCode,
});
