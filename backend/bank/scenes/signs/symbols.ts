import { INK } from '../colours.ts';
import { ICONS } from '../icons.ts';
import { circle, line, path, place, rect } from '../svg.ts';

type Draw = (c: string, hole: string) => string;

/** Silhouettes 100 wide around 0, facing left. */
const OWN: Record<string, Draw> = {
  lorry: (c, hole) =>
    rect(-18, -30, 66, 44, c, 2) +
    path('M-48 14V-4l7-16h19v34z', c) +
    path('M-42-4l4-11h10v11z', hole) +
    circle(-34, 17, 9, c) +
    circle(-34, 17, 3.5, hole) +
    circle(14, 17, 9, c) +
    circle(14, 17, 3.5, hole) +
    circle(35, 17, 9, c) +
    circle(35, 17, 3.5, hole),
  tanker: (c, hole) =>
    rect(-18, -26, 66, 38, c, 17) +
    path('M-48 14V-4l7-16h19v34z', c) +
    path('M-42-4l4-11h10v11z', hole) +
    circle(-34, 17, 9, c) +
    circle(14, 17, 9, c) +
    circle(35, 17, 9, c) +
    rect(4, -14, 24, 14, '#F08A1D'),
  coach: (c, hole) =>
    rect(-48, -28, 96, 44, c, 7) +
    [-42, -24, -6, 12, 30].map((x) => rect(x, -21, 13, 15, hole, 2)).join('') +
    circle(-28, 17, 9, c) +
    circle(-28, 17, 3.5, hole) +
    circle(28, 17, 9, c) +
    circle(28, 17, 3.5, hole),
  towing: (c, hole) =>
    path('M-50 14V0l9-3 8-11h20l8 11 3 2v15z', c) +
    path('M-38-3l6-8h16l6 8z', hole) +
    circle(-40, 15, 6, c) +
    circle(-12, 15, 6, c) +
    rect(-4, 8, 14, 3, c) +
    rect(8, -18, 42, 30, c, 6) +
    rect(18, -11, 14, 10, hole, 1) +
    circle(29, 15, 6, c),
  cow: (c) =>
    path(
      'M-46-12l10-9 4-7 5 6h10c18-5 38-4 54-1l7 6 3 26-4 2-4-20-2 12 3 21h-8l-5-19c-12 3-24 3-33 0l-3 19h-8l-2-20c-6-2-10-7-12-14l-6 3-8 2z',
      c,
    ),
  deer: (c) =>
    path(
      'M-44-16l14-10 8 1 5 14c12-2 26-1 35 5 7 1 12 4 14 9l14 10 7 15-4 1-9-13-20-6c-6 2-14 2-22 0l-14 0-12 11-12-3 1-4 10 1 8-10c-4-4-6-9-8-16l-3-2-9 3z',
      c,
    ) +
    line(
      [
        [-27, -25],
        [-30, -40],
        [-24, -48],
      ],
      c,
      3,
    ) +
    line(
      [
        [-29, -36],
        [-38, -44],
      ],
      c,
      3,
    ) +
    line(
      [
        [-22, -26],
        [-18, -38],
        [-8, -44],
      ],
      c,
      3,
    ) +
    line(
      [
        [-17, -37],
        [-18, -47],
      ],
      c,
      3,
    ),
  rider: (c) =>
    path(
      'M-48-6l8-14 8-4 6 8 8 8h30c8 0 13 4 15 10l7 14-4 3-8-12-4 12 6 21h-7l-8-20c-9 2-19 2-27 0l-9 7 3 14h-6l-5-17 9-10c-2-5-4-10-5-15l-6-3-6 3z',
      c,
    ) +
    circle(1, -40, 7, c) +
    path('M-6-30l12-2 6 24-4 6-8 14-6-2 5-15-6-6z', c) +
    line(
      [
        [2, -24],
        [-10, -14],
        [-22, -14],
      ],
      c,
      4,
    ),
  plane: (c) => path(ICONS['airplane-tilt'], c, 'transform="translate(-50 -50) scale(.39)"'),
  car: (c) => path(ICONS.car, c, 'transform="translate(-50 -50) scale(.39)"'),
  skid: (c, hole) =>
    path('M-22-2l4-18c1-4 3-6 7-6h22c4 0 6 2 7 6l4 18c3 1 4 3 4 6v12h-52V4c0-3 1-5 4-6z', c) +
    path('M-14-3l3-14h22l3 14z', hole) +
    rect(-22, 14, 9, 8, c, 2) +
    rect(13, 14, 9, 8, c, 2) +
    line(
      [
        [-14, 24],
        [-22, 31],
        [-8, 37],
        [-16, 46],
      ],
      c,
      5,
    ) +
    line(
      [
        [14, 24],
        [6, 31],
        [20, 37],
        [12, 46],
      ],
      c,
      5,
    ),
  steam: (c, hole) =>
    rect(-42, -8, 60, 20, c, 4) +
    rect(14, -28, 28, 40, c, 2) +
    rect(21, -21, 14, 12, hole) +
    rect(-34, -24, 10, 18, c) +
    rect(-12, -16, 10, 10, c, 4) +
    path('M-42 12l-8 10h18z', c) +
    [-26, -8, 12, 31].map((x) => circle(x, 18, 8, c) + circle(x, 18, 3, hole)).join('') +
    path('M-30-30c-2-8 6-8 8-12 4-6 14-4 18-8 4 8-6 16-12 14-4 6-10 4-14 6z', c),
  gate: (c) =>
    [-38, -19, 0, 19, 38].map((x) => path(`M${x - 5} 26v-42l5-8 5 8v42z`, c)).join('') +
    rect(-48, -10, 96, 7, c) +
    rect(-48, 10, 96, 7, c),
  horn: (c) =>
    path(
      'M-46-22l10 4v36l-10 4zM-34-14L18-6c4-8 16-12 24-4 8 8 6 24-8 26H-8v-8h40c6 0 7-8 2-12-5-4-10 0-10 5l-58 9z',
      c,
    ),
  chained: (c, hole) =>
    circle(0, 0, 38, c) +
    circle(0, 0, 20, hole) +
    circle(0, 0, 13, c) +
    [0, 45, 90, 135, 180, 225, 270, 315]
      .map(
        (a) =>
          `<g transform="rotate(${a})">${line(
            [
              [-5, -44],
              [5, -32],
              [-5, -32],
              [5, -44],
            ],
            hole,
            3,
          )}</g>`,
      )
      .join(''),
  children: (c) =>
    place(
      path(ICONS['person-simple-run'], c, 'transform="translate(-128 -128)"'),
      -16,
      -4,
      0.36,
      0,
      true,
    ) +
    place(
      path(ICONS['person-simple-run'], c, 'transform="translate(-128 -128)"'),
      24,
      5,
      0.29,
      0,
      true,
    ),
  walker: (c) =>
    circle(3, -38, 9, c) +
    path(
      'M-4-28h11l5 6 6 14 8 5-3 6-11-6-5-9v15l9 17 1 24h-8l-2-20-10-14-6 15-14 18-7-5 13-16 5-18v-16l-5 6-2 13-7-1 2-16 12-15z',
      c,
    ),
  child: (c) => place(OWN['walker']!(c, c), 0, 14, 0.7),
  works: (c) =>
    circle(-8, -34, 8, c) +
    path(
      'M-18-24l12-3 10 6 16 14-4 5-16-9-2 14 11 13 2 24h-8l-4-20-12-10-8 14-14 17-6-5 12-17 8-20z',
      c,
    ) +
    line(
      [
        [4, -18],
        [30, 22],
      ],
      c,
      4,
    ) +
    path('M22 40c2-12 8-18 14-18s14 8 16 18z', c),
  queue: (c, hole) =>
    [
      [-24, 16, 0.5],
      [0, -6, 0.42],
      [20, -26, 0.34],
    ]
      .map(([x, y, s]) =>
        place(
          path('M-38 30V4l8-6 8-22h44l8 22 8 6v26h-14v8h-12v-8h-24v8h-12v-8z', c) +
            path('M-18-2l5-15h26l5 15z', hole) +
            circle(-26, 12, 5, hole) +
            circle(26, 12, 5, hole),
          x!,
          y!,
          s,
        ),
      )
      .join(''),
  crash: (c, hole) =>
    place(
      path('M-46 14V0l12-4 10-13h26l14 13 12 4v14z', c) +
        path('M-22-4l8-9h14l8 9z', hole) +
        circle(-26, 15, 8, c) +
        circle(20, 15, 8, c),
      -14,
      16,
      0.75,
      -8,
    ) +
    place(
      path('M-46 14V0l12-4 10-13h26l14 13 12 4v14z', c) +
        circle(-26, 15, 8, c) +
        circle(20, 15, 8, c),
      22,
      -14,
      0.6,
      62,
    ),
  gravel: (c, hole) =>
    place(
      path('M-38 30V4l8-6 8-22h44l8 22 8 6v26h-14v8h-12v-8h-24v8h-12v-8z', c) +
        path('M-18-2l5-15h26l5 15z', hole),
      -18,
      -4,
      0.7,
    ) +
    [
      [14, 20],
      [22, 8],
      [30, 18],
      [26, -4],
      [38, 6],
      [38, 22],
      [44, -6],
    ]
      .map(([x, y]) => circle(x!, y!, 3.4, c))
      .join(''),
  house: (c) => path('M0-40L44-4H32v40H-32V-4h-12z', c),
  exit: (c, hole) =>
    rect(6, -44, 40, 88, c) +
    place(path(ICONS['person-simple-run'], hole, 'transform="translate(-128 -128)"'), 12, 6, 0.32),
};

export type SymbolName =
  | keyof typeof ICONS
  | 'lorry'
  | 'tanker'
  | 'coach'
  | 'towing'
  | 'cow'
  | 'deer'
  | 'rider'
  | 'plane'
  | 'skid'
  | 'steam'
  | 'gate'
  | 'horn'
  | 'chained'
  | 'children'
  | 'walker'
  | 'child'
  | 'works'
  | 'queue'
  | 'crash'
  | 'gravel'
  | 'house'
  | 'exit';

/** A one-coloured symbol around a point; `size` is its full width. */
export function symbol(
  name: SymbolName,
  x: number,
  y: number,
  size: number,
  colour = INK,
  hole = '#fff',
  flip = false,
): string {
  const own = OWN[name];
  const art = own
    ? own(colour, hole)
    : path(ICONS[name as keyof typeof ICONS], colour, 'transform="translate(-50 -50) scale(.39)"');
  return place(art, x, y, size / 100, 0, flip);
}
