import { format } from './format-date';
import { ucfirst } from './utils';

const as = (pattern: string) => (date: Date) => format(date, pattern);
const capital = (pattern: string) => (date: Date) => ucfirst(as(pattern)(date));
const SHORT_MONTHS = 'jan fév mar avr mai juin juil août sept oct nov déc'.split(' ');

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
  'mar. 05 à mars à 09:05': as("EEE dd 'à' MMM 'à' HH:mm"),
  'mar. 05 mar à 09h05': (date) => as(`EEE dd '${SHORT_MONTHS[date.getMonth()]} à' HH'h'mm`)(date),
  'Mardi 5 mars': capital('EEEE d MMMM'),
  'Mardi 5 Mars': (date) => `${capital('EEEE d')(date)} ${capital('MMMM')(date)}`,
  'Mardi 05 mars': capital('EEEE dd MMMM'),
  'Mardi 05 Mars': (date) => `${capital('EEEE dd')(date)} ${capital('MMMM')(date)}`,
  'Mar. 5 mars': capital('EEE d MMMM'),
  'Mar. 5': capital('EEE d'),
  '09:05': as('HH:mm'),
  '9h05': as("H'h'mm"),
  '09h05': as("HH'h'mm"),
  '09h or 09h05': (date) => as(date.getMinutes() ? "HH'h'mm" : "HH'h'")(date),
  /** As the servers take an instant. */
  'Tue Mar 05 2024 09:05:00 GMT+0100': (date) => String(date).replace(/ \(.*/, ''),
} satisfies Record<string, (date: Date) => string>;

export type DateForm = keyof typeof dateForms;
