/*
 * Checks both coordinates of a placed card in a window 375 wide.
 */
import { placeCard } from './place-card';

test('a card stays in the window, above its target where there is room', () => {
  const card = { width: 100, height: 40 };
  const cases = [
    [
      { left: 100, top: 200 },
      { left: 70, top: 150 },
    ],
    [
      { left: 100, top: 51 },
      { left: 70, top: 81 },
    ],
    [
      { left: 0, top: 52 },
      { left: 2, top: 2 },
    ],
    [
      { left: 340, top: 200 },
      { left: 273, top: 150 },
    ],
  ] as const;
  // Above needs top - 50 >= 2: 52 gives 2, while 51 flips to 51 + 20 + 10 = 81. At the right, 310
  // is cut to 273.
  for (const [at, place] of cases) {
    expect(placeCard({ ...at, width: 40, height: 20 }, card, 375)).toEqual(place);
  }
});
