import { BLUE, GREY, INK, RED } from '../colours.ts';
import { circle, line, path, rect } from '../svg.ts';
import { text } from '../text.ts';
import { blueSquare, redEnd, WHITE, zone, type Board } from './shapes.ts';
import { symbol } from './symbols.ts';

export const off = (board: Board): Board => ({
  ...board,
  svg: board.svg + redEnd(board.w, board.h),
});
const limit = (x: number, y: number, r: number, value: string, colour = RED, ink = INK) =>
  circle(x, y, r, colour) +
  circle(x, y, r * 0.76, WHITE) +
  text(value, x, y + r * 0.34, r * 0.96, ink);
const meeting = () =>
  blueSquare(
    symbol('walker', 19, 31, 42, WHITE, BLUE) +
      symbol('child', 36, 35, 36, WHITE, BLUE) +
      symbol('house', 59, 26, 30, WHITE) +
      symbol('bicycle', 57, 51, 32, WHITE) +
      symbol('car', 24, 74, 31, WHITE, BLUE) +
      limit(58, 77, 13, '20'),
    96,
  );
const strolling = () =>
  zone(
    circle(40, 40, 34, BLUE) +
      symbol('walker', 32, 40, 48, WHITE, BLUE) +
      symbol('child', 54, 44, 42, WHITE, BLUE),
    80,
  );
const winter = () =>
  zone(
    path('M6 54L28 16l12 20 8-12 26 30z', BLUE) +
      path('M28 16l7 12-6 5-8-4z', WHITE) +
      symbol('chained', 24, 74, 34) +
      symbol('car', 58, 74, 30) +
      [
        [56, 12],
        [66, 22],
        [14, 16],
      ]
        .map(([x, y]) => circle(x!, y!, 2.5, BLUE))
        .join(''),
  );

const ZONES: Record<string, () => Board> = {
  B30: () => zone(limit(40, 36, 30, '30') + text('ZONE', 40, 90, 22, INK)),
  B51: () =>
    zone(
      limit(40, 36, 30, '30', GREY, GREY) +
        text('ZONE', 40, 90, 22, GREY) +
        line(
          [
            [74, 8],
            [6, 92],
          ],
          INK,
          6,
          'stroke-linecap="butt"',
        ),
    ),
  B52: meeting,
  B53: () => off(meeting()),
  B54: strolling,
  B55: () => off(strolling()),
  B56: () =>
    zone(
      circle(40, 36, 30, RED) +
        circle(40, 36, 23, WHITE) +
        symbol('car', 40, 37, 34) +
        text('ZFE', 40, 90, 22, INK),
    ),
  B6b1: () =>
    zone(
      circle(40, 36, 30, RED) +
        circle(40, 36, 23, BLUE) +
        line(
          [
            [22, 18],
            [58, 54],
          ],
          RED,
          6,
        ) +
        text('ZONE', 40, 90, 22, INK),
    ),
  B6b3: () =>
    zone(
      circle(40, 36, 30, RED) +
        circle(40, 36, 23, BLUE) +
        line(
          [
            [22, 18],
            [58, 54],
          ],
          RED,
          6,
        ) +
        text('ZONE', 40, 88, 17, INK) +
        rect(60, 58, 16, 16, BLUE, 2) +
        circle(68, 66, 5, WHITE) +
        line(
          [
            [68, 66],
            [68, 62.5],
          ],
          BLUE,
          1.5,
        ),
      100,
    ),
  B50a: () =>
    zone(
      circle(40, 36, 30, GREY) +
        circle(40, 36, 23, WHITE) +
        line(
          [
            [22, 18],
            [58, 54],
          ],
          GREY,
          6,
        ) +
        text('ZONE', 40, 90, 22, GREY) +
        line(
          [
            [74, 8],
            [6, 92],
          ],
          INK,
          6,
          'stroke-linecap="butt"',
        ),
    ),
  B58: () => winter(),
  B59: () => ({
    w: 80,
    h: 100,
    svg:
      winter().svg +
      line(
        [
          [74, 8],
          [6, 92],
        ],
        INK,
        6,
        'stroke-linecap="butt"',
      ),
  }),
};

/** Signs that hold for a whole quarter, and where they end. */
export const zoneSign = (code: string): Board | undefined => ZONES[code]?.();
