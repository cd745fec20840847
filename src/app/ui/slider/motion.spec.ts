/*
 * Checks the slider's arithmetic without a page: places in an endless round, the run after a
 * flick, the pull past an end, and how configurations merge.
 */
import { coast, indexOf, rounds, stretched } from './motion';
import { readConfig } from './slider-config';

test('a carousel has no end: its elements come round to where it looks', () => {
  // Positions on the way, and where each element then stands.
  const cases: [number, number[]][] = [
    [-0.5, [0, 1, -2, -1]],
    [3.5, [4, 5, 2, 3]],
    [0.3, [0, 1]],
    [-0.3, [0, -1]],
    [-7.3, [-8, -7]],
  ];
  for (const [position, places] of cases) {
    const count = places.length;
    // Position 3.5 of 4: elements 0 and 1 move on one round, to 4 and 5, so that 3 and 4 stand
    // side by side.
    const stand = places.map((_, index) => index + count * rounds(position, index, count));
    expect(stand, `${position} of ${count}`).toEqual(places);
  }
  expect([-1, 0, 5].map((position) => indexOf(position, 4))).toEqual([3, 0, 1]);
});

test('runs on after a flick, not after a finger that rested', () => {
  const flick = { distance: 150, seconds: 0.25, lastStep: -10, windowWidth: 375 };
  // At 375 px the brake is 1: 150 px in 0.25 s give 600, a last step of 10 adds 9 * 39.
  expect(coast(flick)).toBe(-(600 + 9 * 39));
  expect(coast({ ...flick, lastStep: 10, windowWidth: 1280 })).toBeCloseTo(
    600 + (10 / 1.5 - 1) * 19,
  );
  expect(coast({ ...flick, lastStep: 0 })).toBe(0);
  // Past an end, 10 px count as 4.
  expect([stretched(10, -100), stretched(-50, -100), stretched(-110, -100)]).toEqual([
    4, -50, -104,
  ]);
});

test('a key without a value keeps the one in force', () => {
  const first = readConfig({}, { inline: true, nblines: 2, bullets: true, autoSlide: true });
  expect(readConfig(first, { inline: false, nblines: 0, changes: 1 })).toEqual({
    inline: true,
    nblines: 2,
    bullets: false,
    autoSlide: false,
    changes: 1,
  });
});
