/*
 * Checks the pure functions behind the student's papers and theory tests, without a server or
 * Angular's test bed. The first group covers the choice of licence type, the shape of papers read
 * and sent, and the reading of a form; the second covers when a test counts as open or marked,
 * with a fixed `now` and `Date.parse` as the reader of dates.
 */
import { buildCerfaFromRawData } from '../../core/records/cerfa-service';
import { DAY } from '../../core/util/durations';
import { ExamenCode, hasResult, openTest } from './examen-code';
import {
  buildDocumentFromRawData,
  documentTypeDrivingLicense as PICTURES,
  documentTypeDrivingLicenseNEPH as NUMBERED,
  type OfficialPaper,
  paperBody,
} from './official-paper';
import { papersSummary } from './papers-summary';

describe('the papers of a student', () => {
  const sent = [{ id: '7', type: NUMBERED }] as OfficialPaper[];

  // Empty or unusable entries fall back to the numbered licence. In the third row the last entry
  // names neither type, so the one before it decides; in the last row the licence is only a second
  // key and is ignored.
  it.each([
    [[], NUMBERED],
    [[PICTURES, null], NUMBERED],
    [[{ [NUMBERED]: {} }, { [PICTURES]: {} }, { other: {} }], PICTURES],
    [[{ [PICTURES]: {} }, { [NUMBERED]: {} }], NUMBERED],
    [[{ other: {}, [PICTURES]: {} }], NUMBERED],
  ])('with the index %j count the licence %s only', (index, type) => {
    // The one paper sent is a numbered licence, so asking for pictures must leave `drivingLicense`
    // null and `noneSent` true.
    expect(papersSummary(sent, index)).toMatchObject({
      drivingLicenseType: type,
      drivingLicense: type === NUMBERED ? sent[0] : null,
      noneSent: type !== NUMBERED,
    });
  });

  it('take their sub-data over their own fields', () => {
    const attributes = { type: PICTURES, state: 'accepted', sub_data: { state: 'to_validate' } };
    const paper = buildDocumentFromRawData({ id: '7', type: 'official_paper', attributes });
    expect(paper).toMatchObject({ id: '7', type: PICTURES, state: 'to_validate' });
  });

  it('go out with each side of a licence under its own name', () => {
    const sides = { drivingLicenseRectoFile: 'data:a', drivingLicenseVersoFile: 'data:b' };
    const { assets } = paperBody({ type: PICTURES, ...sides });
    expect(assets).toEqual({ recto: 'data:a', verso: 'data:b' });
  });

  // Null and an empty object mean that there is no form; a record without attributes must throw
  // and not pass for none.
  it('hold no form when the answer is empty', () => {
    expect([null, {}].map(buildCerfaFromRawData)).toEqual([null, null]);
    expect(() => buildCerfaFromRawData({ data: { id: '3' } })).toThrow();
    const data = { id: '3', type: 'cerfa', attributes: { recto_url: '/a' } };
    expect(buildCerfaFromRawData({ data })).toMatchObject({ id: '3', recto_url: '/a' });
  });
});

describe('a theory test', () => {
  const now = '2026-03-03T09:00:00+01:00';
  const past = '2026-03-03T08:59:00+01:00';

  // A result counts only once the test's time is past: "failed" at exactly `now` is neither open
  // nor marked. "absent" ends the waiting too, yet is no mark.
  it.each([
    [{ date: now }, true, false],
    [{ date: past }, true, false],
    [{ date: now, cancelled_at: past }, false, false],
    [{ date: now, type: 'other' }, false, false],
    [{ date: now, result: 'failed' }, false, false],
    [{ date: past, result: 'failed' }, false, true],
    [{ date: past, result: 'success', cancelled_at: past }, false, false],
    [{ date: past, result: 'absent' }, false, false],
  ])('%j stands without a result: %s, has one: %s', (fields, open, marked) => {
    const test = new ExamenCode({ type: 'code_exam', ...fields });
    const asked = [
      openTest([test], new Date(now), Date.parse) === test,
      hasResult(test, Date.parse(now), Date.parse),
    ];
    expect(asked).toEqual([open, marked]);
  });

  // Only the latest test decides, and it is awaited for seven days: -6 still is, -8 no longer.
  // With -3 and 9 the later one is found; with -3 and a failed -2 the earlier one isn't taken up
  // again.
  it.each([
    ['taken six days ago', [-6], 0],
    ['missed', [-8], null],
    ['missed, and another booked', [-3, 9], 1],
    ['missed, and a later one marked', [-3, -2, 'failed'], null],
  ])('that is awaited: %s', (_, [first, second, result], awaited) => {
    const on = (days: unknown) => new Date(Date.parse(now) + Number(days) * DAY).toISOString();
    const test = (days: unknown, more = {}) =>
      new ExamenCode({ type: 'code_exam', date: on(days), ...more });
    // A row without a second day gives a list of one test.
    const tests = [test(first), ...(second ? [test(second, { result })] : [])];
    const found = openTest(tests, new Date(now), Date.parse);
    // `toBe` asks for the very object from the list, not an equal one.
    expect(found).toBe(awaited === null ? null : tests[awaited]);
  });
});
