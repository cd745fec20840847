/*
 * Checks the certificate rules at their edges: birth dates in several notations against a minimum
 * age, the patterns for names and numbers, and the objection made from refused fields. Today's
 * date is passed in as text, so the results do not depend on the clock.
 */
import {
  birthDayOf,
  meetsMinimumAge,
  objectionOf,
  regexFirstName,
  regexNEPHNumber,
} from './certificate-rules';

describe('a registration certificate', () => {
  // The birthday itself counts: 2001-02-14 plus sixteen years is 2017-02-14, which passes that day
  // and not the day before. 30 February can't be read as a date and fails even in 2030.
  it.each([
    ['2001-02-14', '2017-02-14', true],
    ['14/02/2001', '2017-02-14', true],
    ['14-02/2001', '2017-02-13', false],
    ['2001/02/14', '2030-01-01', true],
    ['2001-02-14T00:00:00Z', '2017-02-14', true],
    ['31/01/2001', '2016-12-31', false],
    ['2001-02-30', '2030-01-01', false],
    [undefined, '2030-01-01', false],
  ])('of somebody born %s: sixteen on %s? %s', (dob, today, expected) => {
    expect(meetsMinimumAge(birthDayOf({ dob }), 16, today)).toBe(expected);
  });

  it.each([
    [regexFirstName, ["Zoë-Anne d'Arc", 'N’Golo'], ['Łukasz', 'Emma2', 'J.']],
    [regexNEPHNumber, ['010203040506', ' 0102 0304 0506 '], ['01020304050', '01020304050A']],
  ])('%s takes %j, not %j', (rule, good, bad) => {
    expect([...good, ...bad].filter((text) => rule.test(text))).toEqual(good);
  });

  // "constructor" would be found on a plain object through its prototype; a lookup in a Map finds
  // nothing.
  it.each([
    [['categ_permis', 'duplicate-neph'], 'duplicateNEPHCase'],
    [['categ_permis', 'nom'], 'wrongLicenseCase'],
    [
      ['genre', 'foo', 'neph'],
      ['ton sexe', 'ton numéro NEPH'],
    ],
    [['constructor'], []],
  ])('refused for %j: %j', (fields, expected) => {
    expect(objectionOf(fields)).toEqual(expected);
  });
});
