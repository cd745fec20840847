import { signal, type Provider } from '@angular/core';
import { PurchasesState } from './purchases-state';
import { Student } from './student';
import { StudentStore } from './student-store';

/** `CurrentStudent` over this student. A test that looks at purchases provides its own after these. */
export function provideStudent(fields: Partial<Student>): Provider[] {
  const student = signal(new Student(fields));
  const change = async (more: Partial<Student>) => {
    student.update((now) => now.with(more));
    return student();
  };
  const getProfil = async () => student();
  return [
    { provide: StudentStore, useValue: { student, change, getProfil, fillAccount: getProfil } },
    { provide: PurchasesState, useValue: {} },
  ];
}
