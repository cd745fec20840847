import type { DateService } from '../../../core/util/date-service';
import { HOUR } from '../../../core/util/durations';
import { type DrivingLesson, endOf, startOf } from '../../lessons/offered/driving-lesson';
import type { Gearbox, LessonBookingRequest, SlotDay } from '../offered/teachers';
import type { TeacherDetails } from './teacher-details';

const HELD = ['confirmed', 'awaiting confirmation'];

/** Whose hours are asked for, and where. What shows with the hours, and what is booked, comes from here. */
export interface SlotSource {
  point: { id: string; name: string; city: string };
  /** Null for any instructor. */
  teacher: TeacherDetails | null;
  gearbox: Gearbox;
}

export interface FreeSlot {
  start: number;
  hours: number;
}

export interface FreeDay {
  /** "2026-03-05" */
  rawDate: string;
  label: string;
  slots: readonly FreeSlot[];
}

export interface ChosenLesson extends SlotSource, FreeSlot {}

export const endOfSlot = ({ start, hours }: FreeSlot): number => start + hours * HOUR;

export const startsWithin48h = ({ start }: FreeSlot, now: number): boolean =>
  start - now < 48 * HOUR;

export function freeDays(
  days: readonly SlotDay[],
  dates: DateService,
  form: 'Mardi 5 mars' | 'Mardi 05 mars',
): FreeDay[] {
  return days.map(({ date, slots }) => ({
    rawDate: date,
    label: dates.write(date, form),
    slots: slots.map(({ starts_at, duration }) => ({
      start: dates.dateToMoment(starts_at).getTime(),
      hours: duration / 3600,
    })),
  }));
}

export const dayAfter = (rawDate: string): string =>
  new Date(Date.parse(rawDate) + 24 * HOUR).toISOString().slice(0, 10);

/**
 * The advice to begin with one hour ends at the first day that begins with two. While it lasts it
 * chooses one hour.
 */
export function oneHourRule(days: readonly FreeDay[], advised: boolean) {
  const firsts = days.flatMap(({ slots }) => slots[0]?.hours ?? []);
  return {
    advised: advised && !firsts.includes(2),
    choosesOneHour: advised && firsts[0] === 1,
  };
}

/** Every day has lessons of this length, and of no other. */
export function offersOnly(days: readonly FreeDay[], hours: number): boolean {
  return days.every(({ slots }) => slots.length && slots.every((slot) => slot.hours === hours));
}

/** In Paris time wherever the device is, in the long form that the server reads. */
function longForm(time: number, dates: DateService): string {
  const text = dates.write(time, 'Tue Mar 05 2024 09:05:00 GMT+0100');
  return `${text} (Central European ${text.endsWith('+0200') ? 'Summer' : 'Standard'} Time)`;
}

export function bookingRequest(lesson: ChosenLesson, dates: DateService): LessonBookingRequest {
  return {
    teacher_id: lesson.teacher && String(lesson.teacher.id),
    departure_id: lesson.point.id,
    starts_at: longForm(lesson.start, dates),
    ends_at: longForm(endOfSlot(lesson), dates),
    automatic: lesson.gearbox === 'bva',
  };
}

/** The server holds this lesson for the student. */
export function isAmong(lessons: readonly DrivingLesson[], chosen: ChosenLesson): boolean {
  return lessons.some(
    (held) =>
      HELD.includes(held.status) &&
      startOf(held) === chosen.start &&
      endOf(held) === endOfSlot(chosen) &&
      (!chosen.teacher || held.teacher?.first_name === chosen.teacher.first_name),
  );
}
