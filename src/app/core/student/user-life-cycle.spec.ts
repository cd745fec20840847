/*
 * Checks which flags `userLifeCycle` raises for a range of students. Each row gives a name, the
 * fields of a `Student` (or null for nobody) and the flags that must be true. The comparison is
 * with the full list of raised names, so a row also fails when a change raises one flag too many.
 */
import { Student } from './student';
import { userLifeCycle, type UserLifeCycle } from './user-life-cycle';

type Flag = keyof UserLifeCycle;
/**
 * Raised together while `neph` is empty and the two registration answers are not both given.
 */
const newcomer: Flag[] = ['isUserNeedCompleteRegistration', 'isUserNeedEnterNEPH'];

test.each<[string, Partial<Student> | null, Flag[]]>([
  ['nobody', null, ['isUserGuest', ...newcomer]],
  ['the guest', { status: 'guest' }, ['isUserGuest', ...newcomer]],
  ['no status, but a file', { status: '', neph: '1' }, ['isUserGuest', 'isUserCanBookExamCode']],
  ['registered', { status: 'registered' }, ['isUserRegistered', ...newcomer]],
  ['an unknown status', { status: 'engaged' }, newcomer],
  [
    'one question answered of two',
    { status: 'registered', initialStatus: 'Étudiant', initialWish: '' },
    ['isUserRegistered', ...newcomer],
  ],
  [
    'both answered',
    { status: 'registered', initialStatus: 'Étudiant', initialWish: 'Code' },
    ['isUserRegistered', 'isUserNeedEnterNEPH'],
  ],
  [
    'with a file number',
    { status: 'registered', neph: '1', hasCodeBooked: false },
    ['isUserRegistered', 'isUserCanBookExamCode'],
  ],
  [
    'theory exam booked',
    { status: 'registered', neph: '1', hasCodeBooked: true },
    ['isUserRegistered', 'isUserHasCodeBooked'],
  ],
  [
    'in training',
    {
      status: 'driving_training',
      neph: '1',
      codePassedAt: '2026-01-02',
      isAllowedToStartDriving: true,
      hasStartedDriving: true,
    },
    ['isUserDrivingTraining', 'isUserCanDrive', 'isUserStartedDriving'],
  ],
  ['waiting', { status: 'waiting_for_booking' }, ['isUserWaitingForBooking', ...newcomer]],
  ['exam booked', { status: 'driving_booked' }, ['isUserDrivingBooked', ...newcomer]],
  ['licence', { status: 'driving_success' }, ['isUserDrivingSuccess', ...newcomer]],
  [
    'frozen',
    { status: 'frozen', activelyEngaged: true },
    ['isFrozen', 'isUserEngaged', ...newcomer],
  ],
])('%s', (_, fields, flags) => {
  const cycle = userLifeCycle(fields && new Student(fields));
  const raised = Object.entries(cycle).filter(([, flag]) => flag);
  // A flag added to the result, or taken from it, fails here in every row until the number
  // follows.
  expect(Object.keys(cycle)).toHaveLength(14);
  // The copy matters: `sort` works in place, and one row passes `newcomer` itself.
  expect(raised.map(([name]) => name).sort()).toEqual([...flags].sort());
});
