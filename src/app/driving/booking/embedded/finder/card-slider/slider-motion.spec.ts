/*
 * Checks the slider's geometry in numbers. Neighbouring cards lie 292 pixels apart and a row of
 * five takes 1472, so its last offset is 375 - 1472 = -1097 in a narrow window and 700 - 1472 =
 * -772 in a wider one.
 */
import { cardAfterDrag, expandedAfterDrag, glide, kept, offsetOf } from './slider-motion';

describe("the finder's row of cards", () => {
  it.each([
    [375, 0, -100, 1, -256.5],
    [375, 0, -50, 0, 0],
    [375, 2, 100, 1, -256.5],
    [375, 2, 50, 2, -548.5],
    [375, 3, -200, 4, -1097],
    [500, 1, -20, 1, -194],
    [500, 1, -200, 2, -486],
  ])('%i px wide, from card %i a drag of %i gives card %i at %d', (width, from, dx, to, offset) => {
    const row = { cards: 5, width };
    // The drag's distance serves as its speed too; speed counts positive to the left, hence the
    // minus.
    expect(cardAfterDrag(kept(offsetOf(from, row) + dx, row), -dx, row)).toBe(to);
    expect(offsetOf(to, row)).toBe(offset);
  });

  it("centres a single card, and doesn't move cards that all fit", () => {
    expect(offsetOf(0, { cards: 1, width: 375 })).toBe(35.5);
    expect(kept(-80, { cards: 2, width: 800 })).toBe(0);
  });

  it('glides on, and stops at its end', () => {
    const row = { cards: 5, width: 700 };
    // A precision of -1 accepts a difference of less than 5 pixels.
    expect(glide(-100, 12, row).offset).toBeCloseTo(-350, -1);
    expect(glide(-700, 60, row).offset).toBe(-772);
  });

  it.each([
    [120, true, false],
    [60, false, true],
    [-40, false, true],
    [20, false, false],
  ])('after %i px down, expanded %s becomes %s', (down, before, after) => {
    expect(expandedAfterDrag(down, before)).toBe(after);
  });
});
