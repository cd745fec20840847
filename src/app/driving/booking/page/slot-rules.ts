import { type Gearbox, isAutomatic } from '../../../core/records/gearbox';
import type { DateService } from '../../../core/util/date-service';
import { HOUR } from '../../../core/util/durations';
import type { AskedLesson } from '../offered/asked-lesson';
import type { SlotDay } from '../offered/teachers';
import type { TeacherDetails } from './teacher-details';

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

export const askedLesson = ({
  start,
  hours,
  point,
  teacher,
  gearbox,
}: ChosenLesson): AskedLesson => ({
  start,
  hours,
  pointId: point.id,
  teacherId: teacher && String(teacher.id),
  automatic: isAutomatic(gearbox),
});
