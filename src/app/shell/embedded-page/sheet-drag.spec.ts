/*
 * Checks the sheet's figures and its closing threshold at a height of 1000 pixels.
 */
import { letsGo, pulled } from './sheet-drag';

it.each([
  [-40, { offset: 0, backdrop: 1, strip: 16 }],
  [200, { offset: 200, backdrop: 0.8, strip: 9.6 }],
  [500, { offset: 500, backdrop: 0.5, strip: 0 }],
])('a sheet pulled by %i px of 1000', (offset, expected) => {
  const { strip, ...rest } = pulled(offset, 1000);
  expect({ ...rest, strip: Math.round(strip * 10) / 10 }).toEqual(expected);
});

it('goes when pulled further than a third', () => {
  // A third of 1000 rounds up to 334, which must itself be exceeded.
  expect([letsGo(334, 1000), letsGo(335, 1000)]).toEqual([false, true]);
});
