import { OURS } from '../colours.ts';
import type { TopVehicle } from '../scene.ts';
import { poly } from '../svg.ts';
import { arrowEnd } from './junction.ts';
import { length } from './vehicles.ts';

/** Width of a lane on straight roads. */
export const LANE = 54;

export function manoeuvre(
  it: TopVehicle,
  x: number,
  y: number,
  ahead: number,
  height: (lane: TopVehicle) => number,
): string {
  const colour = it.us ? OURS : '#fff';
  const nose = x + (ahead * length(it)) / 2;
  const to = (dx: number, dy: number, bend = true) => {
    const end: [number, number] = [nose + ahead * dx, y + dy];
    const half = nose + (ahead * dx) / 2;
    return arrowEnd(
      bend
        ? `M${nose} ${y}C${half} ${y} ${half} ${end[1]} ${end[0]} ${end[1]}`
        : `M${nose} ${y}L${end[0]} ${end[1]}`,
      [end[0] - ahead, end[1]],
      end,
      colour,
    );
  };
  switch (it.does) {
    case 'straight':
      return to(110, 0, false);
    case 'move-left':
    case 'leave':
      return to(130, -ahead * LANE);
    case 'move-right':
      return to(130, ahead * LANE);
    case 'overtake':
      return arrowEnd(
        `M${nose} ${y}c${ahead * 40} 0 ${ahead * 40} ${-ahead * LANE} ${ahead * 80} ${-ahead * LANE}h${ahead * 150}c${ahead * 40} 0 ${ahead * 40} ${ahead * LANE} ${ahead * 80} ${ahead * LANE}`,
        [nose + ahead * 309, y],
        [nose + ahead * 310, y],
        colour,
      );
    case 'u-turn':
      return arrowEnd(
        `M${nose} ${y}h${ahead * 24}a${LANE / 2} ${LANE / 2} 0 0 ${ahead > 0 ? 0 : 1} 0 ${-ahead * LANE}h${-ahead * 60}`,
        [nose, y - ahead * LANE],
        [nose - ahead * 36, y - ahead * LANE],
        colour,
      );
    case 'park':
    case 'reverse': {
      const tail = x - (ahead * length(it)) / 2;
      const low = it.does === 'park' ? height({ ...it, lane: 'place' }) : y;
      return arrowEnd(
        `M${tail} ${y}C${tail - ahead * 40} ${y} ${tail - ahead * 30} ${low} ${tail - ahead * 76} ${low}`,
        [tail - ahead * 75, low],
        [tail - ahead * 76, low],
        colour,
      );
    }
    default:
      return '';
  }
}

/** Areas that a driver sees in no mirror. */
export function blind(it: TopVehicle, x: number, y: number, ahead: number): string {
  const [a, red] = [length(it) / 2, 'rgba(213,32,46,.5)'];
  const big = it.kind === 'lorry' || it.kind === 'bus';
  const zone = (side: number) =>
    poly(
      [
        [x + ahead * a * 0.5, y + side * 20],
        [x - ahead * a * 1.1, y + side * 20],
        [x - ahead * (a + 70), y + side * 74],
        [x - ahead * 10, y + side * (big ? 70 : 56)],
      ],
      red,
    );
  return (
    zone(1) +
    zone(-1) +
    (big
      ? poly(
          [
            [x + ahead * (a + 2), y - 20],
            [x + ahead * (a + 32), y - 26],
            [x + ahead * (a + 32), y + 26],
            [x + ahead * (a + 2), y + 20],
          ],
          red,
        ) +
        poly(
          [
            [x - ahead * (a + 2), y - 20],
            [x - ahead * (a + 90), y - 24],
            [x - ahead * (a + 90), y + 24],
            [x - ahead * (a + 2), y + 20],
          ],
          red,
        )
      : '')
  );
}
