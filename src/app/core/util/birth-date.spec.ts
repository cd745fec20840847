/*
 * Runs `readBirthDate` over both orders of a date and over texts it must refuse, then checks the
 * text that `dateFieldValue` makes of its result.
 */
import { dateFieldValue, readBirthDate } from './birth-date';

/**
 * Passed in, so that the row for 27 December 2026 stays one day in the future.
 */
const today = new Date('2026-12-26T10:00:00Z');
const the5thOfMarch = { year: '2001', month: '03', day: '05' };

test.each([
  ['2001-03-05', the5thOfMarch],
  ['05/03/2001', the5thOfMarch],
  ['5-3-2001', the5thOfMarch],
  ['29/02/2004', { year: '2004', month: '02', day: '29' }],
  ['29/02/2005', null],
  ['31/04/2001', null],
  ['2001-13-05', null],
  ['05/03/01', null],
  ['0001-03-05', null],
  ['2026-12-27', null],
  ['2001-03-2005', null],
  ['2001-03/05', null],
  ['', null],
])('%s', (text, date) => {
  expect(readBirthDate(text, today)).toEqual(date);
});

test('a stored date fills the date field, and none leaves it empty', () => {
  expect(dateFieldValue('05/03/2001')).toBe('2001-03-05');
  expect(dateFieldValue(null)).toBe('');
});
