/*
 * Draws what lines the road in a city, a village and a boulevard. Each of these asks for the gaps
 * that side roads need, then joins fronts or houses with trees and street furniture, leaving the
 * gaps free. The view's variant picks colours and some of the furniture, and its passing method
 * supplies depths for things that repeat along the road. Farther and outer shapes are joined
 * first, so that nearer ones cover them.
 */
import type { RoadScene } from '../scene.ts';
import { circle, n, path, place, poly, rect, stroke } from '../svg.ts';
import { awning, row, tree, type Gap } from './buildings.ts';
import { gaps, inGap } from './gaps.ts';
import { streetLamp } from './posts.ts';
import type { View } from './view.ts';

export function city(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  const [out, outL] = [v.edge + 2.55, v.left - 2.6];
  // The variant must be a whole number from 0 to 3, here and in STONES; another value has no
  // colours to unpack.
  const [first, second] = [
    ['#E4572E', '#2F7A8C'],
    ['#2F8A5B', '#F5B82E'],
    ['#0A55B5', '#E4572E'],
    ['#8C3B5B', '#2F8A5B'],
  ][v.variant]!;
  let s = row(v, outL, open.left, false) + row(v, out, open.right, false);
  // Awnings have fixed depths that take no account of movement, so they appear only in a view that
  // doesn't move.
  if (v.moved === undefined && !inGap(open.right, 10, 2)) s += awning(v, out, 8.2, 11.6, first!);
  if (v.moved === undefined && !inGap(open.left, 17, 3)) s += awning(v, outL, 14.4, 19.6, second!);
  // Even variants have trees on both sides. Odd ones have street lamps on the left and nothing in
  // their place on the right.
  const planted = v.variant % 2 === 0;
  for (const z of v.passing([40, 26, 17, 10.5], 44))
    if (!inGap(open.left, z))
      s += planted ? tree(v, v.left - 1.5, z, 1.25) : streetLamp(v, v.left - 0.7, z, false);
  for (const z of v.passing([36, 25], 44))
    if (planted && !inGap(open.right, z)) s += tree(v, v.edge + 1.7, z, 1.2);
  return s;
}

/**
 * Wall, roof and shutter colours, one row for each variant. The church takes the first two, so it
 * matches the houses.
 */
const STONES = [
  ['#E6D8BE', '#C9663D', '#5F8FB0'],
  ['#CFCBC2', '#566273', '#B5483A'],
  ['#F3D39B', '#B9573A', '#6FA37F'],
  ['#F7F1E6', '#8A4B38', '#9C3A32'],
] as const;

/** A house that stands alone: we see its gable, the side along the road and one slope of its roof. */
function cottage(v: View, X: number, Z: number, h: number): string {
  const [wall, roof, shutter] = STONES[v.variant]!;
  const out = Math.sign(X);
  // Adding out times a distance moves away from the road on either side: with X at -6 the ridge is
  // at -9 and the back wall at -12.
  const [ridge, back, far] = [X + out * 3, X + out * 6, Z + 6.5];
  const window = (x: number, y: number) =>
    v.front(x - 0.85, x + 0.85, Z, y, y + 1.2, shutter) +
    v.front(x - 0.42, x + 0.42, Z, y, y + 1.2, v.pane);
  // The see-through brown darkens the side wall, so it must come before the door and windows. The
  // roof follows the gable because its edge hangs over it.
  return (
    v.wall(X, Z, far, 0, h, wall) +
    v.wall(X, Z, far, 0, h, 'rgba(60,40,30,.13)') +
    v.wall(X, Z + 1.2, Z + 2.3, 0, 2.1, shutter) +
    v.wall(X, Z + 3.6, Z + 5, 1, 2.1, v.pane) +
    v.wall(X - out * 0.1, Z + 3.5, Z + 5.1, 0.75, 1.05, '#E4577A') +
    poly(
      [v.at(X, 0, Z), v.at(X, h, Z), v.at(ridge, h + 2.2, Z), v.at(back, h, Z), v.at(back, 0, Z)],
      wall,
    ) +
    poly(
      [
        v.at(X - out * 0.5, h - 0.4, Z),
        v.at(X - out * 0.5, h - 0.4, far),
        v.at(ridge, h + 2.5, far),
        v.at(ridge, h + 2.5, Z),
        v.at(back + out * 0.5, h - 0.2, Z),
        v.at(ridge, h + 2.1, Z),
      ],
      roof,
    ) +
    window(X + out * 1.7, 1) +
    window(X + out * 4.3, 1) +
    window(ridge, h - 0.4)
  );
}

function church(v: View): string {
  const [wall, roof] = STONES[v.variant]!;
  const tower =
    rect(-11, -7, 11, 7, wall) +
    path('M-12-7l2-4H0v4zM-2.8-15L0-24l2.8 9z', roof) +
    rect(-2.4, -15, 4.8, 15, wall) +
    rect(0.9, -15, 1.5, 15, 'rgba(60,40,30,.13)') +
    path('M-.8-11.5v-2a.8.8 0 0 1 1.6 0v2z', '#4A515C') +
    circle(0, -9.3, 1.1, '#fff');
  // The tower's foot is the origin of the drawing. It stands at 85 percent of the visible
  // distance, and the limit of 4.6 keeps it from growing huge when that distance is short.
  return place(tower, ...v.at(v.left - 3.5, 0, v.far * 0.85), Math.min(4.6, v.k(v.far * 0.85)));
}

export function village(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  // A house at 13 reaches to 19.5, so it needs that whole stretch within sight and clear of gaps.
  // The filter runs before the heights are given out, so the houses that remain still alternate
  // between 3.2 and 4.4 metres.
  const side = (X: number, list: Gap[], spots: number[]) =>
    v
      .passing(spots, 56)
      .filter((z) => z + 6.5 < v.far && !inGap(list, z + 3.2, 3.2))
      .map((z, i) => {
        // The garden lies in the 5 metres before the house and has its own gap test: a side road
        // there removes the garden but not the house.
        const garden = inGap(list, z - 2.5, 2.5)
          ? ''
          : tree(v, X * 1.35, z - 2, 1.3, undefined, 2) + v.wall(X, z - 5, z, 0, 0.9, '#BFB4A2');
        return cottage(v, X, z, 3.2 + (i % 2) * 1.2) + garden;
      })
      .join('');
  return (
    church(v) +
    side(v.left - 1.8, open.left, [42, 27, 13]) +
    side(v.edge + 2.2, open.right, [52, 37, 23, 10])
  );
}

/** Tall stone fronts with balconies and zinc roofs. */
function mansions(v: View, X: number, list: Gap[]): string {
  // Start and end depths alternate, with the gaps between the pairs, so the gaps must come in
  // order from near to far.
  const stops = [2, ...list.flatMap((gap) => [gap.from, gap.to]), v.far];
  let s = '';
  for (let i = 0; i < stops.length; i += 2) {
    const [a, b] = [stops[i]!, stops[i + 1]!];
    // Bays repeat every 3 metres, 20 of them over 60. One is kept only if its 2 metres of shop
    // window fit in this piece, with half a metre to spare at the near end.
    const bays = v
      .passing(
        Array.from({ length: 20 }, (_, k) => 6 + k * 3),
        60,
      )
      .filter((z) => z > a + 0.5 && z < b - 2);
    const along = (ys: number[], h: number) => ys.map((y) => v.side(X, a, b, y, y + h)).join('');
    // The nearest piece ends up last in the string and covers the others. Upper windows depend on
    // depth: at 12 metres the limit is 5.4, so only the row at 4.2 is drawn, while at 24 all three
    // rows are.
    s =
      v.front(X, X * 4, a, 0, 13, '#DCCDB2') +
      v.wall(X, a, b, 0, 13, '#F1E6D0') +
      v.wall(X, a, b, 13, 15.5, '#76828F') +
      v.wall(X, a, b, 0, 3.3, X > 0 ? '#7A2F3A' : '#2F5A5E') +
      path(bays.map((z) => v.side(X, z, z + 2, 0.5, 2.6)).join(''), v.pane) +
      path(
        bays
          .flatMap((z) =>
            [4.2, 7.2, 10.2]
              .filter((y) => y < z * 0.45)
              .map((y) => v.side(X, z + 0.4, z + 1.5, y, y + 2)),
          )
          .join(''),
        v.night ? v.pane : '#9DB7C7',
      ) +
      path(along([4.1, 10.1], 0.6), '#3A3F48', 'opacity=".6"') +
      s;
  }
  return s;
}

export function boulevard(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  const leaves = v.variant === 3 ? ['#D9952E', '#EBB54A'] : ['#5F9E57', '#7DB668'];
  const planes = (X: number, list: Gap[], spots: number[]) =>
    v
      .passing(spots, 60)
      .map((z) => (inGap(list, z) ? '' : tree(v, X, z, 1.9, leaves, 4.6)))
      .join('');
  // Drawn upwards from its foot, at 100 units to the metre, so the body is 2.9 metres tall under
  // its dome.
  const column =
    rect(-55, -290, 110, 290, '#2F5A4A') +
    rect(-42, -240, 84, 170, '#F5B82E') +
    path('M-75-290q75-110 150 0z', '#24463A') +
    stroke('M0-340v-30', '#24463A', 10);
  // The column is left out of a moving view, since its depth is fixed at 15.
  return (
    mansions(v, v.left - 5, open.left) +
    mansions(v, v.edge + 5.5, open.right) +
    planes(v.left - 1.6, open.left, [62, 48, 37, 28, 20]) +
    planes(v.edge + 3, open.right, [62, 46, 34, 24]) +
    (v.moved !== undefined || inGap(open.right, 15)
      ? ''
      : place(column, ...v.at(v.edge + 4, 0, 15), +n(v.k(15)) / 100))
  );
}
