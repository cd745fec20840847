import { Service } from '@angular/core';
import { TZDate } from '@date-fns/tz';
import { isValid } from 'date-fns';
import { type DateForm, dateForms } from './date-forms';
import { format } from './format-date';

const PARIS = 'Europe/Paris';

export interface CalendarDay {
  year: number;
  /** 1 to 12. */
  month: number;
  day: number;
}

export type DateInput = string | number | Date | CalendarDay | null | undefined;

/** Every date that the student sees is a Paris date, wherever the device is. */
@Service()
export class DateService {
  now(): TZDate {
    return new TZDate(Date.now(), PARIS);
  }

  /** The same instant, shown in Paris; now without a value. */
  dateToMoment(value?: DateInput): TZDate {
    return value instanceof Date ? new TZDate(value.getTime(), PARIS) : this.dateToFormatFr(value);
  }

  /**
   * The date in Paris time. A text without an offset is Paris time already; the wall clock of a
   * plain `Date` becomes the same wall clock in Paris.
   */
  dateToFormatFr(value?: DateInput): TZDate {
    const date = this.#read(value);
    if (!isValid(date)) console.warn('Not a date:', value);
    return date;
  }

  /** With French names: `format(lesson.start, 'EEEE d MMMM')` gives "mardi 3 mars". */
  format(value: DateInput, pattern: string): string {
    const date = this.dateToFormatFr(value);
    return isValid(date) ? format(date, pattern) : '';
  }

  /** In a form that screens use: `write(lesson.start, 'mardi 05 mars')`. Empty without a date. */
  write(value: DateInput, form: DateForm): string {
    const date = value ? this.dateToMoment(value) : null;
    return date && isValid(date) ? dateForms[form](date) : '';
  }

  #read(value: DateInput): TZDate {
    if (value === null || value === undefined || value === '') return this.now();
    if (typeof value === 'string') return readText(value);
    if (typeof value === 'number') return new TZDate(value, PARIS);
    if (value instanceof TZDate) return new TZDate(value.getTime(), PARIS);
    if (value instanceof Date) {
      const [year, month, day] = [value.getFullYear(), value.getMonth(), value.getDate()];
      return new TZDate(year, month, day, value.getHours(), value.getMinutes(), 0, PARIS);
    }
    return new TZDate(value.year, value.month - 1, value.day, 0, 0, 0, PARIS);
  }
}

const WITHOUT_OFFSET =
  /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:[.,](\d{1,3})\d*)?)?)?$/;

function readText(text: string): TZDate {
  const parts = WITHOUT_OFFSET.exec(text.trim());
  if (!parts) {
    if (text.includes('/')) console.error('input string', text);
    const wall = new Date(text);
    const withOffset = /:\d\d(\.\d+)? ?(Z|[+-]\d\d:?\d\d)|GMT|UTC/.test(text);
    return withOffset || Number.isNaN(wall.getTime())
      ? new TZDate(wall.getTime(), PARIS)
      : new TZDate(
          wall.getFullYear(),
          wall.getMonth(),
          wall.getDate(),
          wall.getHours(),
          wall.getMinutes(),
          wall.getSeconds(),
          PARIS,
        );
  }
  const [year, month, day, hour, minute, second] = parts
    .slice(1, 7)
    .map((part) => Number(part ?? 0));
  const thousandths = Number((parts[7] ?? '0').padEnd(3, '0'));
  return new TZDate(year!, month! - 1, day!, hour!, minute!, second!, thousandths, PARIS);
}
