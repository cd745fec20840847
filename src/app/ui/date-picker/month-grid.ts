import { getDaysInMonth, isValid } from 'date-fns';
import { dateFr } from '../../core/util/utils';

/** The days of a month in weeks from Monday on, null where a week has no day of this month. */
export function monthGrid(month: Date): (Date | null)[] {
  const [year, index] = [month.getFullYear(), month.getMonth()];
  const blanks = (new Date(year, index, 1).getDay() + 6) % 7;
  const days = getDaysInMonth(month);
  return Array.from({ length: 7 * Math.ceil((blanks + days) / 7) }, (_, i) => {
    const day = i + 1 - blanks;
    return day < 1 || day > days ? null : new Date(year, index, day);
  });
}

/** The same day of another year; 29 February becomes the 28th where there is none. */
export function inYear(date: Date, year: number): Date {
  const days = getDaysInMonth(new Date(year, date.getMonth(), 1));
  return new Date(year, date.getMonth(), Math.min(date.getDate(), days));
}

/** A text is read month first. */
export function readDay(value: Date | string | null | undefined): Date | null {
  if (!value) return null;
  if (value instanceof Date) return isValid(value) ? value : null;
  const [month, day, year] = dateFr(value).split('-').map(Number);
  return year ? new Date(year, month! - 1, day) : null;
}
