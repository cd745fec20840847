/*
 * Draws traffic lights as boards of SVG markup. `light` is the entry point and picks a form: a
 * square lane signal, a single crossing lamp, a column of lamps, or that column with a small
 * cyclist sign below. The cyclist form calls `light` again for its upper part. Paint order matters
 * throughout, since later shapes cover earlier ones.
 */
import { INK } from '../colours.ts';
import type { TrafficLight } from '../scene.ts';
import { circle, line, path, place, rect, stroke } from '../svg.ts';
import { arrow, type Board } from './shapes.ts';
import { symbol } from './symbols.ts';

const [RED, AMBER, GREEN, OFF] = ['#FF3B30', '#FFB020', '#22C55E', '#3B3F47'];
const glow = (x: number, y: number, r: number, colour: string) =>
  circle(x, y, r * 1.45, colour, 'opacity=".28"');
/**
 * Degrees clockwise from upwards, because `arrowIn` draws its arrow from y 9 to -9 before turning
 * it.
 */
const ARROWS = { left: -90, right: 90, straight: 0 } as const;
const arrowIn = (way: keyof typeof ARROWS, x: number, y: number, colour: string) =>
  place(
    arrow(
      [
        [0, 9],
        [0, -9],
      ],
      colour,
      4.5,
    ),
    x,
    y,
    1,
    ARROWS[way],
  );

/** Over a lane: open, closed, or leave it. */
function laneSignal(kind: string): Board {
  // All three drawings are built and one is picked by name, so `kind` must be one of these keys.
  const art = {
    'lane-open': arrow(
      [
        [30, 10],
        [30, 50],
      ],
      GREEN,
      8,
    ),
    'lane-closed':
      line(
        [
          [14, 14],
          [46, 46],
        ],
        RED,
        8,
      ) +
      line(
        [
          [46, 14],
          [14, 46],
        ],
        RED,
        8,
      ),
    'lane-leave': arrow(
      [
        [14, 14],
        [46, 46],
      ],
      AMBER,
      8,
    ),
  }[kind]!;
  return { w: 60, h: 60, svg: rect(0, 0, 60, 60, INK, 5) + art };
}

/** The single red lamp of level crossings, fire stations and the like. */
export const crossingLamp = (lit: boolean): Board => ({
  w: 44,
  h: 44,
  svg:
    circle(22, 22, 22, '#fff') +
    circle(22, 22, 20, INK) +
    (lit
      ? glow(22, 22, 11, RED) + circle(22, 22, 11, RED) + flashes(22, 22, 15, RED)
      : circle(22, 22, 11, '#5A2A2A')),
});

/** A traffic light, without its post. */
export function light(
  it: Pick<TrafficLight, 'colour' | 'kind' | 'arrow' | 'flashingArrow'>,
): Board {
  // The order of these tests decides: lane signals ignore the colour, and a flashing red gives the
  // single lamp for every other kind, even 'bike-go'.
  const kind = it.kind ?? 'car';
  if (kind.startsWith('lane')) return laneSignal(kind);
  if (it.colour === 'flashing-red') return crossingLamp(true);
  if (kind === 'bike-go') return withCyclists(it);
  const people = kind === 'pedestrian';
  // 'flashing-amber' becomes 'amber', so it can be compared with the lamp names.
  const lit = it.colour.replace('flashing-', '');
  const lamps = people ? ['red', 'green'] : ['red', 'amber', 'green'];
  const colours: Record<string, string> = { red: RED, amber: AMBER, green: GREEN };
  // Lamps are 26 apart, with the first and last centres 17 from the ends: three give a height of
  // 86 with centres at 17, 43 and 69, two give 60.
  const h = lamps.length * 26 + 8;
  const all = lamps.map((name, i) => {
    const [x, y, on] = [18, 17 + i * 26, name === lit];
    const colour = on ? colours[name]! : OFF;
    // Here the shape tells the state, not the colour: a lying bar, a dot or a standing bar, in
    // white on the lit lamp alone.
    if (kind === 'bus' || kind === 'tram') {
      const bar = {
        red: rect(x - 10, y - 2.5, 20, 5, '#fff'),
        amber: circle(x, y, 4, '#fff'),
        green: rect(x - 2.5, y - 10, 5, 20, '#fff'),
      }[name]!;
      return circle(x, y, 11, OFF) + (on ? bar : '');
    }
    // With a picture, the disc is dark and the picture carries the colour; without one, the disc
    // itself does.
    const back = people || kind === 'bike' || it.arrow;
    const sign = people
      ? symbol('walker', x, y, 20, colour, INK)
      : kind === 'bike'
        ? symbol('bicycle', x, y, 22, colour)
        : it.arrow
          ? arrowIn(it.arrow, x, y, colour)
          : '';
    return (
      (on ? glow(x, y, 11, colour) : '') +
      (back ? circle(x, y, 11, '#15171B') + sign : circle(x, y, 11, colour)) +
      (on && it.colour.startsWith('flashing') ? flashes(x, y, 14, colour) : '')
    );
  });
  // The extra box hangs outside the 36 wide housing, at x -30 to -2 or 38 to 66. The reported
  // width leaves it out, so the housing keeps its place when the board is centred.
  const extra = it.flashingArrow
    ? rect(it.flashingArrow === 'left' ? -30 : 38, h - 34, 28, 28, INK, 4) +
      arrowIn(it.flashingArrow, it.flashingArrow === 'left' ? -16 : 52, h - 20, AMBER)
    : '';
  return {
    w: 36,
    h,
    svg: rect(-2, -2, 40, h + 4, '#fff', 9) + rect(0, 0, 36, h, INK, 8) + all.join('') + extra,
  };
}

/** Under the light, a small sign lets cyclists pass if they give way. */
function withCyclists(it: Pick<TrafficLight, 'colour' | 'arrow'>): Board {
  // Only the colour is passed on. The kind then falls back to 'car', which keeps `light` from
  // returning here endlessly.
  const above = light({ colour: it.colour });
  const way = it.arrow ?? 'right';
  // This arrow points right before turning, while `ARROWS` counts from upwards, hence the 90 taken
  // off: right gives 0, straight -90, left -180. It is drawn twice, wide and dark first, so that a
  // dark edge remains around the yellow.
  const yellow = (width: number, colour: string) =>
    place(stroke('M-8 0h16M3-5l5 5-5 5', colour, width), 18, 116, 0.62, ARROWS[way] - 90);
  const small =
    path(
      'M-6 92h48l-24 42z',
      '#fff',
      'stroke="#D5202E" stroke-width="3.5" stroke-linejoin="round"',
    ) +
    [11.7, 24.3].map((x) => circle(x, 105.3, 3.8, '#FFE01F')).join('') +
    symbol('bicycle', 18, 103, 21, '#B89400', '#fff', true) +
    yellow(6, '#8A7000') +
    yellow(4, '#FFE01F');
  // The triangle's tip is at 134 and half of its 3.5 outline adds 1.75, which fits within 136.
  return { w: 36, h: 136, svg: above.svg + small };
}

/** Short rays: this lamp flashes. */
const flashes = (x: number, y: number, r: number, colour: string) =>
  path(
    [20, 55, -20, -55, 160, 125, 200, 235]
      .map((a) => {
        // SVG's y axis points down, so positive angles go below the centre. A ray at 20 degrees
        // around 18, 43 with radius 14 runs from 31.2, 47.8 to 36.8, 49.8.
        const [c, s] = [Math.cos((a * Math.PI) / 180), Math.sin((a * Math.PI) / 180)];
        return `M${(x + c * r).toFixed(1)} ${(y + s * r).toFixed(1)}L${(x + c * (r + 6)).toFixed(1)} ${(y + s * (r + 6)).toFixed(1)}`;
      })
      .join(''),
    'none',
    `stroke="${colour}" stroke-width="2.5"`,
  );
