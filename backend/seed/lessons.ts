import type { Account } from '../accounts.ts';
import { addCredits } from '../credits.ts';
import {
  type Lesson,
  type LessonStatus,
  lessons,
  type LessonTeacher,
  type Place,
} from '../resources/lessons.ts';
import type { School } from '../school.ts';
import { day, isoDay } from './days.ts';

const NO_PICTURE = { thumb: 'missing_avatar.png' };

export const teachers = {
  lea: {
    first_name: 'Léa',
    last_name: 'Martin',
    gender: 'f',
    phone: '0639980001',
    picture: NO_PICTURE,
    teacher_info: { car_immat: 'GA-123-BC', car_brand: 'Renault', car_model: 'Clio' },
  },
  karim: {
    first_name: 'Karim',
    last_name: 'Benali',
    gender: 'm',
    phone: '0639980002',
    picture: NO_PICTURE,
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

interface GivenLesson {
  days: number;
  hour: number;
  hours?: number;
  teacher?: LessonTeacher;
  place?: Place;
  automatic?: boolean;
  status?: LessonStatus;
  drivingExam?: string;
}

/** A lesson so many days from now; a confirmed one has used up its credits. */
export function addLesson(school: School, account: Account, given: GivenLesson): Lesson {
  const { days, hour, hours = 2, automatic = false, status = 'confirmed' } = given;
  const place = given.place ?? places.partDieu;
  const now = school.now();
  const booked = isoDay(now, Math.min(days - 10, -1), 18);
  const cancelled = status.startsWith('cancelled') ? isoDay(now, Math.min(days - 3, -1), 9) : null;
  if (status === 'confirmed') {
    addCredits(school, account.id, automatic ? 'automatic_driving' : 'manual_driving', -hours);
  }
  return school.list(lessons, account.id).add({
    type: 'lesson',
    attributes: {
      created_at: booked,
      starts_at: isoDay(now, days, hour),
      ends_at: isoDay(day(now, days, hour), 0, hour + hours),
      cancelled_at: cancelled,
      declined_at: null,
      confirmed_at: status === 'confirmed' ? booked : null,
      status,
      amount: 0,
      credits: hours,
      duration: hours * 3600,
      driving_exam_id: given.drivingExam ?? null,
      automatic,
      teacher_reported_absent: false,
      teacher: given.teacher ?? (automatic ? teachers.sophie : teachers.lea),
      departure_point: place,
      arrival_point: place,
    },
  });
}
