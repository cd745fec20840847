/*
 * Checks the pipes by calling `transform` directly, without a template. Those without dependencies
 * are built with `new`; `FrenchDatePipeCustom` injects a service in a field, so it has to be
 * created inside an injection context.
 */
import { TestBed } from '@angular/core/testing';
import { FormatPricesPipe, GroupByPipe } from './amounts-and-lists';
import { ChangeOriginalToPipe, FormatZazLessonPipe } from './course-content';
import { FrenchDatePipe, FrenchDatePipeCustom } from './french-dates';

test('prices have no decimals or two', () => {
  const cases: [number | string | null, string | null][] = [
    [1250, '1250'],
    ['749', '749'],
    [41.5, '41,50'],
    [749 / 17, '44,06'],
    [0, null],
    [null, null],
  ];
  for (const [given, expected] of cases)
    expect(new FormatPricesPipe().transform(given), String(given)).toBe(expected);
});

test('groups follow their numbers, then their first record', () => {
  const groups = (ranks: (string | number)[]) =>
    new GroupByPipe()
      .transform(
        ranks.map((rank) => ({ rank })),
        'rank',
      )
      ?.map(({ key, value }) => `${key}×${value.length}`);
  expect(groups([3, 1, 3, 2])).toEqual(['1×1', '2×1', '3×2']);
  expect(groups(['b', 'a', 'b'])).toEqual(['b×2', 'a×1']);
  // '07' isn't written as a whole number would be, so as a key it comes after 5.
  expect(groups(['07', 5])).toEqual(['5×1', '07×1']);
  expect(new GroupByPipe().transform(null, 'rank' as never)).toBeNull();
});

test('course texts get their breaks, and dashes only where there is a list', () => {
  const pipe = new FormatZazLessonPipe();
  expect(pipe.transform('Demi-tour - non\\n\\nFin')).toBe('Demi-tour - non<br><br>Fin');
  expect(pipe.transform('Feux :\\n- rouge')).toContain('</span>rouge');
  const address = '/original/feu-original.png';
  // A string pattern replaces its first match only: the folder changes and the file name keeps its
  // "original".
  expect(new ChangeOriginalToPipe().transform(address, 'medium')).toBe('/medium/feu-original.png');
});

test('dates are French', () => {
  // Months count from 0, so 2 is March.
  const day = new Date(2024, 2, 15);
  const cases: [string | undefined, string][] = [
    [undefined, '15 mars 2024'],
    ['mjd', 'vendredi 15 mars'],
    ['y d', '15 2024'],
    ['?', ''],
  ];
  for (const [format, expected] of cases)
    expect(new FrenchDatePipe().transform(day, format)).toBe(expected);
  const paris = TestBed.runInInjectionContext(() => new FrenchDatePipeCustom());
  // Paris is an hour ahead of UTC in mid-March: 23:30 is already 00:30 on the 16th.
  expect(paris.transform('2024-03-15T23:30:00Z')).toBe('16/03/2024');
  expect(paris.transform(null)).toBeNull();
});
