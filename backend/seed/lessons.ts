/*
 * Books lessons for seeded accounts from short descriptions, and holds the teachers and meeting
 * places they share. `addLesson` turns days and an hour into a start in Paris time, fills in what
 * is not given, lets `bookLesson` make the lesson, and stores a rating of 5 for past ones.
 */
import type { Account } from '../school/accounts.ts';
import { bookLesson } from '../school/lesson-life.ts';
import { ratings } from '../resources/account-lessons.ts';
import type { Lesson, LessonStatus, LessonTeacher, Place } from '../resources/lessons.ts';
import type { School } from '../school/school.ts';
import { day } from './days.ts';

const NO_PICTURE = { thumb: 'missing_avatar.png' };

/**
 * `satisfies` checks the entries against the type but keeps their keys, so that a misspelt teacher
 * fails to compile.
 */
export const teachers = {
  lea: {
    first_name: 'Léa',
    last_name: 'Martin',
    gender: 'f',
    phone: '0639980001',
    picture: { thumb: '/geo/instructors/thumb/1.svg' },
    teacher_info: { car_immat: 'GA-123-BC', car_brand: 'Renault', car_model: 'Clio' },
  },
  karim: {
    first_name: 'Karim',
    last_name: 'Benali',
    gender: 'm',
    phone: '0639980002',
    picture: { thumb: '/geo/instructors/thumb/2.svg' },
    teacher_info: { car_immat: 'FT-456-DE', car_brand: 'Peugeot', car_model: '208' },
  },
  sophie: {
    first_name: 'Sophie',
    last_name: 'Girard',
    gender: 'f',
    phone: '0639980003',
    picture: NO_PICTURE,
    teacher_info: { car_immat: 'GH-789-FG', car_brand: 'Toyota', car_model: 'Yaris automatique' },
  },
} satisfies Record<string, LessonTeacher>;

export const places = {
  partDieu: {
    name: 'Gare de la Part-Dieu',
    line_1: '5 place Charles Béraudier',
    zipcode: '69003',
    city: 'Lyon',
    latitude: 45.7606,
    longitude: 4.8595,
  },
  charpennes: {
    name: 'Métro Charpennes',
    line_1: 'Place Charles Hernu',
    zipcode: '69100',
    city: 'Villeurbanne',
    latitude: 45.7704,
    longitude: 4.8631,
  },
} satisfies Record<string, Place>;

/**
 * Just the day, counted from now, and the hour are required; the defaults are in `addLesson`.
 */
export interface GivenLesson {
  days: number;
  hour: number;
  hours?: number;
  teacher?: LessonTeacher;
  place?: Place;
  automatic?: boolean;
  status?: LessonStatus;
  drivingExam?: string;
  /** A past lesson is, unless it says no. */
  rated?: boolean;
}

/** A lesson so many days from now, with its credits taken. */
export function addLesson(school: School, account: Account, given: GivenLesson): Lesson {
  // `rated` takes its default from `days`, which must be read before it. A lesson today, with 0
  // days, is not rated.
  const { days, hour, hours = 2, automatic = false, status, drivingExam, rated = days < 0 } = given;
  const now = school.now();
  // Booked ten days ahead, but yesterday at the latest: -30 days gives -40, 5 gives -5, and 14
  // would give 4 and becomes -1.
  const lesson = bookLesson(school, account.id, {
    startsAt: day(now, days, hour),
    hours,
    automatic,
    teacher: given.teacher ?? (automatic ? teachers.sophie : teachers.lea),
    place: given.place ?? places.partDieu,
    status,
    drivingExam,
    bookedAt: day(now, Math.min(days - 10, -1), 18),
  });
  // Shares the id of the lesson, which ties the two together.
  const rating = { id: lesson.id, rate: 5, comment: '', anonymous: false, tags: [] };
  if (rated) school.list(ratings, account.id).save(rating);
  return lesson;
}
