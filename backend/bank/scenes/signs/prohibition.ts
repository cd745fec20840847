import { BLUE, GREY, INK, RED } from '../colours.ts';
import { line, path, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import {
  arrow,
  barred,
  blueDisc,
  end,
  giveWay,
  octagon,
  ring,
  WHITE,
  type Board,
} from './shapes.ts';
import { symbol, type SymbolName } from './symbols.ts';

const no =
  (name: SymbolName, size = 48, y = 45) =>
  () =>
    ring(symbol(name, 45, y, size));
const turn = (d: string, head: string) => () =>
  ring(stroke(d, INK, 7, 'stroke-linecap="butt"') + path(head, INK) + barred());
const pair = (left: SymbolName, right: SymbolName, size: number, a = RED, b = INK) =>
  symbol(left, 30.5, 46, size, a) + symbol(right, 59.5, 46, size, b);
const number = (value: string, colour = INK) =>
  text(value, 45, value.length > 2 ? 56 : 59, value.length > 2 ? 32 : 40, colour, { max: 56 });
const parking = (inner: string) => ring(inner, BLUE);
const wedge = (d: string) => path(d, INK);

const ART: Record<string, (value: string) => Board> = {
  B0: () => ring(''),
  B1: () => ring(rect(15, 37, 60, 16, WHITE), RED),
  B2a: turn('M56 66V48c0-8-4-11-10-11H36', 'M22 37l15-11v22z'),
  B2b: turn('M34 66V48c0-8 4-11 10-11h10', 'M68 37L53 26v22z'),
  B2c: turn('M57 67V40c0-14-22-14-22 0v8', 'M35 64L24 47h22z'),
  B3: () => ring(pair('car', 'car', 30)),
  B3a: () => ring(backs(RED) + symbol('car', 60, 50, 27)),
  B4: (value) =>
    ring(
      rect(13, 41, 64, 8, INK) +
        text(value, 45, 35, 15, INK, { max: 46 }) +
        text(value === 'DOUANE' ? 'ZOLL' : 'HALTE', 45, 66, 15, INK, { max: 42 }),
    ),
  B6a1: () => parking(barred()),
  B6a2: () => parking(barred() + text('1–15', 56, 39, 15, WHITE, { max: 28 })),
  B6a3: () => parking(barred() + text('16–31', 57, 39, 15, WHITE, { max: 29 })),
  B6d: () =>
    parking(
      barred() +
        line(
          [
            [72.5, 17.5],
            [17.5, 72.5],
          ],
          RED,
          8,
          'stroke-linecap="butt"',
        ),
    ),
  B7a: no('car', 50),
  B7b: () => ring(symbol('motorcycle', 45, 31, 31) + symbol('car', 45, 57, 36)),
  B8: no('lorry', 52, 48),
  B9a: no('walker', 50, 46),
  B9b: no('bicycle', 52),
  B9d: no('tractor', 52),
  B9f: no('coach', 52, 48),
  B9g: no('moped', 52),
  B9h: no('motorcycle', 54),
  B9i: no('towing', 54, 47),
  B11: (value) =>
    ring(
      text(`${value} m`, 45, 52, 20, INK, { max: 38 }) +
        wedge('M14 35l10 10-10 10zM76 35L66 45l10 10z'),
    ),
  B12: (value) =>
    ring(
      text(`${value} m`, 45, 52, 21, INK, { max: 50 }) + wedge('M35 14h20L45 25zM35 76h20L45 65z'),
    ),
  B13: (value) => ring(text(`${value} t`, 45, 53, 24, INK, { max: 54 })),
  B14: (value) => ring(number(value)),
  B15: () =>
    ring(
      arrow(
        [
          [34, 22],
          [34, 68],
        ],
        INK,
        8,
      ) +
        arrow(
          [
            [57, 66],
            [57, 26],
          ],
          RED,
          6,
        ),
    ),
  B16: no('horn', 50, 47),
  B17: (value) =>
    ring(
      symbol('car', 45, 27, 24) +
        symbol('car', 45, 64, 24) +
        text(`${value} m`, 45, 51, 15, INK, { max: 44 }),
    ),
  B18c: no('tanker', 52, 49),
  B31: () => end(''),
  B33: (value) => end(number(value, GREY)),
  B34: () => end(pair('car', 'car', 30, GREY, GREY)),
  AB3a: giveWay,
  AB4: () => octagon(text('STOP', 45, 55.5, 30, WHITE, { max: 74 })),
  'B21-1': () =>
    blueDisc(
      arrow(
        [
          [15, 45],
          [74, 45],
        ],
        WHITE,
        12,
      ),
    ),
  'B21-2': () =>
    blueDisc(
      arrow(
        [
          [75, 45],
          [16, 45],
        ],
        WHITE,
        12,
      ),
    ),
  B21a1: () =>
    blueDisc(
      arrow(
        [
          [25, 25],
          [65, 65],
        ],
        WHITE,
        12,
      ),
    ),
  B21a2: () =>
    blueDisc(
      arrow(
        [
          [65, 25],
          [25, 65],
        ],
        WHITE,
        12,
      ),
    ),
  B21b: () =>
    blueDisc(
      arrow(
        [
          [45, 75],
          [45, 15],
        ],
        WHITE,
        12,
      ),
    ),
  B21c1: () => blueDisc(bent(false)),
  B21c2: () => blueDisc(bent(true)),
  B21d1: () => blueDisc(ahead(false)),
  B21d2: () => blueDisc(ahead(true)),
  B21e: () =>
    blueDisc(
      arrow(
        [
          [45, 74],
          [45, 42],
          [74, 42],
        ],
        WHITE,
        9,
      ) +
        arrow(
          [
            [45, 42],
            [16, 42],
          ],
          WHITE,
          9,
        ),
    ),
  B22a: () => blueDisc(symbol('bicycle', 45, 45, 60, WHITE)),
  B22b: () => blueDisc(symbol('walker', 45, 46, 60, WHITE, BLUE)),
  B25: (value) => blueDisc(number(value, WHITE)),
  B26: () => blueDisc(symbol('chained', 45, 45, 60, WHITE, BLUE)),
  B27a: () => blueDisc(symbol('coach', 45, 48, 60, WHITE, BLUE)),
  B27b: () => blueDisc(symbol('tram', 45, 43, 60, WHITE, BLUE)),
  B40: () => over(symbol('bicycle', 45, 45, 60, WHITE)),
  B43: (value) => over(number(value, WHITE)),
  B45a: () => over(symbol('coach', 45, 48, 60, WHITE, BLUE)),
};

/** Back of a lorry, taller than a car. */
const backs = (colour: string) =>
  rect(18, 29, 23, 27, colour, 2) +
  rect(20, 57, 6, 5, colour) +
  rect(33, 57, 6, 5, colour) +
  rect(18, 51, 23, 1.5, WHITE);
const bent = (left: boolean) =>
  mirror(
    arrow(
      [
        [34, 74],
        [34, 40],
        [72, 40],
      ],
      WHITE,
      11,
    ),
    left,
  );
const ahead = (left: boolean) =>
  mirror(
    arrow(
      [
        [36, 76],
        [36, 17],
      ],
      WHITE,
      9,
    ) +
      arrow(
        [
          [36, 55],
          [70, 55],
        ],
        WHITE,
        9,
      ),
    left,
  );
const mirror = (inner: string, left: boolean) =>
  left ? `<g transform="translate(90 0) scale(-1 1)">${inner}</g>` : inner;
const over = (inner: string) =>
  blueDisc(
    inner +
      line(
        [
          [73, 17],
          [17, 73],
        ],
        RED,
        8,
        'stroke-linecap="butt"',
      ),
  );

/** Rings and discs: what is forbidden, what is ordered, and where it ends. */
export const rule = (code: string, value: string): Board | undefined => ART[code]?.(value);
