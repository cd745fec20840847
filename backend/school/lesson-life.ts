import { addCredits, type StockKind } from './credits.ts';
import {
  type Lesson,
  type LessonStatus,
  lessons,
  type LessonTeacher,
  type Place,
} from '../resources/lessons.ts';
import type { School } from './school.ts';
import { type Stored, table } from '../server/store.ts';

export const HOUR = 3_600_000;

/** What becomes of a lesson at a given time, unless the student acts before. The id is the lesson's. */
interface Turn extends Stored {
  at: string;
  status: LessonStatus;
}

const turns = table<Turn>('lesson_turns');

/** In these states the lesson's credits are not the student's. */
const PAID: readonly LessonStatus[] = [
  'awaiting confirmation',
  'confirmed',
  'cancelled by student after deadline',
  'cancelled by admin after deadline',
];

export const stockFor = ({ attributes }: Lesson): StockKind =>
  attributes.automatic ? 'automatic_driving' : 'manual_driving';

export interface Booking {
  startsAt: Date;
  hours: number;
  automatic: boolean;
  teacher: LessonTeacher;
  place: Place;
  /** "confirmed" when left out. */
  status?: LessonStatus;
  drivingExam?: string;
  /** Now when left out. */
  bookedAt?: Date;
}

/** Adds a lesson and takes its credits. Whether there are enough is for the caller to check. */
export function bookLesson(school: School, account: string, booking: Booking): Lesson {
  const { startsAt, hours, place, status = 'confirmed', bookedAt = school.now() } = booking;
  const start = startsAt.getTime();
  const added = school.list(lessons, account).add({
    type: 'lesson',
    attributes: {
      created_at: bookedAt.toISOString(),
      starts_at: startsAt.toISOString(),
      ends_at: new Date(start + hours * HOUR).toISOString(),
      cancelled_at: null,
      declined_at: null,
      confirmed_at: null,
      status: 'no proposals',
      amount: 0,
      credits: hours,
      duration: hours * 3600,
      driving_exam_id: booking.drivingExam ?? null,
      automatic: booking.automatic,
      teacher_reported_absent: false,
      teacher: booking.teacher,
      departure_point: place,
      arrival_point: place,
    },
  });
  const lesson = changeStatus(school, account, added, status, bookedAt);
  if (status === 'awaiting student confirmation') {
    planTurn(school, account, lesson, 'cancelled by admin not due', start - 2 * HOUR);
  } else if (status === 'awaiting confirmation') {
    const answer = bookedAt.getTime() + 96 * HOUR;
    const outcome = answer < start ? 'confirmed' : 'no proposals';
    planTurn(school, account, lesson, outcome, Math.min(answer, start));
  }
  return lesson;
}

/** Credits follow the status; what was planned for the lesson no longer happens. */
export function changeStatus(
  school: School,
  account: string,
  lesson: Lesson,
  status: LessonStatus,
  at = school.now(),
): Lesson {
  const { attributes } = lesson;
  const given = Number(PAID.includes(attributes.status)) - Number(PAID.includes(status));
  if (given) addCredits(school, account, stockFor(lesson), given * attributes.credits);
  attributes.status = status;
  if (status === 'confirmed') attributes.confirmed_at = at.toISOString();
  if (status.startsWith('cancelled')) attributes.cancelled_at = at.toISOString();
  if (status.startsWith('declined')) attributes.declined_at = at.toISOString();
  school.list(turns, account).remove(lesson.id);
  return school.list(lessons, account).save(lesson);
}

export function planTurn(
  school: School,
  account: string,
  { id }: Lesson,
  status: LessonStatus,
  time: number,
): void {
  school.list(turns, account).save({ id, status, at: new Date(time).toISOString() });
}

/** Does what instructors and the office would have done by now. */
export function letTimePass(school: School, account: string): void {
  for (const { id, status, at } of school.list(turns, account).all()) {
    const lesson = school.list(lessons, account).get(id);
    const time = new Date(at);
    if (lesson && time <= school.now()) changeStatus(school, account, lesson, status, time);
  }
}

/** The lessons that have taken place: not those to which no instructor came. */
export function drivenLessons(school: School, account: string): Lesson[] {
  return school
    .list(lessons, account)
    .all()
    .filter(({ attributes }) => attributes.status === 'confirmed')
    .filter(({ attributes }) => !attributes.teacher_reported_absent)
    .filter(({ attributes }) => Date.parse(attributes.ends_at) <= school.now().getTime());
}

export const hoursOf = (some: Lesson[]): number =>
  some.reduce((sum, { attributes }) => sum + attributes.credits, 0);
