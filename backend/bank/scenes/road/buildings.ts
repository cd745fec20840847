/*
 * Draws what stands beside the road: rows of houses, awnings, trees and firs. Positions are
 * metres, X sideways with its sign giving the side of the road, and Z ahead; the view turns them
 * into picture coordinates. row cuts a side into plots, takes out the gaps for side roads, picks
 * colours and height by plot number and lets house draw each remaining piece. Pieces are joined
 * from far to near, so nearer houses cover farther ones.
 */
import { circle, n, path, stroke } from '../svg.ts';
import type { View } from './view.ts';

interface Tone {
  wall: string;
  roof: string;
  shutter: string;
  door: string;
}
/** Four houses for each look of a town: pastel, brick, concrete and glass, ochre. */
const TONES: Tone[] = [
  { wall: '#FBE3C6', roof: '#D98B63', shutter: '#7FB0C4', door: '#2C6E8F' },
  { wall: '#FFF4E2', roof: '#C97B57', shutter: '#E8A13C', door: '#B5542C' },
  { wall: '#F6CDB4', roof: '#B96C4C', shutter: '#FFF4E2', door: '#7A4526' },
  { wall: '#E7EDE4', roof: '#8E9BA6', shutter: '#9CC4B2', door: '#3D6F62' },
  { wall: '#B9614A', roof: '#566273', shutter: '#F4EDE2', door: '#24463A' },
  { wall: '#CE8263', roof: '#46505E', shutter: '#F4EDE2', door: '#1D3E75' },
  { wall: '#9E5544', roof: '#566273', shutter: '#E9DFD3', door: '#2A2D34' },
  { wall: '#E3C9A8', roof: '#46505E', shutter: '#B9614A', door: '#7A2F3A' },
  { wall: '#DDE3E8', roof: '#8E9BA6', shutter: '#6F8FA8', door: '#3A4A66' },
  { wall: '#F4F5F6', roof: '#A9B2BC', shutter: '#8FB9B0', door: '#2F7A8C' },
  { wall: '#B9C6D1', roof: '#76828F', shutter: '#56708A', door: '#E8A13C' },
  { wall: '#E9E1D5', roof: '#8E9BA6', shutter: '#C99A6B', door: '#4A515C' },
  { wall: '#F3C56F', roof: '#B9573A', shutter: '#6FA37F', door: '#7A4526' },
  { wall: '#E99A7A', roof: '#A8502F', shutter: '#BFDCE0', door: '#3D6F62' },
  { wall: '#F7E2B0', roof: '#C9663D', shutter: '#9A8FC4', door: '#2C6E8F' },
  { wall: '#E2B48C', roof: '#B9573A', shutter: '#5F8FB0', door: '#7A2F3A' },
];
const SHADE = 'rgba(60,40,30,.12)';

/** A house along the road, from z1 to z2; its near end is drawn too, for where a side road opens the view. */
function house(
  v: View,
  X: number,
  z1: number,
  z2: number,
  h: number,
  tone: Tone,
  plain = false,
): string {
  // The house reaches 9 metres away from the road, on whichever side the sign of X says.
  const out = Math.sign(X);
  const deep = X + out * 9;
  // The near end is painted twice, the second time with a translucent shade, to set it off from
  // the long wall.
  let s =
    v.front(Math.min(X, deep), Math.max(X, deep), z1, 0, h, tone.wall) +
    v.front(Math.min(X, deep), Math.max(X, deep), z1, 0, h, SHADE);
  // On a curved road the far end is added as well, held at v.far when the house reaches beyond it.
  if (v.curved)
    s += v.front(Math.min(X, deep), Math.max(X, deep), Math.min(z2, v.far), 0, h, tone.wall);
  s += v.wall(X, z1, z2, 0, h, tone.wall) + v.wall(X, z1, z2, h - 0.35, h, tone.roof);
  if (plain) return s;
  // Bays are about 2.9 metres wide, and at least one, so the division below is never by zero. A
  // house from 2 to 7.6 gets round(5.6 / 2.9) = 2 bays of 2.8 metres.
  const count = Math.max(1, Math.round((z2 - z1) / 2.9));
  const step = (z2 - z1) / count;
  const [shutters, panes, doors]: string[][] = [[], [], []];
  for (let i = 0; i < count; i++) {
    const [a, b] = [z1 + i * step + step * 0.3, z1 + i * step + step * 0.7];
    // Upper windows start at 3.3 metres and repeat every 2.7, as long as they begin more than 1.6
    // below the top. A height of 6.6 gives one row, 7.95 gives two (3.3 and 6.0), and 4.2 gives
    // none.
    for (let y = 3.3; y < h - 1.6; y += 2.7) {
      shutters!.push(v.side(X, a - step * 0.16, b + step * 0.16, y, y + 1.5));
      panes!.push(v.side(X, a, b, y, y + 1.5));
    }
    // On the ground floor even bays get a door from the ground up, odd ones a window from 0.9
    // metres.
    (i % 2 ? panes : doors)!.push(v.side(X, a - 0.1 * step, b + 0.1 * step, i % 2 ? 0.9 : 0, 2.2));
  }
  return (
    s +
    path(shutters!.join(''), tone.shutter) +
    path(panes!.join(''), v.pane) +
    path(doors!.join(''), tone.door)
  );
}

export interface Gap {
  from: number;
  to: number;
}

/** Houses side by side from far to near, with openings for side roads. */
export function row(v: View, X: number, gaps: Gap[], low: boolean, far = v.far): string {
  const { moved } = v;
  // When we move, plots are 9 metres long and numbered from the start of the way, so a house keeps
  // its colour and height while it comes nearer. At moved = 20 the first is plot 2, from -2 to 7;
  // plot 3 begins at 7, and at moved = 27 it begins at 0.
  const first = moved === undefined ? 0 : Math.floor(moved / 9);
  const cuts =
    moved === undefined
      ? [2, 7.6, 13, 20, 30, 44, far].filter((z) => z <= far)
      : Array.from({ length: 11 }, (_, i) => (first + i) * 9 - moved);
  const parts: string[] = [];
  for (let k = 0; k + 1 < cuts.length; k++) {
    const i = first + k;
    // Each gap splits the pieces it overlaps, and leftovers of 1 metre or less are dropped. A plot
    // from 7.6 to 13 with a gap from 9 to 12 keeps 7.6 to 9 and loses 12 to 13.
    let pieces = [[cuts[k]!, cuts[k + 1]!]];
    for (const gap of gaps)
      pieces = pieces.flatMap(([a, b]) =>
        gap.to <= a! || gap.from >= b!
          ? [[a!, b!]]
          : [
              [a!, gap.from],
              [gap.to, b!],
            ].filter(([c, d]) => d! - c! > 1),
      );
    // The variant selects a block of four tones, so it must be a whole number from 0 to 3.
    // Neighbours differ because i * 3 steps through the block, and the left side is offset by one.
    const tone = TONES[v.variant * 4 + ((i * 3 + (X > 0 ? 0 : 1)) % 4)]!;
    const h = (low ? 4.2 : 6.6) + ((i * 7 + (X > 0 ? 2 : 5)) % 4) * (low ? 0.3 : 0.45);
    // unshift puts the farther pieces first in the SVG. From 42 metres on, a house is drawn
    // without windows and doors.
    for (const [a, b] of pieces) parts.unshift(house(v, X, a!, b!, h, tone, a! >= 42));
  }
  return parts.join('');
}

/**
 * Hangs from 2.9 metres on the wall and slopes towards the road, ending 0.9 metres out at a height
 * of 2.35.
 */
export function awning(v: View, X: number, z1: number, z2: number, fill: string): string {
  const out = X - Math.sign(X) * 0.9;
  const pts = [v.at(X, 2.9, z1), v.at(X, 2.9, z2), v.at(out, 2.35, z2), v.at(out, 2.35, z1)];
  return path(`M${pts.map(([x, y]) => `${n(x)} ${n(y)}`).join('L')}z`, fill);
}

export function tree(
  v: View,
  X: number,
  Z: number,
  r = 1.2,
  colours = ['#7DB668', '#93C77E'],
  trunk = 2.7,
): string {
  // Nothing is drawn at or beyond v.far, nor nearer than 2 metres.
  if (Z >= v.far || Z < 2) return '';
  const [x, y] = v.at(X, 0, Z);
  const [k, t] = [v.k(Z), v.at(X, trunk, Z)[1]];
  return (
    stroke(`M${n(x)} ${n(y)}V${n(t)}`, '#8A5A3C', 0.2 * k, 'stroke-linecap="butt"') +
    circle(x, t - r * 0.3 * k, r * k, colours[0]!) +
    circle(x - 0.3 * k, t - r * 0.55 * k, r * 0.55 * k, colours[1]!)
  );
}

export function fir(v: View, X: number, Z: number, h = 7, colour = '#4F8A5B'): string {
  if (Z >= v.far) return '';
  const [x, y] = v.at(X, 0, Z);
  const k = v.k(Z);
  // a and b are the tier's base and tip as shares of the height, w is half its width in metres. At
  // h = 7 the lowest tier goes from 0.84 to 4.2 metres up and is 2.8 wide; the next begins below
  // that tip, so the tiers overlap.
  const tier = (a: number, b: number, w: number) =>
    `M${n(x - w * k)} ${n(y - a * h * k)}h${n(2 * w * k)}L${n(x)} ${n(y - b * h * k)}z`;
  return (
    stroke(`M${n(x)} ${n(y)}v${n(-0.2 * h * k)}`, '#7A5238', 0.25 * k) +
    path(tier(0.12, 0.6, 0.2 * h) + tier(0.35, 0.82, 0.16 * h) + tier(0.6, 1, 0.11 * h), colour)
  );
}
