/*
 * Checks who may ask the experts, and how a failed instalment differs from a debt that freezes the
 * account.
 */
import { TestBed } from '@angular/core/testing';
import { CurrentStudent } from './current-student';
import { PurchasesState } from './purchases-state';
import type { Student } from './student';
import { provideStudent } from './testing';

function current(student: Partial<Student>, { bought = false, known = true } = {}) {
  const purchases = { known: () => known, summary: () => ({ canZendesk: () => bought }) };
  TestBed.configureTestingModule({
    providers: [provideStudent(student), { provide: PurchasesState, useValue: purchases }],
  });
  return TestBed.inject(CurrentStudent);
}

// Purchases that did not load count in the student's favour, but being a guest is decided first
// and outweighs that.
test.each([
  ['bought nothing', { status: 'registered' }, {}, false],
  ['bought a pack', { status: 'registered' }, { bought: true }, true],
  ['has the theory by the profile', { status: 'registered', code: true }, {}, true],
  ['may own what did not load', { status: 'registered' }, { known: false }, true],
  ['is a guest', { status: 'guest' }, { known: false }, false],
])('who %s and asks the experts', (_, student, purchases, may) => {
  expect(current(student, purchases).mayAskExperts).toBe(may);
});

// `owes` needs both the frozen status and the failed instalment, so each of the last two rows
// lacks one half.
test.each([
  ['frozen', 'payment_failed_2', [true, true]],
  ['driving_training', 'payment_failed', [true, false]],
  ['frozen', null, [false, false]],
])('%s with %s: a failed instalment, and owing', (status, subStatus, expected) => {
  const { hasFailedInstalment, owes } = current({ status, subStatus });
  expect([hasFailedInstalment, owes]).toEqual(expected);
});
