/*
 * Draws the road surface and the paint on it. Tarmac, side roads and ground cover are added to one
 * string from the bottom layer up, while line outlines are gathered apart and painted afterwards
 * in one go per colour. The ranges that other roads, zebras and railways take up are worked out
 * once and handed to the line helpers, which cut their lines there. Other markings follow the
 * lines, and flood water covers everything at the end.
 */
import type { RoadScene } from '../scene.ts';
import { sign } from '../signs/index.ts';
import { line, n, path, place, poly, stroke } from '../svg.ts';
import { tree } from './buildings.ts';
import { marks, onCentreLine } from './marks.ts';
import { SIDE_WIDTH, type View } from './view.ts';

/**
 * Leaves and mud keep the dry colour and flood the wet one, so these grounds don't differ by their
 * tarmac. A new kind of ground needs an entry here.
 */
const TAR = {
  dry: '#6B7280',
  wet: '#525A68',
  snow: '#DCE4EA',
  ice: '#9FB4C4',
  leaves: '#6B7280',
  flood: '#525A68',
  gravel: '#A8987F',
  mud: '#6B7280',
} as const;
/**
 * Depth in metres where tarmac, kerbs and lines begin. Lines take it as their default start, so
 * paint and tarmac begin together.
 */
const NEAR = 1.5;

const indoors = ({ place }: RoadScene) => place === 'carpark' || place === 'garage';

type Pattern = [dash: number, gap: number] | 'solid';
/**
 * Lengths in metres, paint first and then the gap. A name without an entry, such as 'none', makes
 * along return an empty string, and callers rely on that to draw no line.
 */
const PATTERNS: Record<string, Pattern> = {
  dashed: [2.4, 3.6],
  dissuasion: [3, 1.3],
  edge: [2, 2.4],
  long: [39, 13],
  solid: 'solid',
};

/** Outline of a line along the road, with openings where other roads cross it. */
export function along(
  v: View,
  X: number,
  width: number,
  pattern: string,
  open: [number, number][] = [],
  from = NEAR,
  to = v.far,
): string {
  const kind = PATTERNS[pattern];
  if (!kind) return '';
  // Each opening is cut out of the spans left by the ones before it, so openings may overlap and
  // come in any order. From 1.5 to 90, an opening of 21.5 to 29.5 leaves 1.5 to 21.5 and 29.5 to
  // 90. The filter drops the empty part when an opening covers one end.
  let spans: [number, number][] = [[from, to]];
  for (const [a, b] of open)
    spans = spans.flatMap(([c, d]): [number, number][] =>
      b <= c || a >= d
        ? [[c, d]]
        : ([
            [c, a],
            [b, d],
          ].filter(([e, f]) => f! > e!) as [number, number][]),
    );
  let d = '';
  for (const [a, b] of spans) {
    if (kind === 'solid') d += v.area(X - width / 2, X + width / 2, a, b);
    else {
      // the long dashes of a hard shoulder have their real length, since drivers count them
      const period = kind[0] + kind[1];
      // Without movement each span begins its own pattern. With movement the pattern stays tied to
      // the road across openings: for dashes of period 6, from 1.5 and moved 4, the span at 29.5
      // starts at 27.5, which is five periods after -2.5. The long pattern starts 26.5 earlier, so
      // from 1.5 its first dash runs from -25 to 14 and shows just its end.
      const first =
        (pattern === 'long' ? a - 26.5 : a) -
        (v.moved === undefined ? 0 : (v.moved + a - from) % period);
      // Dashes stop at 62 metres, long ones at 90, even if the span goes on. Both ends are clipped
      // to the span, so a dash can't run into an opening.
      for (let z = first; z < Math.min(b, pattern === 'long' ? 90 : 62); z += period)
        d += v.area(X - width / 2, X + width / 2, Math.max(a, z), Math.min(z + kind[0], b));
    }
  }
  return d;
}

/**
 * Gives 28 points of a level circle, lift metres above the road. Depth is held at 2.5 or more, so
 * a ring that reaches the viewer is flattened there and not projected from behind.
 */
function circleOnGround(v: View, X: number, Z: number, r: number, lift = 0) {
  return Array.from({ length: 28 }, (_, i) => {
    const a = (i / 28) * Math.PI * 2;
    const z = Math.max(2.5, Z + r * Math.sin(a));
    return v.at(X + r * Math.cos(a), lift, z);
  });
}

function roundabout(v: View, at: number, tar: string): string {
  // The centre lies 17 metres past the entry and the widest ring has radius 17, so that ring just
  // touches the entry. With the entry at 22, the centre is at 39 and the ring ends at 56.
  const [X, Z] = [(v.left + v.right) / 2, at + 17];
  // A tarmac disc slightly smaller than the white one leaves a white rim 0.3 metres wide.
  const edge =
    poly(circleOnGround(v, X, Z, 16.6), '#fff') + poly(circleOnGround(v, X, Z, 16.3), tar);
  // Discs that shrink as they rise are stacked into a mound: radius 8.6 at height 0.2, down to 4.1
  // at 1.3, with a yellow one on top. They must be joined from the lowest up.
  const island =
    poly(circleOnGround(v, X, Z, 9), '#F7F3EE') +
    [0.2, 0.6, 1, 1.3]
      .map((lift, i) =>
        poly(circleOnGround(v, X, Z, 8.6 - i * 1.5, lift), i % 2 ? '#9CCB8C' : '#8CBF78'),
      )
      .join('') +
    poly(circleOnGround(v, X, Z, 2.4, 1.6), '#F5B82E');
  const bushes = [
    [-4, 3],
    [3, 2],
    [0.5, -1],
  ]
    .map(([dx, dz]) => tree(v, X + dx!, Z + dz!, 1.7, undefined, 2.6))
    .join('');
  const [x, y] = v.at(X, 0.3, Z - 8.5);
  const chevrons = place(
    line(
      [
        [0, 0],
        [0, -60],
      ],
      '#8B939C',
      8,
    ) + place(sign('B21-1').svg, -58, -150, 1.3),
    x,
    y,
    (v.k(Z - 8.5) / 100) * 1.2,
  );
  // The short strip of tarmac after the rim wipes out the white line where our road enters. It has
  // to follow the rim and come before the island.
  return (
    poly(circleOnGround(v, X, Z, 17), '#F7F3EE') +
    path(v.area(-60, v.left, Z - 4, Z + 4) + v.area(v.edge, 60, Z - 4, Z + 4), tar) +
    edge +
    v.ground(v.left, v.edge, at - 0.5, at + 1.2, tar) +
    island +
    bushes +
    chevrons
  );
}

/** The range of our road that others cross: lines stop there. */
export function crossed(scene: RoadScene): [number, number][] {
  const junction = scene.junction;
  // The same default of 22 stands in surface; the two must agree, or lines would break beside the
  // junction.
  const at = junction?.at ?? 22;
  const open: [number, number][] = [];
  // The opening covers the whole ring, 21.5 to 56 for an entry at 22. Roads that join on one side
  // only don't break the middle lines; surface opens just the edge line on that side.
  if (junction?.kind === 'roundabout') open.push([at - 0.5, at + 34]);
  else if (junction && !/right|left/.test(junction.kind)) open.push([at - 0.5, at + 7.5]);
  if (scene.zebra) open.push([scene.zebra - 0.6, scene.zebra + 3.6]);
  if (scene.railway) open.push([scene.railway.at - 0.5, scene.railway.at + 4]);
  return open;
}

function centreLine(v: View, scene: RoadScene, crossings: [number, number][]): string {
  if (!v.oncoming) return '';
  // Arrows painted on the centre line get 1.3 metres of clear road before and after.
  const arrows = onCentreLine(v, scene).map(([a, b]): [number, number] => [a - 1.3, b + 1.3]);
  const open = [...crossings, ...arrows];
  const X = v.centre;
  const default_ = indoors(scene) ? 'none' : 'dashed';
  const kind = scene.centre ?? default_;
  const thin = 0.13;
  switch (kind) {
    // Our side is the right one, so "ours" names the line at the larger X.
    case 'solid-ours':
      return along(v, X + 0.13, thin, 'solid', open) + along(v, X - 0.13, thin, 'dashed', open);
    case 'dashed-ours':
      return along(v, X + 0.13, thin, 'dashed', open) + along(v, X - 0.13, thin, 'solid', open);
    case 'double':
      return along(v, X + 0.14, thin, 'solid', open) + along(v, X - 0.14, thin, 'solid', open);
    case 'warning':
      // The warning dashes turn into a solid line at 24 metres.
      return along(v, X, 0.15, 'dissuasion', open, NEAR, 24) + along(v, X, 0.15, 'solid', open, 24);
    default:
      return along(v, X, 0.15, kind, open);
  }
}

function betweenLines(v: View, scene: RoadScene, open: [number, number][]): string {
  const kind = scene.between ?? 'dashed';
  let d = '';
  // Lane lines are counted from the right at 3.5 metres per lane: three lanes give lines at 3.5
  // and 7, one lane gives none. Lines between oncoming lanes are counted leftwards from the centre
  // and stay dashed whatever the scene asks for.
  for (let i = 1; i < v.lanes; i++) {
    const X = v.right - i * 3.5;
    d +=
      kind === 'warning'
        ? along(v, X, 0.15, 'dissuasion', open, NEAR, 24) + along(v, X, 0.15, 'solid', open, 24)
        : along(v, X, 0.14, kind, open);
  }
  for (let i = 1; i < v.oncoming; i++) d += along(v, v.centre - i * 3.5, 0.14, 'dashed', open);
  return d;
}

/** Water over the whole road, with its shore and its ripples. */
function flood(v: View): string {
  const y = v.at(0, 0, 5.5)[1];
  // Eight waves of 96 pixels make a shore 768 wide. The same outline is used twice, closed as
  // water and open as foam.
  const shore = `M0 ${n(y)}q48 12 96 0${'t96 0'.repeat(7)}`;
  // Since 7 and 22 share no factor, the 22 ripples get 22 different depths, from 6.5 to about 32.6
  // metres, packed closer near the viewer.
  const ripples = Array.from({ length: 22 }, (_, i) => {
    const z = 6.5 + ((i * 7) % 22) ** 1.6 / 5;
    const w = n(v.k(z) * 0.5);
    return `M${(i * 263) % 740} ${n(v.at(0, 0, z)[1])}q${n(v.k(z) * 0.25)} ${n(v.k(z) * 0.1)} ${w} 0t${w} 0`;
  });
  return (
    path(`${shore}V${n(v.horizon + 2)}H0z`, '#6FA3BD') +
    stroke(shore, '#E4F1F6', 4) +
    stroke(ripples.join(''), '#CFE6EE', 2)
  );
}

/** A temporary line that leaves the old one towards the left. */
function aside(v: View, X: number): string {
  // Half a cosine wave gives a smooth move: no shift up to 5 metres, 1.3 to the left at 16, and
  // 2.6 from 27 on.
  const shift = (z: number) =>
    -1.3 * (1 - Math.cos(Math.PI * Math.min(1, Math.max(0, (z - 5) / 22))));
  const steps = [1.5, 5, 7, 9, 11, 13.5, 16, 19, 23, 27, 40, 60];
  const side = (dx: number) =>
    steps.map((z) =>
      v
        .at(X - 0.35 + shift(z) + dx, 0, z)
        .map(n)
        .join(' '),
    );
  // One side runs away from us and the other comes back reversed, which closes the outline without
  // crossing itself.
  return `M${[...side(0), ...side(0.16).reverse()].join('L')}z`;
}

/** The paved road with all its lines. */
export function surface(v: View, scene: RoadScene): string {
  const place = scene.place ?? 'city';
  const kerbs = ['boulevard', 'city', 'village', 'suburb', 'industrial', 'tunnel'].includes(place);
  const wet = ['rain', 'heavy-rain', 'after-rain'].includes(scene.weather ?? '');
  // A ground named in the scene wins over the one that the weather would give.
  const ground = scene.ground ?? (scene.weather === 'snow' ? 'snow' : wet ? 'wet' : 'dry');
  const tar = TAR[ground];
  // Only the value true turns all paint yellow; 'both' keeps it white and adds the temporary lines
  // further down.
  const paint = scene.yellow === true ? '#FFC21A' : ground === 'snow' ? '#EDF2F5' : '#fff';
  const margin =
    kerbs || indoors(scene) ? 0 : place === 'motorway' || place === 'expressway' ? 0.8 : 0.45;
  const [L, R] = [v.left - margin, v.edge + margin];
  const open = crossed(scene);

  const junction = scene.junction;
  const at = junction?.at ?? 22;
  // A roundabout has no sides here because it draws its own. Kinds other than 'left' all open the
  // right side, including dirt roads and driveways.
  const sides =
    junction && junction.kind !== 'roundabout'
      ? {
          left: ['crossroads', 'T', 'left'].includes(junction.kind),
          right: junction.kind !== 'left',
        }
      : { left: false, right: false };
  const sideTar =
    junction?.kind === 'dirt-right'
      ? '#C9B08A'
      : junction?.kind === 'driveway-right'
        ? '#D8CFC4'
        : tar;
  const wide = junction?.kind === 'dirt-right' || junction?.kind === 'driveway-right' ? 3.2 : 7;

  let s = '';
  if (kerbs)
    s += path(v.area(R, R + 0.16, NEAR, v.far) + v.area(L - 0.16, L, NEAR, v.far), '#F7F3EE');
  // At a roundabout our tarmac stops 3 metres inside the ring and starts again at 30, so the ring
  // has to be drawn over both ends.
  s += v.ground(L, R, NEAR, junction?.kind === 'roundabout' ? at + 3 : v.far, tar);
  if (junction?.kind === 'roundabout')
    s += v.ground(L, R, at + 30, v.far, tar) + roundabout(v, at, tar);
  // A gravel road meets a paved one here, so the crossing road gets dry tarmac in one piece from
  // side to side. The right-hand branch below is skipped in that case, or it would cover it with
  // gravel.
  if (junction?.kind === 'T' && ground === 'gravel')
    s +=
      v.ground(-70, 70, at, at + 7, TAR.dry) +
      path(v.area(-70, 70, at + 3.4, at + 3.6) + v.area(-70, 70, at + 0.2, at + 0.35), paint);
  else if (sides.left)
    s +=
      path(v.area(-70, L + 0.05, at, at + wide), sideTar) +
      path(v.area(-70, L - 1, at + 3.4, at + 3.6), paint);
  if (sides.right && !(junction?.kind === 'T' && ground === 'gravel'))
    s +=
      path(v.area(R - 0.05, 70, at, at + wide), sideTar) +
      (wide > 4 ? path(v.area(R + 1, 70, at + 3.4, at + 3.6), paint) : '');
  // 'stop' gives one unbroken bar across half the side road; other values give three blocks of 0.7
  // metres with 0.6 between them.
  if (junction?.others) {
    // Who comes from the right drives in the far half of the side road, from the left in the near one.
    const blocks =
      junction.others === 'stop'
        ? [[0, 3.3]]
        : [
            [0, 0.7],
            [1.3, 2],
            [2.6, 3.3],
          ];
    const across = (x: number, z: number) =>
      blocks.map(([a, b]) => v.area(x, x + 0.7, z + a!, z + b!)).join('');
    s += path(
      (sides.right ? across(R + 0.2, at + 3.6) : '') +
        (sides.left ? across(L - 0.9, at + 0.1) : ''),
      paint,
    );
  }
  if (ground === 'snow')
    s += path(
      [-0.75, 0.75, v.centre - 1, v.centre - 2.5]
        .map((x) => v.area(x - 0.18, x + 0.18, NEAR, v.far))
        .join(''),
      '#AEBAC4',
    );
  // Remainders scatter the stones without chance, so the same scene gives the same picture.
  // Squaring the depth crowds them towards the near end at 3.4 metres. Even and odd stones are
  // drawn separately because each stroke has one colour.
  if (ground === 'gravel') {
    const stones = Array.from({ length: 240 }, (_, i) =>
      v.at(
        L + ((R - L) * ((i * 37) % 101)) / 101,
        0,
        3.4 + (((i * 61) % 97) / 97) ** 2 * (at - 3.4),
      ),
    );
    const some = (odd: number) =>
      stones
        .filter((_, i) => i % 2 === odd)
        .map(([x, y]) => `M${Math.round(x)} ${Math.round(y)}h1`)
        .join('');
    s += stroke(some(0), '#6F6657', 3.5) + stroke(some(1), '#E2DACB', 3);
  }
  if (ground === 'wet')
    s += path(
      [
        [-0.9, 6, 9],
        [1.1, 9, 14],
        [v.centre - 1.5, 12, 20],
      ]
        .map(([x, a, b]) => v.area(x! - 0.5, x! + 0.3, a!, b!))
        .join(''),
      '#7E93A8',
      'opacity=".5"',
    );

  // lines
  const rightSide = scene.rightLane;
  // The edge line opens a little wider than the side road: with the road at 22, from 21.7 to 29.3
  // for a full road and to 25.5 for a driveway.
  const sideOpen = sides.right ? [...open, [at - 0.3, at + wide + 0.3] as [number, number]] : open;
  const leftOpen = sides.left ? [...open, [at - 0.3, at + wide + 0.3] as [number, number]] : open;
  let d = centreLine(v, scene, open) + betweenLines(v, scene, open);
  let yellow = '';
  if (rightSide) {
    d += along(
      v,
      v.right,
      rightSide === 'bus' ? 0.25 : 0.15,
      rightSide === 'parking'
        ? 'edge'
        : rightSide === 'bus' || rightSide === 'cycle'
          ? 'dissuasion'
          : 'edge',
      sideOpen,
    );
    // Bay lines lie 5.2 metres apart and slide towards us with movement: after 6 metres the first
    // one is at 3.2 instead of 4.
    if (rightSide === 'parking')
      for (let z = 4 - ((v.moved ?? 0) % 5.2); z < 45; z += 5.2)
        d += v.area(v.right, v.edge, z, z + 0.12);
  }
  const edge =
    scene.edge ?? (kerbs || indoors(scene) ? 'none' : place === 'motorway' ? 'solid' : 'dashed');
  const X = rightSide ? v.edge : v.right;
  // Yellow edge lines are kept out of d because d is painted in a single colour. A solid edge
  // becomes the long dashes when there is a strip to the right of our lanes, but on the left it
  // stays unbroken.
  if (edge.startsWith('yellow'))
    yellow = along(v, v.edge + 0.14, 0.42, edge === 'yellow-solid' ? 'solid' : 'edge', sideOpen);
  else if (edge !== 'none')
    d +=
      along(
        v,
        X,
        0.16,
        edge === 'solid' && v.edge > v.right ? 'long' : edge === 'solid' ? 'solid' : 'edge',
        sideOpen,
      ) +
      along(
        v,
        v.left,
        0.16,
        place === 'motorway' || place === 'expressway'
          ? 'solid'
          : edge === 'solid'
            ? 'solid'
            : 'edge',
        leftOpen,
      );
  if (scene.leftCycleLane) d += along(v, v.left + SIDE_WIDTH.cycle, 0.13, 'dissuasion', leftOpen);
  if (scene.yellow === 'both') yellow += [v.right, v.right - 3.5].map((x) => aside(v, x)).join('');
  // All white paint is one path, so the snow's opacity applies to it evenly. Yellow goes on top at
  // full strength.
  s +=
    path(d, paint, ground === 'snow' ? 'opacity=".55"' : '') + (yellow && path(yellow, '#FFC21A'));
  return s + marks(v, scene, paint) + (ground === 'flood' ? flood(v) : '');
}
