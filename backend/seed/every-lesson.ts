/*
 * Fills a single account with lessons in many states, past and coming, and with driving exams that
 * each have a lesson of their own. The purchase and the credits come first, because booking a
 * lesson takes credits. Most lessons go through `addLesson`, which counts in days and clock hours;
 * a few are placed a number of hours from now and go straight to `bookLesson`.
 */
import { accounts } from '../school/accounts.ts';
import { addCredits } from '../school/credits.ts';
import { bookLesson, HOUR, planTurn } from '../school/lesson-life.ts';
import { type DrivingExam, drivingExams } from '../resources/exams.ts';
import { lessons } from '../resources/lessons.ts';
import { buy } from '../resources/payments.ts';
import type { School } from '../school/school.ts';
import { day, isoDay } from './days.ts';
import { addLesson, type GivenLesson, places, teachers } from './lessons.ts';
import { addStudent } from './students.ts';

/**
 * An entry without a teacher or place gets the defaults of `addLesson`. The three entries with
 * `rated: false` are the ones left to rate, since a lesson with negative days otherwise gets its
 * rating there.
 */
const LESSONS: GivenLesson[] = [
  { days: -30, hour: 8, status: 'cancelled by teacher' },
  { days: -28, hour: 8, status: 'cancelled by admin not due' },
  { days: -27, hour: 8, status: 'cancelled by admin after deadline' },
  { days: -25, hour: 8, status: 'declined' },
  { days: -24, hour: 8, status: 'declined by student' },
  { days: -22, hour: 18, status: 'no proposals' },
  { days: -20, hour: 10, status: 'cancelled by student after deadline' },
  { days: -16, hour: 9, rated: false },
  { days: -9, hour: 14, rated: false, teacher: teachers.karim, place: places.charpennes },
  { days: -3, hour: 11, rated: false, hours: 1, automatic: true },
  { days: 3, hour: 14, status: 'awaiting student confirmation' },
  { days: 5, hour: 9, teacher: teachers.karim },
  { days: 7, hour: 16, status: 'cancelled by student not due' },
  // More hours than she has left for this gearbox.
  { days: 8, hour: 10, status: 'awaiting student confirmation', automatic: true },
  { days: 10, hour: 8, status: 'awaiting confirmation' },
  { days: 11, hour: 8, status: 'no proposals' },
];

/**
 * The attributes in the middle replace the defaults that `seedEveryLesson` gives an exam; the last
 * item is the status of the lesson booked around it, not of the exam.
 */
const EXAMS: [days: number, Partial<DrivingExam['attributes']>, GivenLesson['status']][] = [
  [-45, { status: 'finished', result: 'failed' }, 'confirmed'],
  [14, { status: 'awaiting user credit' }, 'awaiting confirmation'],
  [18, { status: 'awaiting documents' }, 'awaiting student confirmation'],
  [
    21,
    {
      status: 'documents validated',
      convocation_url: '/documents/convocation',
      insurance_file_model_filled_url: '/documents/assurance',
    },
    'confirmed',
  ],
];

/** A student with a lesson in each state, three of them to rate, and two pages of past ones. */
export function seedEveryLesson(school: School): void {
  const now = school.now();
  const student = addStudent(school, '120', 300, {
    email: 'lecons@ecole.test',
    first_name: 'Manon',
    last_name: 'Roux',
    gender: 'f',
    postal_code: '69003',
    dob: '2005-04-12T00:00:00Z',
    learning_contract_accepted_at: isoDay(now, -250),
    info: {
      initial_status: 'Étudiante',
      initial_wish: 'Code et conduite',
      neph_number: '260169100120',
      status: 'driving_training',
      date_last_status_change: isoDay(now, -250),
      code_passed_at: isoDay(now, -255),
      is_allowed_to_start_driving: true,
      has_started_driving: true,
    },
  });
  buy(school, student, '210', { freeHours: 3, at: day(now, -280) });
  school.list(accounts).save(student);
  addCredits(school, student.id, 'manual_driving', 34);
  // The automatic lesson of 3 days ago takes one of these two, so the one in 8 days, two hours by
  // default, asks for more than the one left.
  addCredits(school, student.id, 'automatic_driving', 2);

  // Weeks 26 down to 7 give 20 lessons of one hour, from 182 to 49 days ago, the oldest first and
  // all before the entries of `LESSONS`.
  for (let week = 26; week > 6; week--) {
    addLesson(school, student, { days: -7 * week, hour: 10, hours: 1 });
  }
  for (const lesson of LESSONS) addLesson(school, student, lesson);

  // Starts at an exact distance from the clock, where `day` would set a whole hour. No rating is
  // stored on this path.
  const fromNow = (hours: number) =>
    bookLesson(school, student.id, {
      startsAt: new Date(now.getTime() + hours * HOUR),
      hours: 1,
      automatic: false,
      teacher: teachers.lea,
      place: places.partDieu,
      bookedAt: day(now, -12),
    });
  // A twelfth of an hour is five minutes, so this one-hour lesson is under way when the data is
  // made.
  fromNow(-1 / 12);
  fromNow(47);
  const givenUp = fromNow(100);
  // The turn is set for 24 hours from now, 76 hours before the lesson would start.
  planTurn(school, student.id, givenUp, 'cancelled by teacher', now.getTime() + 24 * HOUR);

  for (const [days, attributes, status] of EXAMS) {
    const exam = school.list(drivingExams, student.id).add({
      type: 'driving_exam',
      attributes: {
        status: 'confirmed',
        result: null,
        starts_at: isoDay(now, days, 10, 5),
        cancelled_at: null,
        location: {
          name: 'Centre de Lyon Gerland',
          line_1: '40 avenue Tony Garnier',
          zipcode: '69007',
          city: 'Lyon',
        },
        requested_teacher: teachers.lea,
        convocation_url: null,
        insurance_file_model_filled_url: null,
        status_details: null,
        ...attributes,
      },
    });
    // The lesson runs from 9 to 11 by default, so the exam at 10:05 falls inside it.
    const lesson = addLesson(school, student, { days, hour: 9, status, drivingExam: exam.id });
    // `GivenLesson` has no arrival point, so it is set on the booked lesson, which is then saved
    // again.
    lesson.attributes.arrival_point = places.charpennes;
    school.list(lessons, student.id).save(lesson);
  }
}
