import type { DateService } from '../../../core/util/date-service';
import { HOUR } from '../../../core/util/durations';
import { type DrivingLesson, endOf, startOf } from '../../lessons/offered/driving-lesson';
import { stateOf } from '../../lessons/offered/lesson-status';
import type { LessonBookingRequest } from './teachers';

/** What tells this lesson from any other; plain values, since the device may keep it. */
export interface AskedLesson {
  start: number;
  hours: number;
  pointId: string;
  /** Null for any instructor. */
  teacherId: string | null;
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
    teacher_id: lesson.teacherId,
    departure_id: lesson.pointId,
    starts_at: longForm(lesson.start, dates),
    ends_at: longForm(endOfSlot(lesson), dates),
    automatic: lesson.automatic,
  };
}

/**
 * The student is in that lesson, or in another at that time: nobody is in two at once, and the list of
 * lessons may name place and instructor otherwise than the search. After a clear "no" only the very
 * hours count, since a lesson that merely overlaps may be the reason for it.
 */
export function isAsked(held: DrivingLesson, asked: AskedLesson, isRefused = false): boolean {
  const [start, end] = [startOf(held), endOf(held)];
  const isSame = start === asked.start && end === endOfSlot(asked);
  const overlaps = start < endOfSlot(asked) && end > asked.start;
  const isHeld = ['asked', 'booked'].includes(stateOf(held.status).stage);
  return isHeld && (isRefused ? isSame : overlaps);
}
