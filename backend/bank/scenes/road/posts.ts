/*
 * Places signs, lights, barriers and lamps beside or over the road. Boards come as drawings in
 * centimetres; a position in metres is projected, the board is scaled for its distance and
 * enlarged, and a pole or arm is added. `standing` and `above` do this for the other functions and
 * report the box of the board when given a callback.
 */
import type { RoadScene, SignPost, TrafficLight } from '../scene.ts';
import { post, stack, type Board } from '../signs/index.ts';
import { crossingLamp, light } from '../signs/lights.ts';
import { spotOf, type Spot } from '../stage.ts';
import { circle, line, n, path, place, rect, stroke } from '../svg.ts';
import type { View } from './view.ts';

const POLE = '#8B939C';
const LARGER = 1.5;

/** Is told where a board came to hang. */
type Seen = (spot: Spot) => void;

/** Signs are drawn larger than life, or nobody could read them on a phone. */
function standing(
  v: View,
  board: Board,
  X: number,
  Z: number,
  size: number,
  foot: number,
  seen?: Seen,
): string {
  const scale = (v.k(Z) / 100) * size;
  const [x, y] = v.at(X, 0, Z);
  const [w, h] = [board.w * scale, board.h * scale];
  // nothing hides behind our inside mirror
  const { mirror } = v;
  // A board whose right edge comes within 8 of the mirror must start below it; others only keep 5
  // from the top of the picture.
  const highest = mirror && x + w / 2 > mirror.x - mirror.rx - 8 ? mirror.y + mirror.ry + 6 : 5;
  // Near boards would rise out of the picture, so they are pushed down and may then hang lower
  // than `foot` asks.
  const top = Math.max(highest, v.at(X, foot, Z)[1] - h);
  seen?.(spotOf(x - w / 2, top, w, h));
  // The pole ends at mid-height of the board, which is placed over it and hides the end.
  return (
    line(
      [
        [x, y],
        [x, top + h / 2],
      ],
      POLE,
      Math.max(1.5, 0.08 * v.k(Z)),
      'stroke-linecap="butt"',
    ) + place(board.svg, x - w / 2, top, scale)
  );
}

/** Over the road, on an arm from the right. */
function above(v: View, board: Board, X: number, Z: number, size: number, seen: Seen): string {
  const scale = (v.k(Z) / 100) * size;
  const [x] = v.at(X, 0, Z);
  const [w, h] = [board.w * scale, board.h * scale];
  // Held low enough that the board's top stays at 12 or more, which leaves the arm above it in the
  // picture too.
  const bottom = Math.max(h + 12, v.at(X, 4.7, Z)[1]);
  const [px, py] = v.at(v.edge + 1, 0, Z);
  const arm = bottom - h - 4;
  seen(spotOf(x - w / 2, bottom - h, w, h));
  return (
    stroke(`M${n(px)} ${n(py)}V${n(arm)}H${n(x - w / 3)}`, POLE, 0.16 * v.k(Z)) +
    place(board.svg, x - w / 2, bottom - h, scale)
  );
}

const besides = (v: View, side: string | undefined, half: number) =>
  side === 'left' ? v.left - 0.8 - half : v.edge + 0.8 + half;

export function signPost(v: View, all: SignPost[], seen: Seen): string {
  // The first sign decides side, distance and size for the whole post, so the list must not be
  // empty.
  const it = all[0]!;
  const board = stack(all.map((one) => post(one.sign, one.panel)));
  const Z = it.at ?? 11;
  // Boards wider than 110 are enlarged less, by 1.25 instead of 1.5.
  const wide = board.w > 110;
  const size = (it.size ?? 1) * (wide ? 1.25 : LARGER);
  if (it.side === 'above') return above(v, board, (v.centre + v.right) / 2, Z, size, seen);
  const low = /^(J|K|G)/.test([it.sign].flat()[0]!);
  return standing(
    v,
    board,
    besides(v, it.side, ((board.w / 100) * size) / 2 - 0.35),
    Z,
    size,
    low ? (String(it.sign).startsWith('G') ? 1.6 : 0.3) : 2.1,
    seen,
  );
}

export function trafficLight(v: View, it: TrafficLight, seen: Seen): string {
  const board = light(it);
  const Z = it.at ?? 13;
  const laneSignal = it.kind?.startsWith('lane');
  // Lane signals hang over the road whatever side is given, above their own lane or else lane 1.
  if (it.side === 'above' || laneSignal)
    return above(v, board, it.lane ? v.laneX(it.lane) : v.laneX(1), Z, laneSignal ? 2.4 : 2, seen);
  return standing(v, board, besides(v, it.side, 0), Z, 1.75 * (it.size ?? 1), 1.9, seen);
}

/** The grey backs of the signs that face the side roads: their shape tells what they say. */
export function signBacks(
  v: View,
  { kind, at = 22, others }: NonNullable<RoadScene['junction']>,
): string {
  const shape = others === 'stop' ? 'M26 0h38l26 26v38L64 90H26L0 64V26z' : 'M0 4h90L45 86z';
  const back = {
    w: 90,
    h: 90,
    svg:
      path(shape, '#A9B2BC', 'stroke="#4A515C" stroke-width="5" stroke-linejoin="round"') +
      rect(41, 14, 8, 70, POLE),
  };
  const one = (X: number, Z: number) => standing(v, back, X, Z, 1.7, 1.9);
  // The right sign stands at the far corner of the junction and the left one at the near corner,
  // each only where a side road can be.
  return (
    (kind === 'left' ? '' : one(v.edge + 1.6, at + 7.4)) +
    (kind === 'right' ? '' : one(v.left - 1.6, at - 0.6))
  );
}

export function levelCrossing(v: View, it: NonNullable<RoadScene['railway']>): string {
  // on the rails ourselves, we see the barrier on the other side
  const inside = it.at < 4;
  const Z = inside ? 7 : it.at - 0.6;
  const k = v.k(Z) / 100;
  const state = it.barriers ?? 'up';
  const lamp = it.lights
    ? standing(v, crossingLamp(it.lights === 'flashing'), v.edge + 0.9, Z, 2, 1.8)
    : '';
  // Must come before the table of angles, which has no entry for this state.
  if (state === 'none') return lamp;
  const angle = { up: -82, down: 0, closing: -38 }[state];
  const arm = (length: number) => {
    // Coloured pieces of 60, red first, with the last cut to fit: an arm of 400 has seven, the
    // last 40 long.
    const bars = Array.from({ length: Math.ceil(length / 60) }, (_, i) =>
      rect(i * 60, -7, Math.min(60, length - i * 60), 14, i % 2 ? '#fff' : '#D5202E'),
    ).join('');
    return (
      rect(-14, -110, 28, 110, '#5E636E', 4) +
      `<g transform="translate(0 -100) rotate(${angle})">${bars}</g>`
    );
  };
  const [rx, ry] = v.at(v.edge + 0.5, 0, Z);
  const [lx, ly] = v.at(v.left - 0.5, 0, Z + 4.6);
  // Our arm reaches 0.5 past the centre. The left one stands 4.6 farther, across the tracks, and
  // passes the centre by 0.4, so the two close the full width between them.
  const ours = place(arm((v.edge + 0.5 - v.centre) * 100 + 50), rx, ry, k, 0, true);
  return inside
    ? ours + lamp
    : ours + place(arm((v.centre - v.left) * 100 + 90), lx, ly, v.k(Z + 4.6) / 100) + lamp;
}

export function streetLamp(v: View, X: number, Z: number, lit: boolean): string {
  const [x, y] = v.at(X, 0, Z);
  const k = v.k(Z);
  // The arm reaches 1.3 towards the road, judged by the sign of X, so a lamp must stand on its own
  // side of 0.
  const reach = (X > 0 ? -1 : 1) * 1.3 * k;
  return (
    stroke(`M${n(x)} ${n(y)}v${n(-6 * k)}h${n(reach)}`, '#5E636E', 0.11 * k) +
    (lit
      ? circle(x + reach, y - 6 * k, 0.9 * k, '#FFE9A8', 'opacity=".5"') +
        circle(x + reach, y - 6 * k, 0.28 * k, '#FFF7D6')
      : '')
  );
}
