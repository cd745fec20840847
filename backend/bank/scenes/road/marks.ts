/*
 * Turns the paint and rails of a scene into shapes lying on the road. Lines, arrows and bars are
 * outlined corner by corner in road metres and gathered in one path, while symbols and words are
 * finished drawings tilted onto the road by `lay`. The path is filled last, so its paint lies over
 * humps, rails and everything else collected before. The distances that switch a mark on are
 * tested as true or false, so 0 counts as none.
 */
import type { RoadScene } from '../scene.ts';
import { symbol } from '../signs/symbols.ts';
import { n, path, rect, type Pt } from '../svg.ts';
import { text } from '../text.ts';
import { W, type View } from './view.ts';

/** Lays a drawing in centimetres (its foot at 0, 0) on the road, stretched along it as painters do. */
export function lay(v: View, inner: string, X: number, Z: number, stretch = 1): string {
  // The origin of the drawing lands one metre beyond Z, and the scale is taken there. The whole
  // drawing shares that scale, so unlike the outlined arrows it does not narrow with distance.
  const middle = Z + 1;
  const k = v.k(middle) / 100;
  const [x, y] = v.at(X, 0, middle);
  const [x2, y2] = v.at(X, 0, middle + 0.5);
  // A second point half a metre ahead shows how far the screen moves per centimetre along the
  // road. `along` flattens the drawing and `drift` slants it towards the vanishing point, so a
  // mark beside the middle leans as the lane does.
  const [along, drift] = [((y - y2) / 50) * stretch, ((x - x2) / 50) * stretch];
  return `<g transform="matrix(${k.toFixed(4)} 0 ${drift.toFixed(4)} ${along.toFixed(4)} ${n(x)} ${n(y)})">${inner}</g>`;
}

/** Painted arrows as lines that end in a head: centimetres to the right and ahead, later drawn out along the road. */
const ARROWS: Record<string, Pt[][]> = {
  straight: [
    [
      [0, 0],
      [0, 240],
    ],
  ],
  left: [
    [
      [15, 0],
      [15, 120],
      [-80, 180],
    ],
  ],
  right: [
    [
      [-15, 0],
      [-15, 120],
      [80, 180],
    ],
  ],
  'straight-left': [
    [
      [15, 0],
      [15, 240],
    ],
    [
      [15, 50],
      [15, 80],
      [-75, 140],
    ],
  ],
  'straight-right': [
    [
      [-15, 0],
      [-15, 240],
    ],
    [
      [-15, 50],
      [-15, 80],
      [75, 140],
    ],
  ],
  'left-right': [
    [
      [0, 0],
      [0, 100],
      [-85, 165],
    ],
    [
      [0, 0],
      [0, 100],
      [85, 165],
    ],
  ],
  'merge-right': [
    [
      [-70, 0],
      [-55, 80],
      [95, 190],
    ],
  ],
  'merge-left': [
    [
      [70, 0],
      [55, 80],
      [-95, 190],
    ],
  ],
};
/**
 * Lengthens arrows along the road only: 240 centimetres become 5.52 metres. The 1.9 in
 * `onCentreLine` is the length of the merge arrows in metres, so one at 7 takes the place of
 * dashes up to 11.37. Change both together.
 */
const STRETCH = 2.3;

/** Where arrows that send us back lie on the line between the directions, in place of its dashes: from, to. */
export const onCentreLine = (v: View, scene: RoadScene): [number, number][] =>
  (scene.arrows ?? [])
    .filter((it) => it.to.startsWith('merge') && it.lane === undefined && v.oncoming)
    .map(({ at = 7 }) => [at, at + 1.9 * STRETCH]);

/** Outline of one arrow as it lies on the road. */
function painted(v: View, pts: Pt[], X: number, Z: number): string {
  // Half the width of the shaft in centimetres.
  const half = 12;
  // Each corner is projected by itself, so arrows narrow with distance as the road does.
  const outline = (shape: Pt[]) =>
    `M${shape
      .map(([x, z]) =>
        v
          .at(X + x / 100, 0, Z + (z / 100) * STRETCH)
          .map(n)
          .join(' '),
      )
      .join('L')}z`;
  return pts
    .slice(1)
    .map(([x2, z2], i) => {
      // The slice dropped the first point, so the same index in `pts` gives the start of this
      // piece. Two equal points in a row would make its length 0 and the direction below
      // meaningless.
      const [x1, z1] = pts[i]!;
      const long = Math.hypot(x2 - x1, z2 - z1);
      const [ux, uz] = [(x2 - x1) / long, (z2 - z1) / long];
      const last = i === pts.length - 2;
      // The last piece stops 60 short to leave room for the head, so it must be longer than that;
      // the others run 7.2 past the bend to close the corner. The straight arrow has its shaft
      // from 0 to 180 and its head from 180 to 240.
      const [ex, ez] = last
        ? [x2 - ux * 60, z2 - uz * 60]
        : [x2 + ux * half * 0.6, z2 + uz * half * 0.6];
      // Steps sideways from the line of the piece; a positive `side` is to the left of its
      // direction.
      const at = (x: number, z: number, side: number): Pt => [x - uz * side, z + ux * side];
      const shaft = outline([
        at(x1, z1, half),
        at(ex, ez, half),
        at(ex, ez, -half),
        at(x1, z1, -half),
      ]);
      return shaft + (last ? outline([at(ex, ez, 36), [x2, z2], at(ex, ez, -36)]) : '');
    })
    .join('');
}

const PAINTED: Record<string, (c: string) => string> = {
  bike: (c) => symbol('bicycle', 0, 0, 130, c),
  wheelchair: (c) => symbol('wheelchair', 0, 0, 130, c),
  charging: (c) => symbol('charging-station', 0, 0, 130, c),
  zigzag: () => '',
};

/** A thick line across our lanes, whole or in blocks. */
function across(v: View, x1: number, x2: number, Z: number, deep: number, block = 0): string {
  if (!block) return v.area(x1, x2, Z, Z + deep);
  let d = '';
  // Blocks are parted by 0.8 of their width. From 0.15 to 3.4 with blocks of 0.5 they start at
  // 0.35, 1.25 and 2.15; a fourth would stick out by more than the 0.1 allowed.
  for (let x = x1 + block * 0.4; x + block < x2 + 0.1; x += block * 1.8)
    d += v.area(x, x + block, Z, Z + deep);
  return d;
}

/** What is painted across the road or within a lane. */
export function marks(v: View, scene: RoadScene, paint: string): string {
  let d = '';
  let s = '';
  // Stop and give-way lines cover our half only, from the centre to the right edge.
  const ours: [number, number] = [v.centre + 0.15, v.edge - 0.1];
  if (scene.zebra)
    for (let x = v.left + 0.3; x < v.edge - 0.3; x += 1)
      d += v.area(x, x + 0.5, scene.zebra, scene.zebra + 3);
  if (scene.stopLine) d += across(v, ...ours, scene.stopLine, 0.55);
  if (scene.giveWayLine) d += across(v, ...ours, scene.giveWayLine, 0.55, 0.5);
  if (scene.lightLine) d += across(v, ...ours, scene.lightLine, 0.2, 0.5);
  if (scene.cycleBox) {
    const Z = scene.cycleBox;
    for (const line of [Z, Z + 4]) d += across(v, ...ours, line, 0.3, 0.5);
    s += lay(v, symbol('bicycle', 0, 0, 150, paint), v.laneX(1), Z + 1, 1.6);
  }
  for (const it of scene.arrows ?? []) {
    // A lane given with the arrow wins. Otherwise a merge arrow on a road with oncoming traffic
    // goes to the middle, and others go to the lane of the scene or lane 1.
    const lane = it.lane ?? (it.to.startsWith('merge') && v.oncoming ? 'middle' : scene.lane);
    for (const one of ARROWS[it.to]!) d += painted(v, one, v.laneX(lane ?? 1), it.at ?? 7);
  }
  if (scene.rightLane === 'cycle')
    for (const z of [8, 20])
      s += lay(v, symbol('bicycle', 0, 0, 100, paint), v.laneX('right-lane'), z, 2);
  if (scene.rightLane === 'bus')
    s +=
      lay(v, text('BUS', 0, 40, 110, paint), v.laneX('right-lane'), 9, 2) +
      lay(v, text('BUS', 0, 40, 110, paint), v.laneX('right-lane'), 24, 2);
  if (scene.leftCycleLane) s += lay(v, symbol('bicycle', 0, 0, 100, paint), v.left + 0.85, 9, 2);
  for (const it of scene.painted ?? []) {
    const X = v.laneX(it.lane ?? scene.lane ?? 1);
    const Z = it.at ?? 9;
    if (it.what === 'zigzag') {
      // Corners alternate between 1.45 and 0.25 from the right edge, one every 2.6. Six bars
      // starting at 9 therefore reach 25.4.
      const side = (i: number) => v.edge - (i % 2 ? 1.45 : 0.25);
      const corner = (i: number, more: number) =>
        v
          .at(side(i), 0, Z + i * 2.6 + more)
          .map(n)
          .join(' ');
      const bars = Array.from(
        { length: 6 },
        (_, i) => `M${corner(i, 0)}L${corner(i + 1, 0)}L${corner(i + 1, 0.8)}L${corner(i, 0.8)}z`,
      );
      s += path(bars.join(''), '#FFC21A');
    } else
      s += lay(
        v,
        PAINTED[it.what]?.(paint) ??
          text(it.what, 0, 40, it.what.length > 3 ? 90 : 130, paint, { max: 230 }),
        X,
        Z,
        PAINTED[it.what] ? 2 : 2.4,
      );
  }
  if (scene.hump) {
    const Z = scene.hump;
    s +=
      path(v.area(v.left, v.edge, Z, Z + 3.6), '#8C6F66') +
      v.front(v.left, v.edge, Z, 0, 0.09, '#A98478');
    for (let x = v.left + 0.4; x < v.edge - 0.6; x += 1.5) {
      // These triangles join the shared path, which is drawn over the hump made just above. Their
      // tips point away from us and sit higher, following the slope.
      const tip = [v.at(x, 0.05, Z), v.at(x + 0.9, 0.05, Z), v.at(x + 0.45, 0.1, Z + 1.3)];
      d += `M${tip.map(([a, b]) => `${n(a)} ${n(b)}`).join('L')}z`;
    }
  }
  if (scene.tramRails === 'along') {
    // Two tracks, each with its rails 1.44 apart; the second lies 3.18 to the left of the first.
    const X = v.centre + 1.6;
    s += path(
      [X - 0.72, X + 0.72, X - 3.9, X - 2.46]
        .map((x) => v.area(x - 0.05, x + 0.05, 1.5, v.far))
        .join(''),
      '#3E444E',
    );
  }
  if (scene.tramRails === 'across')
    s += path([14, 15.5, 18, 19.5].map((z) => v.area(-60, 60, z, z + 0.13)).join(''), '#3E444E');
  if (scene.railway) {
    // Kept at least 3.7 away, so the near edge of the track bed can still be projected when we
    // stand on the rails.
    const Z = Math.max(3.7, scene.railway.at);
    const y = v.at(0, 0, Z + 3.4)[1];
    s +=
      rect(0, y, W, v.at(0, 0, Z)[1] - y, '#8D8479') +
      path(v.area(v.left, v.edge, Z, Z + 3.4), '#7C8290') +
      path([Z + 0.8, Z + 2.3].map((z) => v.area(-80, 80, z, z + 0.16)).join(''), '#4B3F38');
  }
  // Without any outline no empty path is added.
  return s + (d && path(d, paint));
}
