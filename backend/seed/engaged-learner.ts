/*
 * Sets up two accounts that are still at the theory stage, one active this week and one that went
 * quiet. Each function creates the student, records a purchase, adds series through the function
 * that `player` returns, and saves the account last.
 */
import { accounts } from '../school/accounts.ts';
import { buy } from '../resources/payments.ts';
import type { School } from '../school/school.ts';
import { day } from './days.ts';
import { addStudent, player } from './students.ts';

/** In training but not yet allowed to drive: her dashboard is about the theory. */
export function seedEngagedLearner(school: School): void {
  const student = addStudent(school, '140', 30, {
    email: 'motive@ecole.test',
    first_name: 'Zoé',
    last_name: 'Marchand',
    gender: 'f',
    postal_code: '69003',
    dob: '2007-02-11T00:00:00Z',
    info: { initial_status: 'Lycéenne', initial_wish: 'Le permis' },
  });
  // Bought 25 days ago, ahead of the first series 8 days ago.
  buy(school, student, '210', { freeHours: 3, at: day(school.now(), -25) });
  const add = player(school, student);
  add('1', -8, 28);
  add('2', -5, 36);
  add('3', -2, 38);
  add('4', -1, 9, 10);
  school.list(accounts).save(student);
}

/** Left two series unfinished, and has not been seen for two months. */
export function seedReturningLearner(school: School): void {
  const student = addStudent(school, '141', 80, {
    email: 'retour@ecole.test',
    first_name: 'Malo',
    last_name: 'Guérin',
    gender: 'm',
    postal_code: '35000',
    dob: '2006-10-03T00:00:00Z',
    info: { initial_status: 'Étudiant', initial_wish: 'Code' },
  });
  buy(school, student, '1', { at: day(school.now(), -75) });
  const add = player(school, student);
  add('1', -70, 27);
  // The two calls with a fourth argument are the unfinished series.
  add('2', -66, 9, 12);
  add('3', -62, 4, 5);
  school.list(accounts).save(student);
}
