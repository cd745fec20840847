import type { MirrorView, RoadScene } from '../scene.ts';
import { path, place, rect } from '../svg.ts';
import { endView } from '../vehicles/index.ts';
import { RIDERS } from '../vehicles/riders.ts';

const FRAME = '#23262D';

/** The road behind us as a mirror shows it, 150 × 50. */
function behind(view: MirrorView, scene: RoadScene, x: number, beside: number): string {
  const urban = !['country', 'forest', 'mountain', 'coast', 'motorway', 'expressway'].includes(
    scene.place ?? 'city',
  );
  const dark = scene.time === 'night' || scene.place === 'tunnel';
  const grey = ['rain', 'heavy-rain', 'fog', 'snow'].includes(scene.weather ?? '');
  const sky = dark
    ? '#1B2A4A'
    : scene.time === 'dusk' || scene.time === 'low-sun'
      ? '#FAD9B0'
      : grey
        ? '#C6D0D8'
        : '#CDEBF8';
  const snow = scene.weather === 'snow';
  const ground = dark ? '#26314A' : snow ? '#EEF3F7' : urban ? '#E9DFD3' : '#B4D69B';
  const walls = dark ? '#2E3B57' : urban ? '#F6CDB4' : '#8CBF78';
  const road =
    rect(0, 0, 150, 50, sky) +
    rect(0, 18, 150, 32, ground) +
    path(
      urban
        ? `M0 0l${x - 26} 18H0zM150 0L${x + 26} 18h${124 - x}z`
        : `M0 12q30-10 60 4T150 10v9H0z`,
      walls,
    ) +
    path(`M${x - 7} 18h14l52 32H${x - 52}z`, dark ? '#3A4152' : '#6B7280') +
    path(`M${x - 1} 20h2l3 9h-6zM${x - 4} 34h8l4 16h-14z`, '#fff', 'opacity=".8"');
  if (!view.vehicle) return road;
  const kind = view.vehicle;
  // a rider is seen from head to foot
  const rider = RIDERS.includes(kind);
  const size = { close: rider ? 0.235 : 0.3, middle: 0.14, far: 0.065 }[view.at ?? 'middle'];
  const foot = { close: rider ? 49 : 56, middle: 36, far: 25 }[view.at ?? 'middle'];
  // mirrors show the front turned round, so an indicator appears on its own side
  const indicator = view.indicator && (view.indicator === 'left' ? 'right' : 'left');
  const art = endView(
    {
      kind,
      beacon: view.beacon,
      colour: view.colour ?? (kind === 'car' ? 'green' : undefined),
      indicator,
      lights: dark ? 'on' : undefined,
    },
    false,
    dark,
  );
  const aside = (view.lane === 'beside' ? beside : 0) * (foot - 14) * 1.35;
  const tall = /lorry|bus|coach|tanker|engine|tram|load|bin|tow|plough/.test(kind) ? 0.72 : 1;
  return road + place(art, x + aside, foot, size * tall);
}

export const insideMirror = (view: MirrorView, scene: RoadScene) =>
  `<path d="M668 0v10" stroke="${FRAME}" stroke-width="10"/>` +
  rect(582, 8, 172, 60, FRAME, 18) +
  `<svg x="590" y="15" width="156" height="46" viewBox="0 2 150 44" preserveAspectRatio="none">${behind(view, scene, 75, -1)}</svg>` +
  rect(588, 13, 160, 50, 'none', 14, `stroke="${FRAME}" stroke-width="5"`);

export function outsideMirror(view: MirrorView, scene: RoadScene, left: boolean): string {
  const x = left ? 8 : 631;
  const inner = behind(
    { lane: 'beside', ...view },
    scene,
    left ? 62 : 88,
    view.lane === 'behind' ? 0 : left ? -0.1 : 0.1,
  );
  return (
    rect(x, 176, 128, 88, FRAME, 22) +
    rect(left ? x + 108 : x - 12, 236, 32, 22, FRAME, 6) +
    `<svg x="${x + 8}" y="184" width="112" height="72" viewBox="20 2 110 48" preserveAspectRatio="none">${inner}${path(left ? 'M130 0h-16l-5 50h21z' : 'M20 0h16l5 50H20z', '#B9C0C7')}</svg>` +
    rect(x + 5, 181, 118, 78, 'none', 19, `stroke="${FRAME}" stroke-width="6"`)
  );
}
