/*
 * Computes a centre's free exam slots afresh on each call from a fixed timetable. Only bookings
 * are stored, as ids in takenSlots, and a booked id drops out of the next result. An id joins
 * centre, date and time, so a booking is matched, and its centre found, from the id alone.
 */
import { chance } from '../../geo/chance.ts';
import type { School } from '../../school/school.ts';
import { day } from '../../seed/days.ts';
import { type Stored, table } from '../../server/store.ts';
import type { Centre } from './centres.ts';

export interface Slot {
  id: string;
  starts_at: string;
}

/** Slots that somebody has booked. */
export const takenSlots = table<Stored>('taken_exam_slots');

const HOURS = '8:30 9:15 10:00 10:45 11:30 14:00 14:45 15:30 16:15 17:00'.split(' ');
const DAYS_AHEAD = 70;
/** Of the days, and of a day's slots. */
const SHARE_TAKEN = 0.25;

/** Free slots from tomorrow on, earliest first: none on Sundays, and some days are full. */
export function freeSlots(school: School, centre: Centre): Slot[] {
  if (centre.isFull) return [];
  const now = school.now();
  const taken = school.list(takenSlots);
  const slots: Slot[] = [];
  for (let days = 1; days <= DAYS_AHEAD; days++) {
    const morning = day(now, days);
    const name = `${centre.id_laposte}_${morning.toISOString().slice(0, 10)}`;
    if (morning.getDay() === 0 || chance(name) < SHARE_TAKEN) continue;
    for (const time of HOURS) {
      const id = `${name}_${time.replace(':', 'h')}`;
      if (chance(id) < SHARE_TAKEN || taken.get(id)) continue;
      const [hour, minutes] = time.split(':').map(Number);
      slots.push({ id, starts_at: day(now, days, hour, minutes).toISOString() });
    }
  }
  return slots;
}

/**
 * Relies on id_laposte holding no underscore: "123_2030-05-06_8h30" gives "123".
 */
export const centreIdOf = (slotId: string): string => slotId.split('_')[0] ?? '';

/**
 * The days are UTC dates, taken from the ISO text. Keys keep the order of the slots, so the first
 * key is the earliest day.
 */
export const byDay = (slots: Slot[]): Partial<Record<string, Slot[]>> =>
  Object.groupBy(slots, ({ starts_at }) => starts_at.slice(0, 10));
