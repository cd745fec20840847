import { TZDate } from '@date-fns/tz';
import { format } from 'date-fns';
import { accounts } from '../../school/accounts.ts';
import type { Call } from '../../server/api.ts';
import { chance } from '../../geo/chance.ts';
import type { Instructor } from '../../geo/instructors.ts';
import type { MeetingPoint } from '../../geo/meeting-points.ts';
import { HOUR } from '../../school/lesson-life.ts';
import { day } from '../../seed/days.ts';
import { type Lesson, lessons } from '../lessons.ts';

/** So many days ahead can be booked. */
const HORIZON = 28;
const NOTICE = 3 * HOUR;
const HOLDS_ITS_HOURS = ['confirmed', 'awaiting confirmation', 'awaiting student confirmation'];

/** In Lyon: Julie gives only lessons of two hours, Marc only of one, and none at Bellecour; Yanis is away. */
const LENGTHS: Record<number, number[]> = { 4: [2], 5: [1] };
const AWAY: Record<number, number> = { 6: 10 };
const staysAway = (one: Instructor, point: MeetingPoint) => one.id === 5 && point.id === 6;

export interface FreeSlot {
  start: Date;
  hours: number;
  instructor: Instructor;
}

export interface FreeDay {
  date: string;
  slots: FreeSlot[];
}

export const teaches = (one: Instructor, { attributes: { teacher } }: Lesson): boolean =>
  teacher.phone === one.phone && teacher.last_name === one.last_name;

export const overlaps = ({ attributes }: Lesson, start: number, hours: number): boolean =>
  HOLDS_ITS_HOURS.includes(attributes.status) &&
  Date.parse(attributes.starts_at) < start + hours * HOUR &&
  Date.parse(attributes.ends_at) > start;

/** What is free from today on, for the student who asks. */
export class Diary {
  readonly #now: Date;
  readonly #own: Lesson[];
  readonly #all: Lesson[];
  readonly #days: { date: string; weekday: number; noon: number }[];

  constructor({ school, student, now }: Call) {
    const of = (id: string) => school.list(lessons, id).all();
    this.#now = now;
    this.#own = student ? of(student.id) : [];
    this.#all = school
      .list(accounts)
      .all()
      .flatMap(({ id }) => of(id));
    this.#days = Array.from({ length: HORIZON }, (_, ahead) => day(now, ahead, 12)).map((noon) => ({
      date: format(noon, 'yyyy-MM-dd'),
      weekday: noon.getDay(),
      noon: noon.getTime(),
    }));
  }

  /** Every day, each hour and length once, with the first of the instructors who is free then. */
  days(point: MeetingPoint, instructors: Instructor[]): FreeDay[] {
    const each = instructors.filter((one) => !staysAway(one, point)).map((one) => this.#of(one));
    return this.#days.map(({ date }, ahead) => ({
      date,
      slots: each
        .flatMap((days) => days[ahead]!)
        .sort((a, b) => +a.start - +b.start || a.hours - b.hours)
        .filter(
          (it, i, all) => +it.start !== +(all[i - 1]?.start ?? 0) || it.hours !== all[i - 1]?.hours,
        ),
    }));
  }

  #of(instructor: Instructor): FreeSlot[][] {
    const { id } = instructor;
    const busy = [...this.#own, ...this.#all.filter((lesson) => teaches(instructor, lesson))];
    return this.#days.map(({ date, weekday, noon }, ahead) => {
      const [from, to] = instructor.hours[weekday] ?? [0, 0];
      if (ahead < (AWAY[id] ?? 0)) return [];
      const at = (hour: number) => noon + (hour - 12) * HOUR;
      // Other students have taken some half-days, and some hours of the rest.
      const isFree = (hour: number) =>
        hour < to &&
        at(hour) >= this.#now.getTime() + NOTICE &&
        chance(id, date, Number(hour < 12)) > 0.2 &&
        chance(id, date, 'hour', hour) > 0.2 &&
        !busy.some((lesson) => overlaps(lesson, at(hour), 1));
      return Array.from({ length: to - from }, (_, i) => from + i).flatMap((hour) =>
        (LENGTHS[id] ?? [1, 2])
          .filter((hours) => isFree(hour) && isFree(hour + hours - 1))
          .map((hours) => ({ start: new Date(at(hour)), hours, instructor })),
      );
    });
  }
}

export const inParis = (time: Date): TZDate => new TZDate(time.getTime(), 'Europe/Paris');

/** The half-days of the next three days; where all are full, only the first free day. */
export function outlook(days: FreeDay[]) {
  const availabilities = days.slice(1, 4).map(({ date, slots }) => {
    const hours = slots.map(({ start }) => inParis(start).getHours());
    return { date, am: hours.some((hour) => hour < 12), pm: hours.some((hour) => hour >= 12) };
  });
  return {
    availabilities: availabilities.some(({ am, pm }) => am || pm) ? availabilities : [],
    next_availability: days.find(({ slots }) => slots.length)?.date ?? null,
  };
}
