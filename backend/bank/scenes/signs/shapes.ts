import { BLUE, INK, RED, YELLOW } from '../colours.ts';
import { circle, line, n, path, poly, rect } from '../svg.ts';

/** A sign in centimetres, from its upper left corner. */
export interface Board {
  w: number;
  h: number;
  svg: string;
}

const WHITE = '#fff';

export const triangle = (inner: string, ground = WHITE): Board => ({
  w: 100,
  h: 90,
  svg:
    poly(
      [
        [50, 4],
        [96, 84],
        [4, 84],
      ],
      WHITE,
      `stroke="${WHITE}" stroke-width="8" stroke-linejoin="round"`,
    ) +
    poly(
      [
        [50, 6],
        [94, 82.5],
        [6, 82.5],
      ],
      RED,
      `stroke="${RED}" stroke-width="6" stroke-linejoin="round"`,
    ) +
    poly(
      [
        [50, 18],
        [82.6, 76.2],
        [17.4, 76.2],
      ],
      ground,
      `stroke="${ground}" stroke-width="2" stroke-linejoin="round"`,
    ) +
    inner,
});

export const giveWay = (): Board => ({
  w: 100,
  h: 90,
  svg:
    poly(
      [
        [50, 86],
        [96, 6],
        [4, 6],
      ],
      WHITE,
      `stroke="${WHITE}" stroke-width="8" stroke-linejoin="round"`,
    ) +
    poly(
      [
        [50, 84],
        [94, 7.5],
        [6, 7.5],
      ],
      RED,
      `stroke="${RED}" stroke-width="6" stroke-linejoin="round"`,
    ) +
    poly(
      [
        [50, 68],
        [80, 15.5],
        [20, 15.5],
      ],
      WHITE,
      `stroke="${WHITE}" stroke-width="2" stroke-linejoin="round"`,
    ),
});

export const octagon = (inner: string): Board => {
  const at = (r: number) =>
    Array.from(
      { length: 8 },
      (_, i) =>
        [
          45 + r * Math.cos((i + 0.5) * (Math.PI / 4)),
          45 + r * Math.sin((i + 0.5) * (Math.PI / 4)),
        ] as const,
    );
  return { w: 90, h: 90, svg: poly(at(48), WHITE) + poly(at(45), RED) + inner };
};

const SLASH = 27.5;
/** From the upper left to the lower right: forbidden. */
export const barred = (colour = RED) =>
  line(
    [
      [45 - SLASH, 45 - SLASH],
      [45 + SLASH, 45 + SLASH],
    ],
    colour,
    8,
    'stroke-linecap="butt"',
  );
/** From the upper right to the lower left: ends here. */
export const ended = (colour = INK) =>
  line(
    [
      [45 + SLASH, 45 - SLASH],
      [45 - SLASH, 45 + SLASH],
    ],
    colour,
    8,
    'stroke-linecap="butt"',
  );

/** Red ring. */
export const ring = (inner: string, ground = WHITE): Board => ({
  w: 90,
  h: 90,
  svg: circle(45, 45, 45, WHITE) + circle(45, 45, 43, RED) + circle(45, 45, 33.5, ground) + inner,
});

/** A rule that ends: grey symbol, black bar. */
export const end = (inner: string): Board => ({
  w: 90,
  h: 90,
  svg:
    circle(45, 45, 45, WHITE) +
    circle(45, 45, 42, WHITE, `stroke="${INK}" stroke-width="2.5"`) +
    inner +
    ended(),
});

export const blueDisc = (inner: string): Board => ({
  w: 90,
  h: 90,
  svg: circle(45, 45, 45, WHITE) + circle(45, 45, 42.5, BLUE) + inner,
});

export const blueSquare = (inner: string, h = 80): Board => ({
  w: 80,
  h,
  svg: rect(0, 0, 80, h, WHITE, 7) + rect(3, 3, 74, h - 6, BLUE, 5) + inner,
});

/** White square in a blue frame, for services. */
export const service = (inner: string): Board => blueSquare(rect(12, 12, 56, 56, WHITE, 3) + inner);

export const zone = (inner: string, h = 100): Board => ({
  w: 80,
  h,
  svg:
    rect(0, 0, 80, h, WHITE, 6) +
    rect(2, 2, 76, h - 4, WHITE, 4, `stroke="${INK}" stroke-width="1.5"`) +
    inner,
});

export const redEnd = (w: number, h: number, inset = 6) =>
  line(
    [
      [w - inset, inset],
      [inset, h - inset],
    ],
    RED,
    7,
    'stroke-linecap="butt"',
  );

/** A thick arrow along a few points; its head ends at the last one. */
export function arrow(pts: [number, number][], colour: string, width = 8): string {
  const [x1, y1] = pts.at(-2)!;
  const [x2, y2] = pts.at(-1)!;
  const long = Math.hypot(x2 - x1, y2 - y1);
  const [ux, uy] = [(x2 - x1) / long, (y2 - y1) / long];
  const [hx, hy] = [x2 - ux * width * 1.9, y2 - uy * width * 1.9];
  const r = width * 1.5;
  const shaft = [...pts.slice(0, -1), [hx + ux, hy + uy] as [number, number]];
  return (
    line(shaft, colour, width, 'stroke-linecap="butt"') +
    path(
      `M${n(x2)} ${n(y2)}L${n(hx - uy * r)} ${n(hy + ux * r)}L${n(hx + uy * r)} ${n(hy - ux * r)}z`,
      colour,
    )
  );
}

export { WHITE, YELLOW };
