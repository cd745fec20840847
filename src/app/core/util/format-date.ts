const DAYS = 'dimanche lundi mardi mercredi jeudi vendredi samedi'.split(' ');
const MONTHS =
  'janvier février mars avril mai juin juillet août septembre octobre novembre décembre'.split(' ');
const SHORT_MONTHS = 'janv. févr. mars avr. mai juin juil. août sept. oct. nov. déc.'.split(' ');

const padded = (value: number, length = 2): string => String(value).padStart(length, '0');

const parts: Record<string, (date: Date) => string | number | undefined> = {
  yyyy: (date) => padded(date.getFullYear(), 4),
  MMMM: (date) => MONTHS[date.getMonth()],
  MMM: (date) => SHORT_MONTHS[date.getMonth()],
  MM: (date) => padded(date.getMonth() + 1),
  dd: (date) => padded(date.getDate()),
  d: (date) => (date.getDate() === 1 ? '1er' : date.getDate()),
  EEEE: (date) => DAYS[date.getDay()],
  EEE: (date) => `${DAYS[date.getDay()]!.slice(0, 3)}.`,
  HH: (date) => padded(date.getHours()),
  H: (date) => date.getHours(),
  mm: (date) => padded(date.getMinutes()),
};

/**
 * As the function of date-fns, with French names and only the parts that we write: that one brings
 * a second language and the reading of dates to every start.
 */
export const format = (date: Date, pattern: string): string =>
  pattern.replace(/'([^']*)'|([a-zA-Z])\2*/g, (part, quoted?: string) =>
    String(quoted ?? parts[part]!(date)),
  );
