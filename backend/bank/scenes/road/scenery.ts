/*
 * Builds the backdrop of a road picture as strings of SVG shapes. The place, weather, time and
 * slope of the scene choose the sky, the land and the buildings, and the view turns metres across,
 * up and ahead into pixels. Strings are painted in the order in which they are joined, so farther
 * shapes must come before nearer ones. The result has two parts, behind and beside, so that a
 * caller can put the road between them.
 */
import type { RoadScene } from '../scene.ts';
import { circle, n, path, poly, rect } from '../svg.ts';
import { fir, row, tree, type Gap } from './buildings.ts';
import { gaps, inGap } from './gaps.ts';
import { carpark, garage, tunnel, vault } from './indoors.ts';
import { country, fields, motorway, mountain } from './land.ts';
import { boulevard, city, village } from './towns.ts';
import { H, W, type View } from './view.ts';

const CLOUDS =
  'M250 52a14 14 0 0 1 4-27 20 20 0 0 1 38-4 16 16 0 0 1 12 31zM404 84a9 9 0 0 1 2-18 13 13 0 0 1 25-2 10 10 0 0 1 8 20z';

/**
 * Grey weather wins over a low sun: rain at dusk gives the grey sky with two extra clouds. Night
 * returns early with one plain colour and no clouds, whatever the weather.
 */
function sky(scene: RoadScene): string {
  const grey = ['rain', 'heavy-rain', 'fog', 'snow', 'clouds'].includes(scene.weather ?? '');
  const low = scene.time === 'dusk' || scene.time === 'low-sun';
  const colour = grey ? '#C3CDD6' : low ? '#FAD9B0' : '#CDEBF8';
  if (scene.time === 'night') return rect(0, 0, W, H, '#4A6296');
  return (
    rect(0, 0, W, H, colour) +
    path(CLOUDS, grey ? '#DCE3E8' : low ? '#FFEBD0' : '#fff') +
    (grey
      ? path(CLOUDS, '#B3BFC9', 'transform="translate(-190 -6) scale(1.1)"') +
        path(CLOUDS, '#DCE3E8', 'transform="translate(250 -14) scale(.9)"')
      : '')
  );
}

/**
 * h stretches the humps while their foot stays near y. It must not be negative, because the minus
 * signs written in the path also separate its numbers.
 */
const hills = (y: number, colour: string, h = 1) =>
  path(
    `M-10 ${n(y + 2)}c90-${26 * h} 170-${30 * h} 260-${10 * h} 70-${22 * h} 150-${26 * h} 230-${6 * h} 90-${26 * h} 190-${24 * h} 300 ${10 * h}v${n(12)}H-10z`,
    colour,
  );
/**
 * Summits and snow caps have fixed pixel heights; only the foot follows the horizon. The ridge
 * line ends at height 66, so the last drop of y - 60 lands at y + 6.
 */
const peaks = (y: number) =>
  path(
    `M-10 ${n(y + 4)}L70 46l44 34 66-62 84 78 60-40 96 66 74-74 60 50 70-58 80 66 84-40v${n(y - 60)}z`,
    '#AFC3CC',
  ) +
  path(
    'M180 18l-30 28 16 2 12-8 14 12 14-2zM484 48l-22 22 14 2 10-8 12 10 8-6zM614 40l-24 20 14 4 12-8 14 8 6-4z',
    '#fff',
  );

function hedge(v: View, X: number, list: Gap[], h: number, colour: string): string {
  // The list reads start, end, start, end: a gap from 20 to 28 with far at 90 gives the pieces 2
  // to 20 and 28 to 90. This needs gaps that run from near to far without overlap.
  const stops = [2, ...list.flatMap((gap) => [gap.from, gap.to]), v.far];
  let s = '';
  // Each new piece goes before the string so far, so nearer pieces are painted over farther ones.
  // Pieces of half a metre or less are dropped, as when a gap starts right at 2.
  for (let i = 0; i < stops.length; i += 2)
    if (stops[i + 1]! - stops[i]! > 0.5)
      s =
        v.front(Math.min(X, X * 1.2), Math.max(X, X * 1.2), stops[i]!, 0, h, colour) +
        v.wall(X, stops[i]!, stops[i + 1]!, 0, h, colour) +
        s;
  return s;
}

function suburb(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  const [out, outL] = [v.edge + 8, v.left - 8];
  const hedges =
    hedge(v, v.left - 2.4, open.left, 1.2, '#8CBF78') +
    hedge(v, v.edge + 2.4, open.right, 1.2, '#7DB668');
  // The added gaps make room for the trees: 14 and 30 fall in the left ones, 27 in a right one.
  // The hedges come last because they stand nearest the road.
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
  // The middle and half the length go to inGap, so a shed from 14 to 32 is tested as 23 and 9 and
  // is left out whole if it is in a gap. The sign of X makes the front grow away from the road: at
  // -10 it spans -30 to -10.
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

function forest(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  let s = path(
    `M0 ${n(v.horizon + 3)}V70c60-14 90 8 150-4s120 16 190 4 130-12 200 0 150-14 227 4v${n(v.horizon - 67)}z`,
    '#7FB287',
  );
  // Depths run from far to near so that near firs cover far ones. The remainder varies the height
  // without chance: 62 gives 9 metres, 48 gives 7.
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

/** The hill that the road runs into. */
function tunnelMouth(v: View): string {
  const hill = [
    [-60, 0],
    [-30, 7],
    [-14, 10],
    [-4, 15],
    [12, 17],
    [60, 22],
    [60, 0],
  ];
  // The lamps hang beyond the mouth, at multiples of its depth, and shrink with the scale there,
  // which makes the dark opening look deep.
  const lamps = [1.15, 1.4, 1.8].map((far) =>
    circle(...v.at(v.centre, 4.6, v.far * far), 0.22 * v.k(v.far * far), '#FFD98A'),
  );
  // The pale arch is the wider one and goes under the dark one, so just its rim stays visible.
  return (
    poly(
      hill.map(([x, y]) => v.at(x!, y!, v.far)),
      '#8E9A80',
    ) +
    path(vault(v, v.far, 0.9), '#D5D0C6') +
    path(vault(v, v.far), '#1B1D22') +
    lamps.join('')
  );
}

/** What lies behind the road, and what stands beside it and may hide it. */
export function scenery(v: View, scene: RoadScene): { behind: string; beside: string } {
  const place = scene.place ?? 'city';
  if (place === 'tunnel') return { behind: tunnel(v), beside: '' };
  if (place === 'garage') return garage(v);
  const urban = ['boulevard', 'city', 'village', 'suburb', 'industrial', 'carpark'].includes(place);
  const y = v.horizon;
  const snow = scene.weather === 'snow' || scene.ground === 'snow';
  // Snow wins over the kind of place. A suburb counts as urban for its hills but keeps green
  // ground.
  const soil = snow ? '#F3F6F8' : urban && place !== 'suburb' ? '#E9DFD3' : '#B4D69B';
  const back =
    place === 'mountain'
      ? peaks(y)
      : place === 'coast'
        ? rect(0, y - 14, W, 30, '#6FB7D6')
        : hills(y, snow ? '#DDE6EB' : '#A9D49A', urban ? 0.8 : 1.3) +
          (urban ? '' : hills(y + 3, snow ? '#E8EEF2' : '#9CCB8C', 0.7));
  const floor = rect(0, y, W, H - y, soil) + (place === 'country' ? fields(v, snow) : '');
  // Before a crest the land falls away on both sides, and there is only sky behind it.
  const land =
    scene.slope === 'crest' && !urban
      ? path(`M0 ${n(y + 60)}Q170 ${n(y)} 280 ${n(y)}h150q150 0 337 60V${H}H0z`, soil)
      : back + floor;
  // The entries are functions, so just the chosen place is drawn. The two early returns above
  // remove tunnel and garage from the type of place, which is why they have no entry here.
  const around = {
    city: () => city(v, scene),
    boulevard: () => boulevard(v, scene),
    village: () => village(v, scene),
    suburb: () => suburb(v, scene),
    industrial: () => sheds(v, scene),
    country: () => country(v, scene),
    coast: () => country(v, scene),
    forest: () => forest(v, scene),
    mountain: () => mountain(v, snow),
    motorway: () => motorway(v),
    expressway: () => motorway(v),
    carpark: () => carpark(v),
  }[place];
  // A T junction wins over a tunnel, since our road stops there.
  const end =
    scene.junction?.kind === 'T' ? barrierBeyond(v, urban) : scene.tunnelAt ? tunnelMouth(v) : '';
  return { behind: sky(scene) + land + end, beside: around() };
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
