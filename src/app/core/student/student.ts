/*
 * Turns what the device stores and what the server sends into one `Student` shape that the rest of
 * the program reads. `fromStore` rebuilds a student from stored data, while `studentFromProfile`
 * makes a whole new one from a server profile, with an earlier student filling two gaps. The
 * fields are read-only, so a change is made by deriving another student through `with` and storing
 * that. Small helpers below even out the forms in which the profile gives its values.
 */
import { BaseModel } from '../records/base-model';
import { at, fieldsOf, isRecord } from '../util/json';
import { CreditStock, type CreditStocks } from './credit-stock';

/**
 * `isKnown` in the store counts this id, like an empty one, as nobody signed in, so a real account
 * must never carry it.
 */
export const GUEST_ID = 'GUEST';

/**
 * Taken over from the profile under the server's own names. `number` is text because Corsica has
 * 2A and 2B, so it can't be treated as a numeral.
 */
export interface DrivingDepartment {
  department: string;
  number: string;
  pricing_zone_id: number;
}

/** The account that the application works for. */
export class Student extends BaseModel {
  protected static override readonly plain = [
    'activelyEngaged',
    'hasCodeBooked',
    'isAllowedToStartDriving',
    'hasStartedDriving',
  ];
  /**
   * `declare` emits no code for these fields. An ordinary field could be defined again as
   * undefined once the base constructor has run, wiping the values handed to it.
   */
  declare readonly remoteId: string;
  declare readonly status: string | null;
  /** Contains "payment_failed" while an instalment is unpaid. */
  declare readonly subStatus: string | null;
  declare readonly email: string | null;
  declare readonly phone: string | null;
  declare readonly picUrl: string | null;
  declare readonly firstName: string | null;
  declare readonly lastName: string | null;
  declare readonly gender: string | null;
  /** DD/MM/YYYY. */
  declare readonly dob: string | null;
  declare readonly postalCode: string | null;
  declare readonly code: unknown;
  declare readonly credits: number;
  declare readonly codeExamCredits: number;
  declare readonly drivingExamCredits: number;
  /**
   * Keyed by name. The profile doesn't supply these: whoever builds the student passes them in,
   * and passing `{}` empties them.
   */
  declare readonly creditStocks: CreditStocks;
  declare readonly codePassedAt: string | null;
  declare readonly dateLastStatusChange: string | null;
  declare readonly initialStatus: string | null;
  declare readonly initialWish: string | null;
  declare readonly engagedAt: string | null | undefined;
  declare readonly paymentsBalance: unknown;
  declare readonly couponsName: unknown;
  declare readonly creditsObtained: unknown;
  declare readonly lessonsPassed: readonly unknown[];
  declare readonly lessonsToCome: readonly unknown[];
  declare readonly offers: readonly unknown[];
  declare readonly provider: string | null;
  declare readonly neph: string | null;
  declare readonly lastCgaacUrlDoc: string | null;
  /**
   * Accepting the terms counts as done, when its answer was lost, once this differs from the
   * stored value.
   */
  declare readonly cgaacAcceptedAt: string | null;
  declare readonly learningContractAcceptedAt: string | null;
  declare readonly showLearningContract: boolean | null;
  declare readonly evalPostAchat: unknown;
  declare readonly emailConfirmedAt: string | null;
  declare readonly dateLimitToConfirmEmail: string | null;
  declare readonly eligibleForRDVP: boolean | null;
  declare readonly examReservation: string | number | null;
  /**
   * May be newer than the last profile, since choosing a zone can set it locally first.
   */
  declare readonly driving_department: DrivingDepartment | null;
  /** False: there is no meeting point for automatic cars nearby. Null: nobody has looked. */
  declare readonly near_bva_location: unknown;
  declare readonly elearningEligibility: boolean | null;
  declare readonly userZazVersion: number | string | null;
  declare readonly currentZazVersion: number | string | null;
  declare readonly lastExamCancelledForRegulation: boolean;
  declare readonly activelyEngaged: boolean;
  declare readonly hasCodeBooked: boolean;
  declare readonly isAllowedToStartDriving: boolean;
  declare readonly hasStartedDriving: boolean;

  /** From the store; an empty student when it holds none. */
  static fromStore(stored: unknown): Student {
    // Built once to read the fields, then again through `with`, because stored credit stocks are
    // bare data and each has to become a `CreditStock` before use. Anything but a record there
    // counts as no stocks.
    const student = new Student(fieldsOf(stored));
    const stocks = isRecord(student.creditStocks) ? student.creditStocks : {};
    return student.with({
      creditStocks: Object.fromEntries(
        Object.entries(stocks).map(([name, stock]) => [name, new CreditStock(stock)]),
      ),
    });
  }

  /**
   * Goes by the status, whereas `isKnown` goes by the id; `initGuest` sets both, and they have to
   * agree.
   */
  isGuest(): boolean {
    return this.status === 'guest';
  }

  hasFailedInstalment(): boolean {
    return Boolean(this.subStatus?.includes('payment_failed'));
  }
  /** One had failed, and is paid. */
  hasSettledInstalment(): boolean {
    // A missing or empty sub status makes both this and `hasFailedInstalment` false, so neither is
    // simply the opposite of the other.
    return Boolean(this.subStatus) && !this.hasFailedInstalment();
  }
}

/** What the store holds when nobody is signed in. */
export const SHORT_GUEST = { _remoteId: GUEST_ID, _status: 'guest' } as const;

/** A student document's attributes; `student_info` may hold its values itself or in a document. */
export type ProfileRecord = Record<string, unknown>;

/**
 * `before` lends only its postal code and picture, when the profile has none. Any other field
 * missing from the profile is not carried over, so a partial profile would blank it. Callers pass
 * an empty student as `before` when a different account signs in, so nothing passes from one
 * account to the next.
 */
export function studentFromProfile(
  profile: ProfileRecord,
  remoteId: string,
  before: Student,
  creditStocks: CreditStocks,
): Student {
  const info = (name: string, otherwise: unknown = null) => studentInfo(profile, name, otherwise);
  // An empty text, 0 or false becomes null as well.
  const own = (name: string) => profile[name] || null;
  // `near_bva_location` uses `??` because its false and null mean different things, and `||` would
  // merge them. The fields read straight from `profile` stay undefined when absent, unlike those
  // read through `own`.
  return new Student({
    remoteId,
    status: info('status'),
    subStatus: info('sub_status'),
    gender: own('gender'),
    dob: frenchDate(profile['dob']),
    postalCode: at(profile, 'postal_code', 'data', 'attributes', 'value') || before.postalCode,
    email: own('email'),
    phone: own('phone'),
    picUrl: picture(profile['picture_url'] || profile['fb_pic'] || before.picUrl),
    firstName: own('first_name'),
    lastName: own('last_name'),
    code: info('code'),
    credits: info('credits', 0),
    codeExamCredits: info('code_exam_credits', 0),
    drivingExamCredits: info('driving_exam_credits', 0),
    creditStocks: { ...creditStocks },
    codePassedAt: info('code_passed_at'),
    userZazVersion: info('user_zaz_version'),
    currentZazVersion: info('current_zaz_version'),
    dateLastStatusChange: info('date_last_status_change'),
    initialStatus: info('initial_status'),
    initialWish: info('initial_wish'),
    engagedAt: profile['engaged_at'],
    paymentsBalance: profile['payments_balance'],
    couponsName: profile['coupons_name'],
    creditsObtained: profile['credits_obtained'],
    lessonsPassed: at(profile, 'lessons_passed', 'data') || [],
    lessonsToCome: at(profile, 'lessons_to_come', 'data') || [],
    offers: at(profile, 'offer', 'data') || [],
    provider: own('provider'),
    neph: info('neph_number'),
    lastCgaacUrlDoc: own('last_cgaac_url_doc'),
    cgaacAcceptedAt: own('cgaac_accepted_at'),
    learningContractAcceptedAt: own('learning_contract_accepted_at'),
    showLearningContract: own('show_learning_contract'),
    evalPostAchat: profile['eval_post_achat'],
    emailConfirmedAt: own('email_confirmed_at'),
    dateLimitToConfirmEmail: own('date_limit_to_confirm_email'),
    eligibleForRDVP: own('eligible_for_rdvp'),
    examReservation: own('exam_reservation'),
    driving_department: own('driving_department'),
    near_bva_location: profile['near_bva_location'] ?? null,
    elearningEligibility: own('elearning_eligibility'),
    lastExamCancelledForRegulation: profile['last_exam_cancelled_for_regulation'] || false,
    activelyEngaged: info('actively_engaged', false),
    hasCodeBooked: info('has_code_booked', false),
    isAllowedToStartDriving: info('is_allowed_to_start_driving', false),
    hasStartedDriving: info('has_started_driving', false),
  });
}

/**
 * The nested document wins over the flat form. For the guest's `{ student_info: { status: 'guest'
 * } }` the first look finds nothing and the second gives 'guest'. Since `||` joins them, a 0 or
 * false also moves on to the next source, and at last to `otherwise`.
 */
function studentInfo(profile: ProfileRecord, name: string, otherwise: unknown): unknown {
  return (
    at(profile, 'student_info', 'data', 'attributes', name) ||
    at(profile, 'student_info', name) ||
    otherwise
  );
}

/** 1990-01-15T00:00:00Z is the 15/01/1990, wherever the device is. */
function frenchDate(date: unknown): unknown {
  // Works on the text without a `Date`, whose local day could be the one before. Text already
  // written 05/01/1990 has no hyphen and comes out unchanged.
  return typeof date === 'string' && date ? date.slice(0, 10).split('-').reverse().join('/') : null;
}

function picture(address: unknown): unknown {
  const text = typeof address === 'string' ? address : '';
  // Without a question mark `lastIndexOf` gives -1, so the slice starts at 0 and the whole address
  // is compared. The placeholder is thus caught both alone and after a "?", and gives null even if
  // an earlier picture was known, because that one is used only when the profile names none.
  return text.slice(text.lastIndexOf('?') + 1) === 'missing_avatar.png' ? null : text || null;
}
