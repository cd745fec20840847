/*
 * Draws triangular danger signs as SVG markup. A code is looked up in a table of functions, each
 * returning the picture that goes inside the triangle, and the result is wrapped by `triangle` on
 * a white or yellow ground. Pictures share one coordinate space whose vertical middle line is x =
 * 50. The crossing and hump pictures are exported because the information boards show them again
 * at a smaller scale.
 */
import { INK, RED, YELLOW } from '../colours.ts';
import { circle, group, path, place, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { bar, mirrored, triangle, upright, WHITE, type Board } from './shapes.ts';
import { symbol, type SymbolName } from './symbols.ts';

/**
 * The ground colour is handed in so that a picture can be told what lies behind it; `value` is the
 * text after the colon, which only A16 reads.
 */
type Art = (ground: string, value: string) => string;
const sym =
  (name: SymbolName, x: number, y: number, size: number): Art =>
  (ground) =>
    symbol(name, x, y, size, INK, ground);

const BEND = path('M31 76V63q1-20 23-26l7 3-4 6q-18 3-19 18v12l-3.5-4z', INK);
const BENDS = path('M36 76V54q2-10 10-7l9 8V38l3.5-6 3.5 6v19q-2 10-10 6l-9-8v21l-3.5-4z', INK);
/**
 * Each side is one line that either runs straight up or steps inwards by 7. The lines end 12 apart
 * at the top, at x 44 and 56; with both sides stepped they start 26 apart at the bottom, with one
 * side 19.
 */
const narrow = (left: boolean, right: boolean) =>
  bar(
    `${left ? 'M37 76V61l7-11V36' : 'M44 76V36'}${right ? 'M63 76V61l-7-11V36' : 'M56 76V36'}`,
    INK,
    6,
  );
/**
 * Each row has one more arc than `waves`, each 6 wide, so `water(32, 5)` spans x 32 to 68. The `t`
 * command reflects the previous control point, which makes crests and troughs alternate.
 */
const water = (x: number, waves: number) =>
  stroke([66, 70, 74].map((y) => `M${x} ${y}q3-3 6 0${'t6 0'.repeat(waves)}`).join(''), INK, 1.2);

/** A walker on the stripes of a crossing. */
export const onStripes = () =>
  path(
    'M17 76l7-13h5l-4 13zM31 76l4-13h5l-1 13zM46 76l1-13h6l1 13zM61 76l-1-13h5l4 13zM75 76l-4-13h5l7 13z',
    INK,
  ) + symbol('walker', 50, 49, 48);
export const hump = () => path('M24 75v-3c14 0 16-9 26-9s12 9 26 9v3z', INK);

/** Traffic turns against the clock: the upper arrow points to the left. */
const roundabout = () =>
  [0, 120, 240]
    .map((turn) =>
      group(
        bar('M65.6 47A18 18 0 0 0 50 38', INK, 4.5) + path('M41 39l11-7.500v13z', INK),
        `transform="rotate(${turn} 50 56)"`,
      ),
    )
    .join('');

const ART: Record<string, Art> = {
  A1a: () => BEND,
  A1b: () => mirrored(BEND, 100),
  A1c: () => BENDS,
  A1d: () => mirrored(BENDS, 100),
  A2a: () => path('M25 73v-7c6 0 6-9 13-9s7 8 12 8 5-8 12-8 7 9 13 9v7z', INK),
  A2b: hump,
  A3: () => narrow(true, true),
  A3a: () => narrow(false, true),
  A3b: () => narrow(true, false),
  A4: (ground) =>
    place(symbol('car', 0, 0, 23, INK, ground), 51, 47, 1, 16) +
    stroke('M42 55q-10 4 4 8t-14 12M55 59q-16 3-2 7t9 9', INK, 2.4),
  A6: () => path('M15 77l9-15h9v15zM67 77V61h8l9 16zM28 55l25-20 5 6-25 20z', INK) + water(32, 5),
  A7: sym('gate', 50, 60, 44),
  A8: sym('steam', 50, 55, 52),
  A9: sym('tram', 50, 60, 58),
  A13a: sym('children', 52, 56, 44),
  A13b: onStripes,
  A14: () => path('M44.5 30a5.5 6 0 0 1 11 0L52.5 61h-5z', INK) + circle(50, 69, 4.6, INK),
  A15a: sym('cow', 51, 61, 42),
  A15b: sym('deer', 53, 55, 44),
  A15c: sym('rider', 51, 58, 42),
  // The hill falls 20 over a run of 53, about 20.7 degrees, so the text and the car are both
  // turned by 20 to follow the slope. Change these together.
  A16: (_, value) =>
    path('M17 77l11-20 53 20z', INK) +
    place(text(`${value} %`, 0, 0, 12, WHITE, { max: 25 }), 36, 73, 1, 20) +
    place(symbol('sideCar', 0, 0, 33, INK, WHITE, true), 47, 56, 1, 20),
  A17: () =>
    rect(41, 29, 18, 48, INK, 9) +
    circle(50, 38.5, 6, '#F0281E') +
    circle(50, 53, 6, '#FFE01F') +
    circle(50, 67.5, 6, '#3CAA3C'),
  // The two y values are swapped in the second call, which makes that arrow point the opposite
  // way.
  A18: () => upright(42, 37, 75, INK, 5.5) + upright(58, 75, 37, INK, 5.5),
  A19: () =>
    path('M46 76l2-14 4-6-1-10 4-19 27 49zM23 75h26v1.500H23z', INK) +
    path(
      'M46 32l3-2v5l-3 2zM42 42l4-2v5l-4 2zM39 51l4-2 1 5-4 2zM37 61l3-1v5h-3zM32 71l4-1v5h-5zM40 70l4 1v4h-5z',
      INK,
    ),
  A20: () =>
    path('M16 77l13-23h11v23z', INK) +
    place(symbol('sideCar', 0, 0, 33, INK, WHITE, true), 52, 51, 1, 22) +
    water(40, 6),
  A21: sym('cyclist', 50, 52, 48),
  A23: sym('plane', 52, 57, 42),
  A24: () =>
    bar('M64 44v32', RED, 2.4) +
    path('M64 45l-11-5-22 10 2 6 24-4z', RED) +
    path('M46 43l4-2 3 12-4 1zM36 47.500l5-2.3 2 9.5-5 1z', WHITE),
  AK5: sym('works', 51, 57, 50),
  // An `h0` segment has no length and SVG paints it only with round or square line caps, so these
  // dots depend on the caps that `stroke` sets.
  AK22: (ground) =>
    symbol('car', 35, 66, 25, INK, ground) +
    path('M46 75l16-26 3 2zM48 75l24-15 1 3zM50 76l28-6v3z', INK) +
    bar('M22 77H78', INK, 1.4) +
    stroke('M56 50h0M66 56h0M69 67h0M60 45h0M74 65h0', INK, 2.6),
  // Cars go from far to near, growing from 12 to 24, so that nearer ones cover those behind. The
  // red dots sit on the two front cars, at 37 ± 7.3 and 63 ± 7.9, and must move with them.
  AK30: (ground) =>
    symbol('car', 50, 34, 12, INK, ground) +
    symbol('car', 42, 46, 15, INK, ground) +
    symbol('car', 58, 50, 17, INK, ground) +
    symbol('car', 37, 63, 22, INK, ground) +
    symbol('car', 63, 68, 24, INK, ground) +
    stroke('M29.7 64.1h0M44.3 64.1h0M55.1 69.2h0M70.9 69.2h0', RED, 3.2),
  AK31: (ground) => place(symbol('sideCar', 0, 0, 47, INK, ground), 48, 59, 1, 135),
  AB1: () => bar('M36 44L64 72M64 44L36 72', INK, 6),
  AB2: () => rect(35, 52, 30, 5, INK) + path('M44 73V43l6-11 6 11v30l-6-4z', INK),
  AB25: roundabout,
};
/** Temporary signs that repeat a lasting one on yellow. */
const SAME: Record<string, string> = { AK2: 'A2a', AK3: 'A3', AK4: 'A4', AK14: 'A14', AK17: 'A17' };

/**
 * Gives undefined for a code without a picture here, which lets `sign` try the next kind of board.
 */
export function danger(code: string, value: string): Board | undefined {
  const art = ART[SAME[code] ?? code];
  // The ground follows the requested code, not the one whose picture is borrowed: AK4 takes the
  // art of A4 but stays yellow.
  const ground = code.startsWith('AK') ? YELLOW : WHITE;
  return art && triangle(art(ground, value), ground);
}
