/*
 * Supplies one-coloured figures for the signs, either drawn here or taken from ICONS. symbol picks
 * the drawing by name, scales it down from a field of about 100 and moves it to the point given.
 * Figures are built in painting order: solid shapes in the main colour, then details in the colour
 * of the ground, which look cut out. Some figures reuse others, such as walker, bicycle and
 * sideCar, so a change to one of these shows in its users too.
 */
import { INK } from '../colours.ts';
import { ICONS } from '../icons.ts';
import { circle, ellipse, group, path, place, rect, stroke } from '../svg.ts';

/**
 * `c` paints the figure, `hole` the gaps in it. Some drawings have no gaps and take only `c`; as
 * the type still asks for both, entries of OWN that reuse them pass `c` twice.
 */
type Draw = (c: string, hole: string) => string;

const hoop = (x: number, y: number, r: number, c: string, width: number) =>
  circle(x, y, r, 'none', `stroke="${c}" stroke-width="${width}"`);
/**
 * The thin rim in the hole colour parts a wheel from the body, which has the same colour, so
 * wheels have to be painted after the body.
 */
const wheels = (xs: number[], y: number, r: number, c: string, hole: string) =>
  xs.map((x) => circle(x, y, r, c, `stroke="${hole}" stroke-width="1.6"`)).join('');

/**
 * Wheels at -30 and 30 with radius 18, plus half the stroke, reach 49.8 to either side and so fill
 * the width of 100.
 */
const bicycle: Draw = (c) =>
  hoop(-30, 11, 18, c, 3.6) +
  hoop(30, 11, 18, c, 3.6) +
  stroke('M-30 11l11-36h-8q-6 4 0 8M-22-16H14L2 12zM14-16L30 11H2M14-16l2-8M10-25h13', c, 3.6);
const sideCar: Draw = (c, hole) =>
  path('M-49 12V-1l25-4 12-14h36l13 14 11 2v15z', c) +
  path('M-18-5l8-11H3v11zM7-5v-11h15l10 11z', hole) +
  wheels([-31, 29], 12, 9, c, hole);
/**
 * The door is painted in the hole colour first, then its round pane in `c` on top. The bar on the
 * left reaches out to -50, where towing sets a car against it.
 */
const caravan: Draw = (c, hole) =>
  path('M-34 20V-6q0-24 38-24t42 24v26z', c) +
  rect(-24, -14, 28, 13, hole, 6) +
  rect(22, -16, 14, 31, hole, 6) +
  circle(29, -8, 4, c) +
  stroke('M-50 18h20', c, 4) +
  wheels([6], 21, 10, c, hole);
const walker: Draw = (c) =>
  circle(-2, -41, 8.5, c) +
  stroke('M0-25L2 0', c, 16) +
  stroke('M-3-27l-9 16-12 8M4-27l13 11 3 16', c, 7) +
  stroke('M0 0l-10 21-10 22-7-2M4 0l6 22 14 18-5 5', c, 9);
const man: Draw = (c) =>
  circle(0, -41, 8, c) +
  rect(-10, -31, 20, 38, c, 5) +
  stroke('M-5.5 4v41M5.5 4v41', c, 8.5) +
  stroke('M-9-27q-7 2-7 30M9-27q6 2 9 28', c, 6);
const woman: Draw = (c) =>
  circle(0, -39, 10, c) +
  path('M-9-27H9l12 48h-42z', c) +
  stroke('M-6 18v27M6 18v27M-9-23l-16 22M9-23l14 22', c, 8);

/** The figures of the official signs: 100 wide or high around 0, facing left. */
const OWN = {
  bicycle,
  sideCar,
  caravan,
  walker,
  man,
  woman,
  // Two walkers, the second smaller and 13 lower, both flipped and so facing right, unlike most
  // figures here. The triangle over the smaller one makes a skirt.
  children: (c) =>
    place(walker(c, c), -20, 0, 0.86, 6, true) +
    place(walker(c, c), 25, 13, 0.63, 6, true) +
    path('M25 0L9 25h30z', c),
  // The second figure is scaled to 0.55 and lowered by 19 so that both stand on about the same
  // line: 45 * 0.55 + 19 = 43.75 against 45.
  family: (c) => place(man(c, c), -19, 0) + place(woman(c, c), 25, 19, 0.55),
  // The bicycle moves down by 18 to make room for the rider above it.
  cyclist: (c) =>
    place(bicycle(c, c), 0, 18) +
    circle(-3, -45, 8, c) +
    stroke('M3-30l11 20', c, 14) +
    stroke('M1-31l-10 15-13 7M13-9L-4 4l5 22', c, 7),
  /** The simpler cyclist of meeting zones and greenways, riding to the left. */
  pedaller: (c) =>
    circle(-30, 26, 18, c) +
    circle(30, 26, 18, c) +
    circle(-6, -38, 9, c) +
    stroke('M2-22l9 20', c, 15) +
    stroke('M0-22l-12 12h-14M10 0L-6 10 0 32', c, 8),
  car: (c, hole) =>
    path('M-46 22V-4l7-5 8-25q1-3 5-3h52q4 0 5 3l8 25 7 5v26h-7v16H24V22h-48v16h-15V22z', c) +
    path('M-31-9l6-21h50l6 21z', hole) +
    circle(-33, 5, 6, hole) +
    circle(33, 5, 6, hole),
  lorry: (c, hole) =>
    rect(-20, -32, 68, 46, c, 2) +
    path('M-48 20V-4l7-16h18v34h69v6z', c) +
    path('M-43-4l5-12h11v12z', hole) +
    wheels([-30, 28], 21, 11, c, hole),
  // One solid outline, 68 wide and 88 high, so a size of 35 gives a width of only about 24.
  lorryBack: (c) => path('M-34-44h68v70h-5v18H16V26h-32v18h-13V26h-5z', c),
  // Six windows, 15 apart and 12.5 wide, leave posts of 2.5 between them.
  coach: (c, hole) =>
    path('M-49 12V-4l3-14h95v30z', c) +
    [-43, -28, -13, 2, 17, 32].map((x) => rect(x, -14, 12.5, 10, hole)).join('') +
    wheels([-28, 25], 13, 8, c, hole),
  // The wheels end at 23 + 3.5 = 26.5 and so touch the rail, a stroke of 2.2 around y = 27.
  tram: (c, hole) =>
    stroke('M-34-28h68M0 0l8-12-14-15M-50 27H50', c, 2.2) +
    path('M-43 22l2-17 5-5h72l5 5 2 17z', c) +
    path(
      'M-39 12l2-8h9v8zM-25 4h8v15h-8zM-14 4H-1v8h-13zM2 4h12v8H2zM17 4h8v15h-8zM28 4h9l2 8H28z',
      hole,
    ) +
    [-29, -19, 19, 29].map((x) => circle(x, 23, 3.5, c)).join(''),
  motorcycle: (c, hole) =>
    hoop(-33, 12, 13, c, 7) +
    hoop(33, 12, 13, c, 7) +
    path('M-22-12q14-10 28-2h38l3 9-22 3-7 20h-28l-4-16z', c) +
    stroke('M-33 12l14-36 10-3M14 14h20', c, 5) +
    circle(-28, -16, 5, c) +
    stroke('M-12-3H8', hole, 1.5),
  moped: (c) =>
    hoop(-32, 14, 15, c, 4) +
    hoop(32, 14, 15, c, 4) +
    stroke('M-32 14l14-42h10M16-14L6 14h26M20-7h24', c, 4) +
    stroke('M-20-12L0 12h10M10-17h14', c, 9),
  // The outline in the hole colour sets the big wheel off from the body it overlaps.
  tractor: (c, hole) =>
    path('M-46-12H4v20h-50z', c) +
    circle(-34, 22, 11, c) +
    circle(22, 9, 25, c, `stroke="${hole}" stroke-width="2"`) +
    circle(22, 9, 12, hole) +
    circle(14, -34, 5, c) +
    stroke('M15-26v10M14-25L2-18l-4 7M-34 6v10', c, 5),
  // At about half size the two fit end to end: the car runs from -49.5 to about -1, the caravan
  // from 0 to about 50.
  towing: (c, hole) => place(sideCar(c, hole), -25, 6, 0.5) + place(caravan(c, hole), 26, 0, 0.52),
  // The turn of 16 lifts the left end of the car, as if it hung from the hook.
  towed: (c, hole) =>
    path('M-50 10V-8h12l3 10h28v8z', c) +
    stroke('M-20 2L-4-14 4-4', c, 3) +
    wheels([-42, -16], 11, 5, c, hole) +
    place(sideCar(c, hole), 25, 3, 0.5, 16),
  cow: (c) =>
    path(
      'M-49-8l7-12-4-9 8 6 5-6 1 8q34 4 70-2 8 1 9 10l2 28h-3l-3-20-2 15 3 21h-8l-3-15-5 15h-7l4-19q-16 4-32 0l-1 19h-6l-2-15-4 15h-7l3-24-12-12-9 1z',
      c,
    ),
  deer: (c) =>
    path(
      'M-42-20l13-9 9-1 4 17q18 2 34 12 10 6 11 16l12 9 10 18-4 2-12-15-20-8-5-7q-18 0-32-10l-15-2-7 12-4-2 6-16 14-4-3-12z',
      c,
    ) + stroke('M-26-28l-3-12 4-10M-28-37l-9-6M-22-29l6-10 10-6M-16-39l-1-10', c, 3),
  rider: (c) =>
    path('M-48-8l9-18 3-7 4 5q12 2 18 16h38q12 0 12 14l-4 14H-20q-10-4-12-24l-11 5z', c) +
    stroke(
      'M-20 10l-14 10 2 13M-14 12l-2 34M22 12l-6 17-8 17M29 10l8 17 1 19M33-8q14-2 12 20',
      c,
      6,
    ) +
    circle(-1, -44, 6.5, c) +
    stroke('M2-32l2 18', c, 12) +
    stroke('M0-32l-8 11-12 2M-9-46h8', c, 4),
  // Drawn nose up, then turned by 62 against the clock, which makes it face left.
  plane: (c) =>
    place(
      path(
        'M0-50q6 4 6 16v16L48 12v8L6 6 4 32l16 12v6L0 45-20 50v-6l16-12-2-26-42 14v-8l42-30v-16q0-12 6-16z',
        c,
      ),
      0,
      0,
      1,
      -62,
    ),
  // The wheels end at 28 + 7.5 = 35.5, just where the rail begins, a stroke of 3 around y = 37.
  steam: (c, hole) =>
    path('M-40 26V8h8V-6h9V8h8V2h8v6H8V-6h24v6h-3v10h14v16z', c) +
    rect(14, -1, 10, 9, hole) +
    wheels([-28, -10, 8, 32], 28, 7.5, c, hole) +
    stroke('M-50 37H50', c, 3) +
    path('M-29-9q-7-12 3-18 0-11 12-11 5-12 17-8 12 0 10 12 2 12-12 12-5 9-17 5-7 0-13 8z', c),
  gate: (c) =>
    [-37, -22, -7.5, 7.5, 22, 37]
      .map((x) => path(`M${x - 4.5} 32v-54l4.5-9 4.5 9v54z`, c))
      .join('') +
    rect(-48, -17, 96, 6, c) +
    rect(-48, 16, 96, 6, c),
  horn: (c) => path('M-46-22Q-24-6 10-6h22l12-7v26L32 6H10q-34 0-56 16z', c),
  // The dashed lines come last and in the hole colour, so the chain looks cut out of the tyre; 4
  // on and 4.5 off make its links.
  chained: (c, hole) =>
    ellipse(0, 0, 39, 48, c) +
    ellipse(9, 0, 13, 29, hole) +
    path('M9-27q-12 27 0 54-17-27 0-54z', c) +
    stroke(
      'M-12-44Q-34 0-12 44M-30-28l16 5 12-10M-38-6l19 4h13M-34 20l19-1 13 8M-4-46l10 14M22-36l-6 10M36-12L23-8M35 18l-13-5M16 42l-4-11',
      hole,
      3,
      'stroke-dasharray="4 4.5"',
    ),
  works: (c) =>
    circle(-12, -34, 8, c) +
    stroke('M-19-20l-8 20', c, 14) +
    stroke('M-27 0l-8 36M-25 2l10 14v20M-16-20L-6 2M-22-20l-12 10', c, 7) +
    stroke('M-34-10L14 20', c, 3) +
    path('M-4 39l14-14q8-22 20-18l22 32zM-48 37H50v3h-98z', c),
  /** The disc that shows when one arrived. */
  parkingDisc: (c, hole) =>
    rect(-38, -50, 76, 100, c) +
    path('M-12-40h24L0-4zM-30 16L-8 2q8 8 16 0l22 14q-30 36-60 0z', hole),
  meter: (c, hole) =>
    path('M-34-38q34-22 68 0L14 36H7v14H-7V36h-7z', c) +
    path('M-22-32q22-12 44 0l-3 10q-19-8-38 0z', hole),
  // Drawn level and then turned by 43 around 0, 0, so these coordinates don't show the final
  // slant.
  receiver: (c) =>
    group(
      path('M-50 16v-12q50-34 100 0v12l-4 4H26l-4-4V4q-22-8-44 0v12l-4 4h-20z', c),
      'transform="rotate(43)"',
    ),
  pump: (c, hole) =>
    path('M-18-46h50v30l-4 54h6v8h-54v-8h6l-4-54z', c) +
    rect(-11, -39, 36, 24, hole) +
    stroke('M-18-38l-12 8v50q6 10 10 0v-36', c, 4),
  wheelchair: (c) =>
    circle(-15, -41, 9, c) +
    stroke('M-15-30l2 34h30l14 30 12-5M-14-14h26', c, 8) +
    stroke('M-22-10a29 29 0 1 0 40 34', c, 7),
} satisfies Record<string, Draw>;

/**
 * `satisfies` keeps the literal keys of OWN, so a figure added there becomes a valid name here by
 * itself. Annotating OWN as Record<string, Draw> would let through any string.
 */
export type SymbolName = keyof typeof ICONS | keyof typeof OWN;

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
  // The cast allows a lookup with a name that exists only in ICONS; it gives undefined, and the
  // icon is used. For a name in both tables, the drawing in OWN wins.
  const own = (OWN as Record<string, Draw>)[name];
  // The transform brings an icon to the same field as OWN: it is scaled first and then moved, so a
  // coordinate of 128 lands near 0 and 256 near 50. An icon is a single path, so `hole` has no
  // effect on it.
  const art = own
    ? own(colour, hole)
    : path(ICONS[name as keyof typeof ICONS], colour, 'transform="translate(-50 -50) scale(.39)"');
  // The field is 100 across, so a size of 27 becomes a scale of 0.27.
  return place(art, x, y, size / 100, 0, flip);
}
