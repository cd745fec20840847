/*
 * Gives one student four purchases, dated 180, 70, 30 and 2 days before the school's clock. `buy`
 * records each of them, and the first two are then edited by hand. The full refund touches three
 * places that have to agree: the payment, the credits provision and the credits themselves.
 */
import { accounts } from '../school/accounts.ts';
import { addCredits } from '../school/credits.ts';
import { buy, creditsProvisions, euros, payments } from '../resources/payments.ts';
import type { School } from '../school/school.ts';
import { day, isoDay } from './days.ts';
import { addStudent } from './students.ts';

/** A student in Paris with a purchase of every kind: reduced, refunded, in instalments, running out. */
export function seedPurchases(school: School): void {
  const now = school.now();
  const student = addStudent(school, '170', 200, {
    email: 'achats@ecole.test',
    first_name: 'Zoé',
    last_name: 'Marchand',
    gender: 'f',
    postal_code: '92100',
    dob: '2004-02-11T00:00:00Z',
    info: {
      status: 'driving_training',
      // An instalment had failed.
      sub_status: 'payment_settled',
      initial_status: 'Salariée',
      initial_wish: 'Le permis',
    },
  });
  const history = school.list(creditsProvisions, student.id);
  // Relies on the newest provision being last in the list, so it has to be called after the
  // purchase it is meant for and before the next one.
  const last = () => history.all().at(-1)!;

  const refunded = buy(school, student, '122', { at: day(now, -180) });
  const { amount } = refunded.attributes;
  refunded.attributes.refunds = [{ amount }];
  school.list(payments, student.id).save(refunded);
  // Takes the hours back while `expired_at` still tells how many there were; the save below
  // empties it.
  addCredits(school, student.id, 'automatic_driving', -last().expired_at[0]!.amount);
  const refunds = [{ amount: euros(amount), refunded_at: isoDay(now, -172) }];
  history.save({ ...last(), refunds, expired_at: [] });

  buy(school, student, '110', {
    freeHours: 3,
    at: day(now, -70),
    instalments: ['paid', 'paid', 'canceled', 'unpaid'],
  });
  const pack = last();
  pack.repayment_schedule[1]!.refunds = [{ amount: 4550 }];
  // Splits 20 hours by expiry: 1 runs out in 20 days, the other 19 in 660.
  pack.expired_at = [
    { amount: 1, credit_type: 'manual_driving', expires_at: isoDay(now, 20) },
    { amount: 19, credit_type: 'manual_driving', expires_at: isoDay(now, 660) },
  ];
  history.save(pack);

  buy(school, student, '3', { at: day(now, -30) });
  buy(school, student, '113', { at: day(now, -2) });
  school.list(accounts).save(student);
}
