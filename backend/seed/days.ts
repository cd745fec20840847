import { TZDate } from '@date-fns/tz';

/** The day so many days from now, at an hour of the clock in Paris. */
export function day(now: Date, days: number, hour = 10, minutes = 0): Date {
  const date = new TZDate(now.getTime(), 'Europe/Paris');
  date.setDate(date.getDate() + days);
  date.setHours(hour, minutes, 0, 0);
  return date;
}

/** The same as text, with the offset of Paris. */
export function isoDay(now: Date, days: number, hour = 10, minutes = 0): string {
  return day(now, days, hour, minutes).toISOString();
}
