import { format } from './format-date';
import { ucfirst } from './utils';

const as = (pattern: string) => (date: Date) => format(date, pattern);
const capital = (pattern: string) => (date: Date) => ucfirst(as(pattern)(date));

/** The ways in which screens write a date, each under its own example. */
export const dateForms = {
  '2024-03-05': as('yyyy-MM-dd'),
  '05/03/2024': as('dd/MM/yyyy'),
  '5 mars': as('d MMMM'),
  '5 mars 2024': as('d MMMM yyyy'),
  '05 mars 2024': as('dd MMMM yyyy'),
  '05 janv. 2024 or 05 mars 2024': as('dd MMM yyyy'),
  'mardi 5 mars': as('EEEE d MMMM'),
  'mardi 05 mars': as('EEEE dd MMMM'),
  'mardi 05 mars 2024': as('EEEE dd MMMM yyyy'),
  'mardi 05 mars 2024 à 09h05': as("EEEE dd MMMM yyyy 'à' HH'h'mm"),
  'mar. 05 mars 2024 09h05': as("EEE dd MMMM yyyy HH'h'mm"),
  'mar. 05 mars à 09:05': as("EEE dd MMM 'à' HH:mm"),
  'mar. 05 mars à 09h05': as("EEE dd MMM 'à' HH'h'mm"),
  'Mardi 5 mars': capital('EEEE d MMMM'),
  'Mardi 05 mars': capital('EEEE dd MMMM'),
  'Mar. 5 mars': capital('EEE d MMMM'),
  /** For a small label, where "1er" has no room. */
  'Mar. 5': (date) => `${capital('EEE')(date)} ${date.getDate()}`,
  '09:05': as('HH:mm'),
  '9h05': as("H'h'mm"),
  '09h05': as("HH'h'mm"),
  '09h or 09h05': (date) => as(date.getMinutes() ? "HH'h'mm" : "HH'h'")(date),
  /** As the servers take an instant. */
  'Tue Mar 05 2024 09:05:00 GMT+0100': (date) => String(date).replace(/ \(.*/, ''),
} satisfies Record<string, (date: Date) => string>;

export type DateForm = keyof typeof dateForms;
