import type { RoadScene } from '../scene.ts';
import { ellipse, n, path, rect, stroke } from '../svg.ts';
import { awning, fir, row, tree, type Gap } from './buildings.ts';
import { H, W, type View } from './view.ts';

const CLOUDS =
  'M250 52a14 14 0 0 1 4-27 20 20 0 0 1 38-4 16 16 0 0 1 12 31zM404 84a9 9 0 0 1 2-18 13 13 0 0 1 25-2 10 10 0 0 1 8 20z';

function sky(scene: RoadScene): string {
  const grey = ['rain', 'heavy-rain', 'fog', 'snow', 'clouds'].includes(scene.weather ?? '');
  const low = scene.time === 'dusk' || scene.time === 'low-sun';
  const colour = grey ? '#C3CDD6' : low ? '#FAD9B0' : '#CDEBF8';
  return (
    rect(0, 0, W, H, colour) +
    path(CLOUDS, grey ? '#DCE3E8' : low ? '#FFEBD0' : '#fff') +
    (grey
      ? path(CLOUDS, '#B3BFC9', 'transform="translate(-190 -6) scale(1.1)"') +
        path(CLOUDS, '#DCE3E8', 'transform="translate(250 -14) scale(.9)"')
      : '')
  );
}

const hills = (y: number, colour: string, h = 1) =>
  path(
    `M-10 ${n(y + 2)}c90-${26 * h} 170-${30 * h} 260-${10 * h} 70-${22 * h} 150-${26 * h} 230-${6 * h} 90-${26 * h} 190-${24 * h} 300 ${10 * h}v${n(12)}H-10z`,
    colour,
  );
const peaks = (y: number) =>
  path(
    `M-10 ${n(y + 4)}L70 46l44 34 66-62 84 78 60-40 96 66 74-74 60 50 70-58 80 66 84-40v${n(y - 60)}z`,
    '#AFC3CC',
  ) +
  path(
    'M180 18l-30 28 16 2 12-8 14 12 14-2zM484 48l-22 22 14 2 10-8 12 10 8-6zM614 40l-24 20 14 4 12-8 14 8 6-4z',
    '#fff',
  );

/** Openings that side roads make in rows of houses and hedges. */
export function gaps(scene: RoadScene): { left: Gap[]; right: Gap[] } {
  const junction = scene.junction;
  if (!junction) return { left: [], right: [] };
  const at = junction.at ?? 22;
  const narrow = junction.kind === 'driveway-right' || junction.kind === 'dirt-right';
  const gap =
    junction.kind === 'roundabout'
      ? { from: at - 5, to: at + 42 }
      : { from: at - 1.8, to: at + (narrow ? 4.5 : 8.8) };
  return {
    left: ['left', 'crossroads', 'T', 'roundabout'].includes(junction.kind) ? [gap] : [],
    right: junction.kind === 'left' ? [] : [gap],
  };
}

const inGap = (list: Gap[], z: number, room = 1) =>
  list.some((gap) => z > gap.from - room && z < gap.to + room);

function hedge(v: View, X: number, list: Gap[], h: number, colour: string): string {
  const stops = [2, ...list.flatMap((gap) => [gap.from, gap.to]), v.far];
  let s = '';
  for (let i = 0; i < stops.length; i += 2)
    if (stops[i + 1]! - stops[i]! > 0.5)
      s =
        v.front(Math.min(X, X * 1.2), Math.max(X, X * 1.2), stops[i]!, 0, h, colour) +
        v.wall(X, stops[i]!, stops[i + 1]!, 0, h, colour) +
        s;
  return s;
}

function town(v: View, scene: RoadScene, low: boolean): string {
  const open = gaps(scene);
  const [out, outL] = [v.edge + (low ? 3.6 : 2.55), v.left - (low ? 3.6 : 2.6)];
  let s = row(v, outL, open.left, low) + row(v, out, open.right, low);
  if (!low && v.moved === undefined && !inGap(open.right, 10, 2))
    s += awning(v, out, 8.2, 11.6, '#E4572E');
  if (!low && v.moved === undefined && !inGap(open.left, 17, 3))
    s += awning(v, outL, 14.4, 19.6, '#2F7A8C');
  for (const z of v.passing([40, 26, 17, 10.5], 44))
    if (!inGap(open.left, z)) s += tree(v, v.left - 1.5, z, 1.25);
  for (const z of v.passing([36, 25], 44))
    if (!inGap(open.right, z)) s += tree(v, v.edge + 1.7, z, 1.2);
  return s;
}

function suburb(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  const [out, outL] = [v.edge + 8, v.left - 8];
  const hedges =
    hedge(v, v.left - 2.4, open.left, 1.2, '#8CBF78') +
    hedge(v, v.edge + 2.4, open.right, 1.2, '#7DB668');
  return (
    row(v, outL, [...open.left, { from: 12, to: 17 }, { from: 28, to: 33 }], true) +
    row(v, out, [...open.right, { from: 9, to: 15 }, { from: 24, to: 30 }], true) +
    tree(v, outL + 3, 30, 1.8) +
    tree(v, out - 3, 27, 1.8) +
    tree(v, outL + 3, 14, 1.6) +
    hedges
  );
}

function sheds(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  const shed = (X: number, z1: number, z2: number, colour: string) =>
    inGap(X > 0 ? open.right : open.left, (z1 + z2) / 2, (z2 - z1) / 2)
      ? ''
      : v.front(
          Math.min(X, X + Math.sign(X) * 20),
          Math.max(X, X + Math.sign(X) * 20),
          z1,
          0,
          6,
          colour,
        ) +
        v.wall(X, z1, z2, 0, 6, colour) +
        v.wall(X, z1, z2, 4.9, 5.6, '#fff') +
        v.wall(X, z1 + 2, z1 + 6, 0, 3.6, '#8794A0');
  const [R, L] = [v.edge + 7, v.left - 7];
  return (
    shed(L, 36, 60, '#C7D3DB') +
    shed(R, 40, 66, '#D9CDBE') +
    shed(L, 14, 32, '#B9C9D4') +
    shed(R, 18, 36, '#C7D3DB') +
    tree(v, v.left - 3, 22, 1.3) +
    tree(v, v.edge + 3, 30, 1.3)
  );
}

function country(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  let s = '';
  const spots: [number, number, number][] = [
    [-16, 60, 3],
    [14, 55, 2.6],
    [-9, 40, 1.8],
    [10, 34, 1.7],
    [-13, 26, 2],
    [7.5, 19, 1.5],
    [-8, 15, 1.5],
  ];
  const passing = spots
    .map(([dx, z, r]): [number, number, number] => [dx, v.passing([z])[0]!, r])
    .sort((a, b) => b[1] - a[1]);
  for (const [dx, z, r] of passing)
    if (!inGap(dx > 0 ? open.right : open.left, z))
      s += tree(v, dx > 0 ? v.edge + dx - 3 : v.left + dx + 3, z, r);
  return s;
}

function forest(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  let s = path(
    `M0 ${n(v.horizon + 3)}V70c60-14 90 8 150-4s120 16 190 4 130-12 200 0 150-14 227 4v${n(v.horizon - 67)}z`,
    '#7FB287',
  );
  for (const z of [62, 48, 38, 30, 24, 18.5, 14, 10.5]) {
    const tall = 7 + (z % 3);
    if (!inGap(open.left, z))
      s += fir(v, v.left - 5.5, z * 1.04, tall, '#5B9A68') + fir(v, v.left - 3.2, z, tall - 1);
    if (!inGap(open.right, z))
      s +=
        fir(v, v.edge + 5.8, z * 1.05, tall, '#5B9A68') +
        fir(v, v.edge + 3.4, z * 0.97, tall - 1.4);
  }
  return s;
}

function mountain(v: View): string {
  const rock =
    v.wall(v.edge + 2, 2, v.far, 0, 9, '#B7AFA6') +
    v.wall(v.edge + 2, 2, v.far, 0, 3.2, '#A59C93') +
    v.wall(v.edge + 2, 12, 15, 1, 6, '#C5BEB6') +
    v.wall(v.edge + 2, 22, 30, 3, 8, '#A59C93');
  return rock + v.wall(v.left - 0.9, 2, v.far, 0.45, 0.8, '#C9D0D6') + rails(v, v.left - 0.9);
}
const rails = (v: View, X: number) =>
  v
    .passing(
      v.moved === undefined ? [34, 26, 20, 16, 12, 9, 6.5] : [40, 35, 30, 25, 20, 15, 10, 5],
      40,
    )
    .map((z) => {
      const [x, y] = v.at(X, 0, z);
      return stroke(`M${n(x)} ${n(y)}v${n(-0.75 * v.k(z))}`, '#98A1AA', 0.09 * v.k(z));
    })
    .join('');

function motorway(v: View): string {
  const [bar, wide] = [v.left - 1.1, 7.6];
  const far =
    v.ground(bar - 1 - wide, bar - 1, 1.5, v.far, '#6B7280') +
    path(
      [70, 48, 34, 25, 18, 13]
        .map((z) => v.area(bar - 1 - wide / 2 - 0.08, bar - 1 - wide / 2 + 0.08, z, z + 3))
        .join(''),
      '#fff',
    );
  let s = far;
  for (const [dx, z, r] of [
    [16, 60, 3],
    [11, 38, 2.2],
    [9, 24, 2],
  ]
    .map(([a, b, c]) => [a!, v.passing([b!])[0]!, c!] as const)
    .sort((a, b) => b[1] - a[1]))
    s += tree(v, v.edge + dx, z, r) + tree(v, bar - wide - dx, z * 1.1, r);
  return (
    s +
    v.wall(bar, 2, v.far, 0, 0.8, '#D5DADF') +
    v.wall(bar, 2, v.far, 0.7, 0.85, '#B9C0C7') +
    v.wall(v.edge + 0.9, 2, v.far, 0.45, 0.8, '#C9D0D6') +
    rails(v, v.edge + 0.9)
  );
}

function tunnel(v: View): string {
  const [L, R, top] = [v.left - 1.2, v.edge + 1.2, 5.2];
  const band = (y1: number, y2: number, fill: string) =>
    v.wall(L, 1.2, v.far, y1, y2, fill) + v.wall(R, 1.2, v.far, y1, y2, fill);
  const roof = [v.at(L, top, 1.2), v.at(R, top, 1.2), v.at(R, top, v.far), v.at(L, top, v.far)];
  const lamps = [60, 40, 28, 20, 15, 11, 8]
    .map((z) =>
      [L * 0.5, R * 0.5]
        .map((x) => {
          const [a, b] = v.at(x, top - 0.1, z);
          return ellipse(a, b, 0.55 * v.k(z), 0.08 * v.k(z) + 0.6, '#FFE9A8');
        })
        .join(''),
    )
    .join('');
  const [x, y] = v.at((L + R) / 2, top / 2, v.far);
  return (
    rect(0, 0, W, H, '#4A515C') +
    path(`M${roof.map(([a, b]) => `${n(a)} ${n(b)}`).join('L')}z`, '#565E6A') +
    ellipse(x, y + 2, 16, 12, '#E8F4FA') +
    v.ground(L, R, 1.2, v.far, '#7C8693') +
    band(0, top, '#8B95A1') +
    band(0, 1.2, '#A9B2BC') +
    lamps
  );
}

function carpark(v: View): string {
  const bays = (X: number, out: number) =>
    path(
      [30, 27.4, 24.8, 22.2, 19.6, 17, 14.4, 11.8, 9.2, 6.6]
        .map((z) => v.area(Math.min(X, out), Math.max(X, out), z, z + 0.12))
        .join(''),
      '#fff',
    );
  return (
    v.ground(v.left - 12, v.edge + 12, 1.5, 34, '#7A828F') +
    v.front(-40, 40, 40, 0, 7, '#D9CDBE') +
    v.front(-40, 40, 40, 5, 6.2, '#E4572E') +
    v.front(-6, 6, 40, 0, 3.4, '#DDF0F7') +
    bays(v.edge, v.edge + 5) +
    bays(v.left - 5, v.left) +
    tree(v, v.left - 8, 30, 1.5) +
    tree(v, v.edge + 8, 30, 1.5)
  );
}

/** What lies behind the road, and what stands beside it and may hide it. */
export function scenery(v: View, scene: RoadScene): { behind: string; beside: string } {
  const place = scene.place ?? 'city';
  if (place === 'tunnel') return { behind: tunnel(v), beside: '' };
  const urban = ['city', 'village', 'suburb', 'industrial', 'carpark'].includes(place);
  const y = v.horizon;
  const snow = scene.weather === 'snow' || scene.ground === 'snow';
  const soil = snow ? '#F3F6F8' : urban && place !== 'suburb' ? '#E9DFD3' : '#B4D69B';
  const back =
    place === 'mountain'
      ? peaks(y)
      : place === 'coast'
        ? rect(0, y - 14, W, 30, '#6FB7D6')
        : hills(y, snow ? '#DDE6EB' : '#A9D49A', urban ? 0.8 : 1.3) +
          (urban ? '' : hills(y + 3, snow ? '#E8EEF2' : '#9CCB8C', 0.7));
  const floor = rect(0, y, W, H - y, soil);
  const around = {
    city: () => town(v, scene, false),
    village: () => town(v, scene, true),
    suburb: () => suburb(v, scene),
    industrial: () => sheds(v, scene),
    country: () => country(v, scene),
    coast: () => country(v, scene),
    forest: () => forest(v, scene),
    mountain: () => mountain(v),
    motorway: () => motorway(v),
    expressway: () => motorway(v),
    carpark: () => carpark(v),
  }[place];
  const end = scene.junction?.kind === 'T' ? barrierBeyond(v, urban) : '';
  return { behind: sky(scene) + back + floor + end, beside: around() };
}

/** What faces us where our road ends. */
const barrierBeyond = (v: View, urban: boolean) =>
  urban
    ? v.front(-60, 60, v.far + 2, 0, 6.6, '#FBE3C6') +
      v.front(-60, 60, v.far + 2, 6.2, 6.6, '#D98B63') +
      [-17, -12.5, -8, -3.5, 1, 5.5, 10, 14.5]
        .map(
          (x) =>
            v.front(x, x + 1.4, v.far + 2, 3.4, 5, '#DDF0F7') +
            v.front(x, x + 1.4, v.far + 2, 0.9, 2.3, '#DDF0F7'),
        )
        .join('')
    : v.front(-80, 80, v.far + 2, 0, 1.6, '#7DB668');
