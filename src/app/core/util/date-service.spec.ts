/*
 * Holds `DateService` to Paris time for each kind of input, and the small `format` to that of
 * date-fns with its French locale. The keys of `dateForms` serve as their own expected texts, so a
 * new form is tested as soon as it is added.
 */
import { format as formatByLibrary } from 'date-fns';
import { fr } from 'date-fns/locale/fr';
import { type DateForm, dateForms } from './date-forms';
import { DateService } from './date-service';
import { format } from './format-date';

test('every form of a date gives Paris time', () => {
  const dates = new DateService();
  const cases: [Parameters<DateService['format']>[0], string][] = [
    ['2024-07-03T10:00:00Z', '2024-07-03 12:00'],
    ['2024-01-03T10:00:00+05:00', '2024-01-03 06:00'],
    ['2024-07-03 10:05', '2024-07-03 10:05'],
    ['2024-07-03', '2024-07-03 00:00'],
    // The night in which clocks go forward has no half past two.
    ['2024-03-31T02:30:00', '2024-03-31 03:30'],
    [Date.UTC(2024, 6, 3, 22, 30), '2024-07-04 00:30'],
    [{ year: 2024, month: 2, day: 29 }, '2024-02-29 00:00'],
    // The wall clock of the device becomes that of Paris.
    [new Date(2024, 6, 3, 14, 37, 52), '2024-07-03 14:37'],
    ['12-25-2023', '2023-12-25 00:00'],
    ['pas une date', ''],
  ];
  for (const [given, expected] of cases) {
    expect(dates.format(given, 'yyyy-MM-dd HH:mm'), String(given)).toBe(expected);
  }
  expect(dates.format('2024-02-29', 'EEEE d MMMM')).toBe('jeudi 29 février');
});

test('the names of all days and months are those of the French locale', () => {
  // Has every part that `format` knows, and a quoted text.
  const pattern = "EEEE EEE d dd MMMM MMM MM yyyy 'à' H'h'mm HH";
  for (let month = 0; month < 12; month++) {
    // Hour 9 tells `H` from `HH`: 9 and 09.
    const day = new Date(2024, month, month + 2, 9, 5);
    expect(format(day, pattern)).toBe(formatByLibrary(day, pattern, { locale: fr }));
  }
});

test('each written form is its own example', () => {
  const dates = new DateService();
  for (const form of Object.keys(dateForms) as DateForm[]) {
    // 08:05 UTC is 09:05 in Paris in March. `write` keeps the instant of a plain `Date`, where
    // `format` would take the device's wall clock. A key with " or " ends in the variant that fits
    // this date.
    expect(dates.write(new Date('2024-03-05T08:05:00Z'), form)).toBe(form.split(' or ').at(-1));
  }
  expect(dates.write('2024-03-05 09:00', '09h or 09h05')).toBe('09h');
  // `d` writes the first of a month as "1er"; the short label below takes the bare day number.
  expect(dates.write('2024-07-01', 'Mar. 5 mars')).toBe('Lun. 1er juillet');
  expect(dates.write('2024-07-01', 'Mar. 5')).toBe('Lun. 1');
  expect(dates.write(null, '09h05')).toBe('');
});
