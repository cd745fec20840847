/*
 * Sets up one student funded by a training account, and apart from that a set of eligibility
 * requests that belong to no student. The student's credits, provision and subscription are
 * written directly instead of through `buy`, so nothing keeps them in step: 20 hours and 1 code
 * exam appear in all three. The eligibility requests are stored in a list of the whole school and
 * found by their id.
 */
import { accounts } from '../school/accounts.ts';
import { addCredits } from '../school/credits.ts';
import { creditsProvisions } from '../resources/payments.ts';
import { cpfSubscriptions, eligibilities } from '../resources/training-account.ts';
import type { School } from '../school/school.ts';
import { isoDay } from './days.ts';
import { addStudent } from './students.ts';

/** Requests for funding at each of their steps, by the secret in the link. */
const STEPS = {
  'cpf-formulaire': 'typeform to complete',
  'cpf-contrat': 'contract to sign',
  'cpf-refus': 'not eligible',
  'cpf-valide': 'validated',
  'cpf-accepte': 'accepted',
  'cpf-annule': 'canceled',
} as const;

/** A student whose hours the training account pays, with the welcome still due. */
export function seedTrainingAccount(school: School): void {
  const now = school.now();
  const student = addStudent(school, '106', 12, {
    email: 'cpf@ecole.test',
    first_name: 'Nadia',
    last_name: 'Chevalier',
    gender: 'f',
    postal_code: '69003',
    dob: '1994-05-09T00:00:00Z',
    info: {
      status: 'driving_training',
      date_last_status_change: isoDay(now, -2),
      code: true,
      initial_status: 'Salariée',
      initial_wish: 'Code et conduite',
      actively_engaged: true,
    },
  });
  student.engaged_at = isoDay(now, -2);
  // `addStudent` has already stored the account, so `engaged_at`, set afterwards, needs a second
  // save.
  school.list(accounts).save(student);
  addCredits(school, student.id, 'manual_driving', 20);
  addCredits(school, student.id, 'code_exam', 1);
  const name = 'Permis B : code et 20 heures de conduite';
  // One year after the provision, which is dated 2 days ago: 365 - 2 = 363.
  const expires_at = isoDay(now, 363);
  school.list(creditsProvisions, student.id).add({
    name,
    price: '1099€',
    discount_price: null,
    provided_at: isoDay(now, -2),
    refunds: [],
    repayment_schedule: [],
    expired_at: [
      { amount: 20, credit_type: 'manual_driving', expires_at },
      { amount: 1, credit_type: 'code_exam', expires_at },
    ],
  });

  // Turns the ISO day around for `session_start_date`: 2026-03-07 becomes 07/03/2026. The parts
  // stay strings, which keeps the leading zeros.
  const [year, month, date] = isoDay(now, -1).slice(0, 10).split('-');
  // The price is in cents here, 109900 for the 1099€ of the provision.
  school.list(cpfSubscriptions, student.id).save({
    id: '801',
    type: 'cpf_subscription',
    attributes: {
      created_at: isoDay(now, -12),
      updated_at: isoDay(now, -2),
      external_id: '72610044318',
      cpf_subscription_displayed_at: null,
      video_displayable: true,
      session_start_date: `${date}/${month}/${year}`,
      state: 'in_training',
      cpf_offer: {
        data: {
          id: '81',
          attributes: {
            name,
            offer_type: 'etg_pack_hours',
            ttc_price: 109900,
            external_id: 'PERMIS-B-20',
            active: true,
            credits: 20,
            code_exam_credits: 1,
            driving_exam_credits: 0,
          },
        },
      },
    },
  });

  // A request that exists but has no step yet, unlike those made from `STEPS`.
  school.list(eligibilities).save({ id: 'cpf-attente', step: null });
  // The outer `entries()` adds the position, which numbers the subscriptions: 811 for the first
  // step, 816 for the sixth. Putting a step in the middle of `STEPS` shifts the numbers after it.
  for (const [place, [id, status]] of Object.entries(STEPS).entries()) {
    school.list(eligibilities).save({
      id,
      step: {
        status,
        cpf_sub_id: String(811 + place),
        typeform_id: 'eligibilite-cpf',
        gearbox_type: status === 'accepted' ? 'bva' : 'bvm',
      },
    });
  }
}
