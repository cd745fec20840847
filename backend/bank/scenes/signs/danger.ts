import { INK, YELLOW } from '../colours.ts';
import { circle, line, path, place, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { arrow, triangle, type Board } from './shapes.ts';
import { symbol } from './symbols.ts';

const GROUND = '#fff';
const bend = (d: string, flip = false): string =>
  flip
    ? `<g transform="translate(100 0) scale(-1 1)">${bend(d)}</g>`
    : stroke(d, INK, 9, 'stroke-linecap="butt"');
const humps = (two: boolean) =>
  path(
    two
      ? 'M25 72c6 0 8-11 14-11s7 9 11 9 5-9 11-9 8 11 14 11z'
      : 'M25 72c10 0 13-16 25-16s15 16 25 16z',
    INK,
  );
const lamps = () =>
  rect(42, 36, 16, 37, INK, 3) +
  circle(50, 42.5, 4.6, '#E33') +
  circle(50, 54.5, 4.6, '#FFB52E') +
  circle(50, 66.5, 4.6, '#27A35A');
const other = () => path('M45.5 33h9l-2 25h-5z', INK) + circle(50, 67, 4.6, INK);
const narrow = (right: boolean, left: boolean) =>
  stroke(left ? 'M36 74V65l8-11V40' : 'M42 74V40', INK, 6, 'stroke-linecap="butt"') +
  stroke(right ? 'M64 74V65l-8-11V40' : 'M58 74V40', INK, 6, 'stroke-linecap="butt"');

type Art = (ground: string, value: string) => string;
const sym =
  (...[name, x, y, size]: [Parameters<typeof symbol>[0], number, number, number]): Art =>
  (ground) =>
    symbol(name, x, y, size, INK, ground);

const ART: Record<string, Art> = {
  A1a: () => bend('M43 74V60c0-8 6-8 10-12s7-6 7-12'),
  A1b: () => bend('M43 74V60c0-8 6-8 10-12s7-6 7-12', true),
  A1c: () => bend('M45 74v-8l12-8-13-10 8-12'),
  A1d: () => bend('M45 74v-8l12-8-13-10 8-12', true),
  A2a: () => humps(true),
  A2b: () => humps(false),
  A3: () => narrow(true, true),
  A3a: () => narrow(true, false),
  A3b: () => narrow(false, true),
  A4: sym('skid', 50, 52, 48),
  A6: () =>
    path('M26 66h12v-6l16-21 4 3-13 21v11H26zM60 62h14v12H60z', INK) +
    line(
      [
        [44, 71],
        [60, 71],
      ],
      INK,
      2.5,
    ),
  A7: sym('gate', 50, 60, 40),
  A8: sym('steam', 50, 61, 44),
  A9: sym('tram', 50, 57, 38),
  A13a: () => symbol('walker', 42, 56, 38) + symbol('walker', 62, 62, 28),
  A13b: () =>
    symbol('walker', 50, 51, 36, INK) +
    [30, 40.5, 51, 61.5].map((x) => path(`M${x} 74l2-5h6l-1 5z`, INK)).join(''),
  A14: other,
  A15a: sym('cow', 50, 62, 46),
  A15b: sym('deer', 50, 58, 46),
  A15c: sym('rider', 51, 57, 42),
  A16: (_, value) =>
    path('M25 74h50V73L30 52z', INK) + text(`${value} %`, 52, 53, 12, INK, { max: 24 }),
  A17: lamps,
  A18: () =>
    arrow(
      [
        [42, 41],
        [42, 74],
      ],
      INK,
      6,
    ) +
    arrow(
      [
        [58, 74],
        [58, 41],
      ],
      INK,
      6,
    ),
  A19: () =>
    path('M72 74H58l-2-9 3-6-5-8 2-12 6 9z', INK) +
    path('M40 44l6-2 4 5-4 5-6-2zM32 58l6-3 5 4-2 6-7 0zM42 68l7-2 4 4-2 4h-9z', INK),
  A20: () =>
    `<g transform="rotate(28 46 50)">${path('M30 54v-7l6-2 5-7h13l6 7 6 2v7z', INK) + circle(38, 55, 4, INK) + circle(58, 55, 4, INK)}</g>` +
    path('M24 60h14v14H24z', INK) +
    stroke('M42 73c3-3 5-3 8 0s5 3 8 0 5-3 8 0 4 2 6 1', INK, 3),
  A21: sym('bicycle', 50, 60, 44),
  A23: sym('plane', 50, 57, 36),
  A24: () =>
    line(
      [
        [36, 46],
        [36, 74],
      ],
      INK,
      3.5,
    ) +
    path('M38 47l28 7v6l-28 6z', INK) +
    path('M44 48.6l6 1.5v12.8l-6 1.3zM55 51.3l5 1.2v8.8l-5 1.1z', '#fff'),
  AK5: sym('works', 49, 58, 42),
  AK22: sym('gravel', 50, 58, 48),
  AK30: sym('queue', 50, 58, 52),
  AK31: sym('crash', 50, 58, 48),
  AB1: () =>
    line(
      [
        [37, 44],
        [63, 74],
      ],
      INK,
      8,
      'stroke-linecap="butt"',
    ) +
    line(
      [
        [63, 44],
        [37, 74],
      ],
      INK,
      8,
      'stroke-linecap="butt"',
    ),
  AB2: () => rect(33, 56, 34, 5, INK) + path('M45 74V49h-5l10-16 10 16h-5v25z', INK),
  AB25: () =>
    [0, 120, 240]
      .map(
        (a) =>
          `<g transform="rotate(${a} 50 58)">${stroke('M41 50.5a12 12 0 0 1 14-3.4', INK, 5, 'stroke-linecap="butt"') + path('M53 41l10 8.5-11 3.5z', INK)}</g>`,
      )
      .join(''),
};
/** Temporary signs that repeat a lasting one on yellow. */
const SAME: Record<string, string> = { AK2: 'A2a', AK3: 'A3', AK4: 'A4', AK14: 'A14', AK17: 'A17' };

export function danger(code: string, value: string): Board | undefined {
  const art = ART[SAME[code] ?? code];
  const ground = code.startsWith('AK') ? YELLOW : GROUND;
  return art && triangle(place(art(ground, value), -5, -7, 1.1), ground);
}
