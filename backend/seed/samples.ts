/*
 * Fills a school with sample students, each at another point between registration and driving.
 * Every seeding function here follows one path: `addStudent` creates the account, `buy` and
 * `addCredits` give it something to use, and series or lessons supply a past. All dates are
 * counted from the school's clock, so the samples keep their age whatever day it is set to. The
 * days within one student have to stay in a believable order, since purchases, status changes and
 * lessons are dated independently of each other.
 */
import { accounts, BANK_VERSION } from '../school/accounts.ts';
import { addCredits } from '../school/credits.ts';
import { couponUsages, gifts } from '../resources/gifts.ts';
import { buy } from '../resources/payments.ts';
import type { School } from '../school/school.ts';
import { seedEveryLesson } from './every-lesson.ts';
import { seedExam, seedExamStates } from './exam.ts';
import { addLesson, places, teachers } from './lessons.ts';
import { seedPurchases } from './purchases.ts';
import { addPlayedSeries, addStudent } from './students.ts';
import { day, isoDay } from './days.ts';
import { seedTrainingAccount } from './training-account.ts';

/**
 * Written out by hand: an address that is added or renamed in a seeding function does not change
 * here by itself.
 */
export const SAMPLE_ACCOUNTS = [
  'nouveau@ecole.test',
  'code@ecole.test',
  'version@ecole.test',
  'assidu@ecole.test',
  'motive@ecole.test',
  'retour@ecole.test',
  'candidat@ecole.test',
  'convoque@ecole.test',
  'quinze@ecole.test',
  'papiers@ecole.test',
  'debut@ecole.test',
  'conduite@ecole.test',
  'lecons@ecole.test',
  'examen@ecole.test',
  'cpf@ecole.test',
  'achats@ecole.test',
  'impaye@ecole.test',
];

/** The licence pack and the hours of Lyon's pricing zone. */
const PACK = '210';
const AUTOMATIC_HOURS = '222';

/** Knows the answers of the questions after the registration and the file number. */
const ON_THE_WAY = {
  initial_status: 'Étudiant',
  initial_wish: 'Code et conduite',
  neph_number: '260169100042',
};

/**
 * Two learners who differ mainly in `user_zaz_version`: the second is one version behind
 * `BANK_VERSION`, while the first is given none.
 */
function seedTheory(school: School): void {
  const learner = { gender: 'f', postal_code: '31000' } as const;
  const wishes = { initial_status: 'Étudiante', initial_wish: 'Code' };
  const code = addStudent(school, '102', 20, {
    ...learner,
    email: 'code@ecole.test',
    first_name: 'Inès',
    last_name: 'Moreau',
    dob: '2008-03-14T00:00:00Z',
    info: wishes,
  });
  const version = addStudent(school, '103', 90, {
    ...learner,
    email: 'version@ecole.test',
    first_name: 'Chloé',
    last_name: 'Garnier',
    dob: '2007-11-02T00:00:00Z',
    info: { ...wishes, user_zaz_version: BANK_VERSION - 1 },
  });
  // The purchase lies 15 days back, after both registrations (20 and 90 days) and before the first
  // played series, 6 days back.
  for (const student of [code, version]) {
    buy(school, student, '1', { at: day(school.now(), -15) });
    // These two show what the application does for a buyer whose status has not followed.
    student.info.status = 'registered';
    addPlayedSeries(school, student);
    // Comes after the status has been set, so that the stored account has it too.
    school.list(accounts).save(student);
  }
}

/**
 * The timeline in days before now: registered 150, pack bought 140, code passed 105, contract
 * accepted and status changed 100, gift and coupon 60, automatic hours bought 20. Lessons start 40
 * days back.
 */
function seedDriving(school: School): void {
  const now = school.now();
  const student = addStudent(school, '104', 150, {
    email: 'conduite@ecole.test',
    first_name: 'Lucas',
    last_name: 'Petit',
    gender: 'm',
    postal_code: '69003',
    dob: '2006-06-21T00:00:00Z',
    learning_contract_accepted_at: isoDay(now, -100),
    info: {
      ...ON_THE_WAY,
      status: 'driving_training',
      date_last_status_change: isoDay(now, -100),
      code_passed_at: isoDay(now, -105),
      is_allowed_to_start_driving: true,
      has_started_driving: true,
    },
  });
  buy(school, student, PACK, {
    freeHours: 3,
    at: day(now, -140),
    instalments: ['paid', 'paid', 'paid'],
  });
  buy(school, student, AUTOMATIC_HOURS, { at: day(now, -20) });
  school.list(accounts).save(student);

  const date = isoDay(now, -60);
  // The gift only records what was given; the hour itself comes from `addCredits` below. `credits:
  // 1` and the amount there have to be changed together.
  school.list(gifts, student.id).add({
    type: 'gift',
    attributes: {
      credits: 1,
      driving_exam_credits: 0,
      code: false,
      description: 'Geste commercial',
      created_at: date,
      updated_at: date,
    },
  });
  addCredits(school, student.id, 'manual_driving', 1);
  // Works like the gift: `free_credits: 1` describes the hour that the next `addCredits` call
  // gives.
  school.list(couponUsages, student.id).add({
    type: 'coupon_usage',
    attributes: {
      coupon: {
        data: {
          id: '71',
          type: 'coupon',
          attributes: {
            offer_id: null,
            name: 'AMI2026',
            discount: 0,
            discount_percent: 0,
            free_code: false,
            free_credits: 1,
            message: 'Une heure offerte par un ami',
            payment_necessary: false,
            source_type: 'referral',
            source_id: null,
            free_prefecture_registration: false,
            free_code_exam_credits: 0,
            free_driving_exam_credits: 0,
            created_at: date,
            updated_at: date,
            offer_name: null,
            offer_type: 'hour',
          },
        },
      },
      offer: null,
    },
  });
  addCredits(school, student.id, 'manual_driving', 1);

  // Negative days are past lessons, positive ones are still to come. Both automatic lessons, 5
  // days ago and in 9 days, fall after the automatic hours were bought 20 days ago.
  addLesson(school, student, { days: -40, hour: 10 });
  addLesson(school, student, { days: -33, hour: 14, teacher: teachers.karim });
  addLesson(school, student, { days: -26, hour: 10 });
  addLesson(school, student, { days: -12, hour: 16, status: 'cancelled by student not due' });
  addLesson(school, student, { days: -5, hour: 9, hours: 1, automatic: true });
  addLesson(school, student, { days: 1, hour: 17, teacher: teachers.karim });
  addLesson(school, student, { days: 3, hour: 14, status: 'awaiting student confirmation' });
  addLesson(school, student, { days: 6, hour: 10, place: places.charpennes });
  addLesson(school, student, { days: 9, hour: 11, hours: 1, automatic: true });
}

/**
 * A student stopped by a failed payment: the pack is 70 days old, the lesson 30 days old, and the
 * freeze came 9 days ago, so the lesson took place before it.
 */
function seedUnpaid(school: School): void {
  const now = school.now();
  const student = addStudent(school, '107', 120, {
    email: 'impaye@ecole.test',
    first_name: 'Hugo',
    last_name: 'Lambert',
    gender: 'm',
    postal_code: '69100',
    dob: '2005-09-30T00:00:00Z',
    info: {
      ...ON_THE_WAY,
      neph_number: '260169100077',
      status: 'frozen',
      sub_status: 'payment_failed',
      date_last_status_change: isoDay(now, -9),
      code_passed_at: isoDay(now, -70),
      is_allowed_to_start_driving: true,
      has_started_driving: true,
    },
  });
  // `as const` keeps the literal types, which would otherwise widen to `string`. It also makes the
  // tuple readonly, so the call below spreads it into a new, mutable array.
  const instalments = ['paid', 'paid', 'failed', 'unpaid'] as const;
  buy(school, student, PACK, { freeHours: 3, at: day(now, -70), instalments: [...instalments] });
  school.list(accounts).save(student);
  addLesson(school, student, { days: -30, hour: 13 });
}

/**
 * Has bought the pack but has no lesson yet. `neph_number: null` stands after the spread of
 * `ON_THE_WAY` and so replaces the number there.
 */
function seedBeginner(school: School): void {
  const student = addStudent(school, '188', 5, {
    email: 'debut@ecole.test',
    first_name: 'Noah',
    last_name: 'Perrin',
    gender: 'm',
    postal_code: '69003',
    dob: '2007-04-09T00:00:00Z',
    info: { ...ON_THE_WAY, neph_number: null, is_allowed_to_start_driving: true },
  });
  buy(school, student, PACK, { freeHours: 3, at: day(school.now(), -2) });
  school.list(accounts).save(student);
}

export function seedSamples(school: School): void {
  // With 0 days, `addStudent` registers the account at this very moment and does not mark the
  // address as confirmed. `near_bva_location: null` wins over the value derived from the postal
  // code, because given fields are spread last.
  addStudent(school, '101', 0, {
    email: 'nouveau@ecole.test',
    first_name: 'Emma',
    last_name: 'Rousseau',
    gender: null,
    postal_code: '44000',
    near_bva_location: null,
  });
  // Each sample needs an id of its own. The phone number is made from the id without its first
  // digit, so 104 and 204 would share one.
  seedTheory(school);
  seedDriving(school);
  seedEveryLesson(school);
  seedExam(school);
  seedTrainingAccount(school);
  seedPurchases(school);
  seedUnpaid(school);
  seedExamStates(school);
  seedBeginner(school);
}
