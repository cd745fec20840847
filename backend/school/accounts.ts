import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { Department } from './places.ts';
import type { School } from './school.ts';
import { type Stored, table } from '../server/store.ts';

export type StudentStatus =
  | 'registered'
  | 'driving_training'
  | 'waiting_for_booking'
  | 'driving_booked'
  | 'driving_success'
  | 'frozen';

/** The part of the profile that tells how far the student is. */
export interface StudentInfo {
  status: StudentStatus;
  sub_status: string | null;
  /** Has access to the whole theory training. */
  code: boolean;
  code_passed_at: string | null;
  user_zaz_version: number;
  date_last_status_change: string | null;
  initial_status: string | null;
  initial_wish: string | null;
  neph_number: string | null;
  actively_engaged: boolean;
  has_code_booked: boolean;
  is_allowed_to_start_driving: boolean;
  has_started_driving: boolean;
}

/** What the school knows of a student, named as in the profile that it sends. */
export interface Account extends Stored {
  email: string;
  password: string;
  created_at: string;
  gender: 'f' | 'm' | null;
  dob: string | null;
  phone: string | null;
  first_name: string | null;
  last_name: string | null;
  /** The file name of the picture. */
  picture: string | null;
  postal_code: string | null;
  driving_department: Department | null;
  provider: string;
  signed_up_from: string;
  nl_subscribed: boolean;
  engaged_at: string | null;
  cgaac_accepted_at: string | null;
  learning_contract_accepted_at: string | null;
  show_learning_contract: boolean;
  eval_post_achat: string | null;
  email_confirmed_at: string | null;
  date_limit_to_confirm_email: string | null;
  eligible_for_rdvp: boolean;
  exam_reservation: string | null;
  /** When the access to the theory training ends; null for never. */
  theory_until: string | null;
  last_exam_cancelled_for_regulation: boolean;
  /** A meeting point for automatic cars nearby; false when there is none, null while nobody looked. */
  near_bva_location: string | false | null;
  elearning_eligibility: boolean;
  declared_registered_in_driving_school: boolean | null;
  code_motivation: string | null;
  info: StudentInfo;
}

export const accounts = table<Account>('accounts');

/** The question bank as it stands; older students are asked to update. */
export const BANK_VERSION = 3;

const DAY = 24 * 3600 * 1000;

/** An account as it is right after the registration. */
export function newAccount(
  now: Date,
  given: Pick<Account, 'email' | 'password'> & Partial<Account>,
): Omit<Account, 'id'> {
  return {
    created_at: now.toISOString(),
    gender: null,
    dob: null,
    phone: null,
    first_name: null,
    last_name: null,
    picture: null,
    postal_code: null,
    driving_department: null,
    provider: 'email',
    signed_up_from: 'spa',
    nl_subscribed: false,
    engaged_at: null,
    cgaac_accepted_at: now.toISOString(),
    learning_contract_accepted_at: null,
    show_learning_contract: false,
    eval_post_achat: null,
    email_confirmed_at: null,
    date_limit_to_confirm_email: new Date(now.getTime() + 7 * DAY).toISOString(),
    eligible_for_rdvp: false,
    exam_reservation: null,
    theory_until: null,
    last_exam_cancelled_for_regulation: false,
    near_bva_location: null,
    elearning_eligibility: false,
    declared_registered_in_driving_school: null,
    code_motivation: null,
    ...given,
    info: {
      status: 'registered',
      sub_status: null,
      code: false,
      code_passed_at: null,
      user_zaz_version: BANK_VERSION,
      date_last_status_change: null,
      initial_status: null,
      initial_wish: null,
      neph_number: null,
      actively_engaged: false,
      has_code_booked: false,
      is_allowed_to_start_driving: false,
      has_started_driving: false,
      ...given.info,
    },
  };
}

export function accountByEmail(school: School, email: string): Account | undefined {
  const wanted = email.trim().toLowerCase();
  return school
    .list(accounts)
    .all()
    .find((account) => account.email.toLowerCase() === wanted);
}

export function hashPassword(password: string): string {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${scryptSync(password, salt, 32).toString('hex')}`;
}

export function isPassword(account: Account, password: unknown): boolean {
  const [salt = '', hash = ''] = account.password.split(':');
  if (typeof password !== 'string') return false;
  return timingSafeEqual(scryptSync(password, salt, 32), Buffer.from(hash, 'hex'));
}

/** Who was only registered becomes a student in training, be it of the theory alone. */
export function beginTraining({ info }: Account, at: string): void {
  if (info.status !== 'registered') return;
  info.status = 'driving_training';
  info.date_last_status_change = at;
}
