import { BLUE, INK, RED } from '../colours.ts';
import { circle, group, line, n, path, place, poly, rect, stroke } from '../svg.ts';

/** A sign in centimetres, from its upper left corner. */
export interface Board {
  w: number;
  h: number;
  svg: string;
}

export const WHITE = '#fff';

/** A line with square ends, as signs have them. */
export const bar = (d: string, colour: string, width: number) =>
  stroke(d, colour, width, 'stroke-linecap="butt"');
/** Left and right exchanged, on a board of this width. */
export const mirrored = (inner: string, w: number) =>
  group(inner, `transform="translate(${w} 0) scale(-1 1)"`);

const rounded = (d: string, colour: string, width: number) =>
  path(d, colour, `stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"`);

export const triangle = (inner: string, ground = WHITE): Board => ({
  w: 100,
  h: 89,
  svg:
    rounded('M50 5L95 83H5z', ground, 10) +
    rounded('M50 5L95 83H5z', RED, 7) +
    path('M50 12.5L88.4 79H11.6z', ground) +
    inner,
});

export const giveWay = (): Board => ({
  w: 100,
  h: 89,
  svg:
    rounded('M50 83L95 5H5z', WHITE, 10) +
    rounded('M50 83L95 5H5z', RED, 7) +
    path('M50 63L78 14.500H22z', WHITE),
});

export const octagon = (inner: string): Board => {
  const at = (r: number) =>
    Array.from({ length: 8 }, (_, i) => {
      const angle = (i + 0.5) * (Math.PI / 4);
      return [45 + r * Math.cos(angle), 45 + r * Math.sin(angle)] as const;
    });
  return { w: 90, h: 90, svg: poly(at(48), WHITE) + poly(at(45), RED) + inner };
};

/** From the upper left to the lower right: forbidden. */
export const barred = (width = 6) => bar('M20 20L70 70', RED, width);

/** Red ring. */
export const ring = (inner: string, ground = WHITE): Board => ({
  w: 90,
  h: 90,
  svg: circle(45, 45, 45, WHITE) + circle(45, 45, 43, RED) + circle(45, 45, 31.5, ground) + inner,
});

/** A prohibition ends: the black bar leaves room for what it was about. */
export const end = (inner = '', room = 0): Board => ({
  w: 90,
  h: 90,
  svg:
    circle(45, 45, 44, WHITE, `stroke="${INK}" stroke-width="2"`) +
    bar('M75.7 14.300L14.3 75.7', INK, 13) +
    (room ? rect(12, 45 - room, 66, 2 * room, WHITE) : '') +
    inner,
});

export const blueDisc = (inner: string): Board => ({
  w: 90,
  h: 90,
  svg: circle(45, 45, 45, WHITE) + circle(45, 45, 42, BLUE) + inner,
});

export const blueSquare = (inner: string): Board => ({
  w: 80,
  h: 80,
  svg: rect(0, 0, 80, 80, WHITE, 6) + rect(3.5, 3.5, 73, 73, BLUE, 3) + inner,
});

/** An indication ends: a red bar from the upper right to the lower left. */
export const off = (board: Board): Board => ({
  ...board,
  svg: board.svg + path('M70 4h6v6L10 76H4v-6z', RED),
});

/** The open head of the arrows of obligation; its tip at x, y, pointing up before it is turned. */
export const openHead = (x: number, y: number, turn: number, size = 1, colour = WHITE) =>
  place(path('M0 0L18 18v12L0 12-18 30V18z', colour), x, y, size, turn);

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

/** A straight arrow, upwards or downwards, with a slim head. */
export function upright(
  x: number,
  from: number,
  to: number,
  colour: string,
  width: number,
): string {
  const neck = to + Math.sign(from - to) * width * 2.4;
  const [a, b] = [width / 2, width * 1.35];
  return path(
    `M${n(x - a)} ${from}V${n(neck)}H${n(x - b)}L${x} ${to}L${n(x + b)} ${n(neck)}H${n(x + a)}V${from}z`,
    colour,
  );
}
