/** Texts, as the profile keeps them: "2001", "03", "05". */
export interface BirthDate {
  year: string;
  month: string;
  day: string;
}

const OLDEST = 1900;

/**
 * The part with four digits is the year: date fields give it first, students write it last. Null for
 * a day that does not exist or is still to come.
 */
export function readBirthDate(text: string, today = new Date()): BirthDate | null {
  const parts = /^(\d{4}|\d\d?)([/-])(\d\d?)\2(\d{4}|\d\d?)$/.exec(text.trim());
  if (!parts) return null;
  const [, first = '', , month = '', last = ''] = parts;
  const [year, day] = first.length === 4 ? [first, last] : [last, first];
  if (year.length !== 4 || day.length === 4 || Number(year) < OLDEST) return null;
  const date = new Date(Date.UTC(Number(year), Number(month) - 1, Number(day)));
  const exists = date.getUTCMonth() === Number(month) - 1 && date.getUTCDate() === Number(day);
  if (!exists || date > today) return null;
  return { year, month: month.padStart(2, '0'), day: day.padStart(2, '0') };
}

/** For a date field: year first. */
export function dateFieldValue(stored: string | null): string {
  const date = readBirthDate(stored ?? '');
  return date ? `${date.year}-${date.month}-${date.day}` : '';
}
