import type { DateService } from '../../../core/util/date-service';
import { HOUR } from '../../../core/util/durations';
import { type DrivingLesson, endOf, startOf } from '../../lessons/offered/driving-lesson';
import type { LessonBookingRequest } from './teachers';

const HELD = ['confirmed', 'awaiting confirmation'];

/** What tells this lesson from any other; plain values, since the device may keep it. */
export interface AskedLesson {
  start: number;
  hours: number;
  point: { id: string; name: string };
  /** Null for any instructor. */
  teacher: { id: string; first_name: string } | null;
  automatic: boolean;
}

export const endOfSlot = ({ start, hours }: Pick<AskedLesson, 'start' | 'hours'>): number =>
  start + hours * HOUR;

/** In Paris time wherever the device is, in the long form that the server reads. */
function longForm(time: number, dates: DateService): string {
  const text = dates.write(time, 'Tue Mar 05 2024 09:05:00 GMT+0100');
  return `${text} (Central European ${text.endsWith('+0200') ? 'Summer' : 'Standard'} Time)`;
}

export function bookingRequest(lesson: AskedLesson, dates: DateService): LessonBookingRequest {
  return {
    teacher_id: lesson.teacher && lesson.teacher.id,
    departure_id: lesson.point.id,
    starts_at: longForm(lesson.start, dates),
    ends_at: longForm(endOfSlot(lesson), dates),
    automatic: lesson.automatic,
  };
}

/** What the server leaves out, or the student left open, speaks against nothing. */
const fits = <T>(held: T | null | undefined, asked: T | undefined): boolean =>
  (held ?? asked) === (asked ?? held);

/** The server holds this very lesson for the student. */
export const isAsked = (held: DrivingLesson, asked: AskedLesson): boolean =>
  HELD.includes(held.status) &&
  startOf(held) === asked.start &&
  endOf(held) === endOfSlot(asked) &&
  fits(held.departure_point?.name, asked.point.name) &&
  fits(held.teacher?.first_name, asked.teacher?.first_name) &&
  fits(held.automatic, asked.automatic);
