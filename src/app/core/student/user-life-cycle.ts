/*
 * Turns a student, or null, into a flat set of booleans. The first seven compare one status text,
 * so at most one of them is true, and a status that none of them knows leaves all seven false. The
 * others read their own fields and combine freely with these: a frozen student can also be
 * engaged.
 */
import type { Student } from './student';

/** How far the student is, for what screens show. */
export interface UserLifeCycle {
  readonly isUserGuest: boolean;
  readonly isUserRegistered: boolean;
  readonly isUserDrivingTraining: boolean;
  readonly isUserWaitingForBooking: boolean;
  readonly isUserDrivingBooked: boolean;
  readonly isUserDrivingSuccess: boolean;
  readonly isFrozen: boolean;
  readonly isUserEngaged: boolean;
  /**
   * Needs a file number, no `codePassedAt` and no booking: a booking turns this off and
   * `isUserHasCodeBooked` on.
   */
  readonly isUserCanBookExamCode: boolean;
  readonly isUserHasCodeBooked: boolean;
  readonly isUserCanDrive: boolean;
  readonly isUserStartedDriving: boolean;
  /**
   * A file number settles this, even when the two answers are missing.
   */
  readonly isUserNeedCompleteRegistration: boolean;
  readonly isUserNeedEnterNEPH: boolean;
}

export function userLifeCycle(student: Student | null): UserLifeCycle {
  // `||` and not `??`: an empty status counts as guest too.
  const status = student?.status || 'guest';
  const hasNeph = Boolean(student?.neph);
  const hasCodeBooked = Boolean(student?.hasCodeBooked);
  const registrationComplete = Boolean(student?.initialStatus && student.initialWish);
  return {
    isUserGuest: status === 'guest',
    isUserRegistered: status === 'registered',
    isUserDrivingTraining: status === 'driving_training',
    isUserWaitingForBooking: status === 'waiting_for_booking',
    isUserDrivingBooked: status === 'driving_booked',
    isUserDrivingSuccess: status === 'driving_success',
    isFrozen: status === 'frozen',
    isUserEngaged: Boolean(student?.activelyEngaged),
    isUserCanBookExamCode: hasNeph && !student?.codePassedAt && !hasCodeBooked,
    isUserHasCodeBooked: hasCodeBooked,
    isUserCanDrive: Boolean(student?.isAllowedToStartDriving),
    isUserStartedDriving: Boolean(student?.hasStartedDriving),
    isUserNeedCompleteRegistration: !registrationComplete && !hasNeph,
    isUserNeedEnterNEPH: !hasNeph,
  };
}
