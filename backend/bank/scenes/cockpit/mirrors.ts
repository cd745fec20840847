import type { MirrorView, RoadScene } from '../scene.ts';
import { spotOf, type Spot } from '../stage.ts';
import { n, path, place, rect } from '../svg.ts';
import { endView } from '../vehicles/index.ts';
import { RIDERS } from '../vehicles/riders.ts';
import type { View } from '../road/view.ts';

const FRAME = '#23262D';
const OPEN = ['country', 'forest', 'mountain', 'coast', 'motorway', 'expressway'];

function colours(scene: RoadScene) {
  if (scene.time === 'night' || scene.place === 'tunnel' || scene.place === 'garage')
    return { dark: true, sky: '#1B2A4A', ground: '#26314A', walls: '#2E3B57', tar: '#3A4152' };
  const open = OPEN.includes(scene.place ?? 'city');
  const grey = ['rain', 'heavy-rain', 'fog', 'snow'].includes(scene.weather ?? '');
  const veiled = scene.weather === 'fog' || scene.weather === 'snow';
  const low = scene.time === 'dusk' || scene.time === 'low-sun';
  return {
    dark: false,
    sky: low ? '#FAD9B0' : grey ? '#C6D0D8' : '#CDEBF8',
    ground: veiled ? '#E6EBEF' : open ? '#B4D69B' : '#E9DFD3',
    walls: veiled ? '#D9DEE3' : open ? '#8CBF78' : '#F6CDB4',
    tar: '#6B7280',
  };
}

/**
 * The road behind us in a glass of this size; it vanishes at `cx`. A mirror keeps left and right:
 * our lane runs straight back, and its lines lie on the sides on which they lie ahead.
 */
function behind(
  view: MirrorView,
  scene: RoadScene,
  v: View,
  w: number,
  h: number,
  cx: number,
  side: number,
): string {
  const c = colours(scene);
  const top = h * 0.4;
  // Pixels a metre at the lower edge of the glass; `near` runs from 0 at the horizon to 1 there.
  const metre = h * 0.46;
  const at = (X: number, near: number) => [cx + X * metre * near, top + (h - top) * near] as const;
  const strip = (x1: number, x2: number, a = 0.03, b = 1) =>
    `M${[at(x1, a), at(x2, a), at(x2, b), at(x1, b)].map((p) => p.map(n).join(' ')).join('L')}z`;
  const lines = Array.from(
    { length: v.lanes + v.oncoming - 1 },
    (_, i) => v.right - 3.5 * (i + 1),
  ).map((X) => {
    const kind = (Math.abs(X - v.centre) < 0.1 ? scene.centre : scene.between) ?? 'dashed';
    if (kind === 'none' || scene.place === 'carpark') return '';
    const spans = /solid|double/.test(kind)
      ? [[0.05, 1]]
      : [
          [0.12, 0.18],
          [0.28, 0.42],
          [0.6, 0.9],
        ];
    return spans.map(([a, b]) => strip(X - 0.09, X + 0.09, a, b)).join('');
  });
  const skyline = OPEN.includes(scene.place ?? 'city')
    ? `M0 ${n(top * 0.7)}q${n(w * 0.2)} ${n(-top * 0.5)} ${n(w * 0.4)} ${n(top * 0.1)}T${w} ${n(top * 0.6)}V${n(top)}H0z`
    : `M0 0H${n(cx - 70)}L${n(cx - 9)} ${n(top * 0.8)}V${n(top)}L0 ${n(top * 1.3)}zM${w} 0H${n(cx + 50)}L${n(cx + 8)} ${n(top * 0.8)}V${n(top)}L${w} ${n(top * 1.4)}z`;
  const road =
    rect(0, 0, w, h, c.sky) +
    rect(0, top, w, h, c.ground) +
    path(skyline, c.walls) +
    path(strip(v.left, v.edge), c.tar) +
    path(lines.join('') + (scene.rightLane ? strip(v.right - 0.6, v.right - 0.48) : ''), '#fff');
  const kind = view.vehicle;
  if (!kind) return road;
  const rider = RIDERS.includes(kind);
  const near = {
    close: side && !rider ? 0.76 : 0.95,
    middle: side && !rider ? 0.52 : 0.62,
    far: 0.32,
  }[view.at ?? 'middle'];
  // From the leftmost of several lanes, and from the oncoming side, the lane beside us lies to the right.
  const { lane = 1 } = scene;
  const next = side || (lane < 0 || (v.lanes > 1 && lane === v.lanes) ? 1 : -1);
  const X =
    (view.lane ?? (side ? 'beside' : 'behind')) === 'behind'
      ? 0
      : next * (rider ? 1.75 : side ? 2.3 : 3);
  // Mirrors show the front turned round, so an indicator appears on its own side.
  const indicator = view.indicator && (view.indicator === 'left' ? 'right' : 'left');
  const colour = view.colour ?? (kind === 'car' ? 'green' : undefined);
  const lights = view.lights ?? (c.dark ? 'on' : undefined);
  const art = endView({ kind, beacon: view.beacon, colour, indicator, lights }, false, c.dark);
  const tall = /lorry|bus|coach|tanker|engine|tram|load|bin|tow|plough/.test(kind)
    ? 0.62
    : /van|ambulance/.test(kind)
      ? 0.78
      : 1;
  return road + place(art, ...at(X, near), (metre / 100) * near * tall * 1.12);
}

function glass(box: Spot, inner: string): string {
  const [x, y, w, h] = [box.x - box.rx, box.y - box.ry, box.rx * 2, box.ry * 2];
  return (
    `<svg x="${x + 5}" y="${y + 5}" width="${w - 10}" height="${h - 10}" viewBox="0 0 ${w - 10} ${h - 10}">${inner}</svg>` +
    rect(x + 4, y + 4, w - 8, h - 8, 'none', 14, `stroke="${FRAME}" stroke-width="9"`)
  );
}

export function insideMirror(view: MirrorView, scene: RoadScene, v: View, box: Spot): string {
  const [w, h] = [box.rx * 2 - 10, box.ry * 2 - 10];
  return rect(box.x - 5, 0, 10, 12, FRAME) + glass(box, behind(view, scene, v, w, h, w * 0.54, 0));
}

export const outsideSpot = (left: boolean): Spot => spotOf(left ? 6 : 593, 168, 168, 110);

/** Beside a car the glass shows a slice of our own flank; on two wheels it stands on a stalk. */
export function outsideMirror(view: MirrorView, scene: RoadScene, v: View, left: boolean): string {
  const box = outsideSpot(left);
  const [w, h] = [box.rx * 2 - 10, box.ry * 2 - 10];
  const car = (scene.from ?? 'car') === 'car';
  const flank = path(left ? `M${w} 0h-14q-14 50-6 ${h}h20z` : `M0 0h14q14 50 6 ${h}H0z`, '#F4661B');
  const road = behind(view, scene, v, w, h, w * (left ? 0.76 : 0.24), left ? -1 : 1);
  const arm = path(left ? 'M120 274l70 50h26l-70-50z' : 'M647 274l-70 50h-26l70-50z', FRAME);
  return arm + glass(box, road + (car ? flank : ''));
}
