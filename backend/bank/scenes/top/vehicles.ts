import { GLASS, OURS, PAINT } from '../colours.ts';
import type { TopVehicle } from '../scene.ts';
import type { Stage } from '../stage.ts';
import { circle, ellipse, path, place, rect } from '../svg.ts';

const SIZE: Record<NonNullable<TopVehicle['kind']>, [length: number, width: number]> = {
  car: [62, 29],
  van: [74, 32],
  ambulance: [76, 33],
  police: [63, 29],
  lorry: [116, 36],
  bus: [124, 35],
  tram: [150, 33],
  tractor: [56, 32],
  motorcycle: [38, 13],
  bicycle: [32, 10],
};
const COLOUR: Partial<Record<NonNullable<TopVehicle['kind']>, string>> = {
  ambulance: '#fff',
  police: '#fff',
  van: '#fff',
  lorry: PAINT.green,
  bus: PAINT.green,
  tram: PAINT.green,
  tractor: PAINT.green,
  motorcycle: PAINT.red,
  bicycle: PAINT.blue,
};

export const length = (it: TopVehicle) => SIZE[it.kind ?? 'car'][0];

/** Notes where a vehicle stands, for the marks of a correction. */
export function noteVehicle(
  stage: Stage,
  it: TopVehicle,
  x: number,
  y: number,
  turn: number,
): void {
  const [l, w] = SIZE[it.kind ?? 'car'];
  const upright = Math.abs(Math.sin((turn * Math.PI) / 180)) > 0.7;
  const spot = { x, y, rx: (upright ? w : l) / 2, ry: (upright ? l : w) / 2 };
  stage.count('vehicle', spot);
  if (it.us) stage.name('us', spot);
}

/** Seen from above; `turn` 0 drives to the right of the picture. */
export function fromAbove(it: TopVehicle, x: number, y: number, turn: number, scale = 1): string {
  const kind = it.kind ?? 'car';
  const [l, w] = SIZE[kind];
  const [a, b] = [l / 2, w / 2];
  const paint = it.us ? OURS : it.colour ? PAINT[it.colour] : (COLOUR[kind] ?? PAINT.blue);
  const side = (up: boolean) =>
    [a - 5, -a + 5]
      .map(
        (px) =>
          circle(px, up ? -b + 3 : b - 3, 9, '#FF9A1F', 'opacity=".45"') +
          circle(px, up ? -b + 3 : b - 3, 4.5, '#FFB020'),
      )
      .join('');
  const lamps =
    (it.indicator === 'left' || it.indicator === 'hazard' ? side(true) : '') +
    (it.indicator === 'right' || it.indicator === 'hazard' ? side(false) : '');
  let art: string;
  if (kind === 'motorcycle' || kind === 'bicycle') {
    art =
      rect(-a, -3, l, 6, '#23262D', 3) +
      rect(a - 12, -b - 2, 4, w + 4, '#3A3F48', 2) +
      ellipse(-2, 0, 8, b + 3, paint) +
      circle(0, 0, 6.5, kind === 'bicycle' ? '#E4572E' : '#23262D');
  } else if (kind === 'lorry' || kind === 'bus' || kind === 'tram') {
    art =
      rect(-a, -b, l, w, paint, kind === 'lorry' ? 3 : 8) +
      (kind === 'lorry'
        ? rect(-a, -b, l - 30, w, '#E7EBEE', 2) + rect(a - 13, -b + 4, 7, w - 8, GLASS, 2)
        : rect(a - 12, -b + 4, 7, w - 8, GLASS, 3) +
          rect(-a + 12, -b + 8, l - 40, w - 16, 'rgba(255,255,255,.28)', 4));
  } else if (kind === 'tractor') {
    art =
      rect(-a, -b - 2, 26, w + 4, '#23262D', 4) +
      rect(a - 18, -b + 4, 14, w - 8, '#23262D', 3) +
      rect(-a + 4, -b + 8, l - 6, w - 16, paint, 4) +
      rect(-a + 6, -b + 6, 22, w - 12, GLASS, 3);
  } else {
    art =
      rect(-a, -b, l, w, paint, 9) +
      path(`M${a - 24} ${-b + 4}q8 ${b - 4} 0 ${w - 8}l-10-3v${-w + 14}z`, GLASS) +
      rect(-a + 8, -b + 5, 7, w - 10, GLASS, 3) +
      rect(a - 4, -b + 4, 4, 6, '#FFF3C4', 2) +
      rect(a - 4, b - 10, 4, 6, '#FFF3C4', 2) +
      (kind === 'ambulance' || kind === 'police'
        ? rect(-8, -b + 3, 8, w - 6, '#2F6BFF', 3) + circle(-4, 0, 20, '#2F6BFF', 'opacity=".25"')
        : '');
  }
  return place(rect(-a + 2, -b + 3, l, w, 'rgba(0,0,0,.18)', 9) + art + lamps, x, y, scale, turn);
}
