// Marks that lie on the road, under vehicles and people.
import type { Mark, Way } from '../marks.ts';
import type { View } from '../road/view.ts';
import type { RoadScene } from '../scene.ts';
import { path, poly, type Pt } from '../svg.ts';
import { TONES } from './labels.ts';

export const [REACTION, BRAKING] = ['#FFA51F', '#E5232F'];
const NEAR = 2.5;

/** A smooth line through four handles, in metres to the right and ahead. */
const curve = (a: Pt, b: Pt, c: Pt, d: Pt): Pt[] =>
  Array.from({ length: 13 }, (_, i) => {
    const [t, u] = [i / 12, 1 - i / 12];
    const mix = (k: 0 | 1) =>
      u ** 3 * a[k] + 3 * u * u * t * b[k] + 3 * u * t * t * c[k] + t ** 3 * d[k];
    return [mix(0), mix(1)];
  });

/** Our way over the ground. */
export function track(way: Way, scene: RoadScene): Pt[] {
  const at = scene.junction?.at ?? 12;
  const turn = (x: number, z: number) => curve([0, NEAR], [0, z], [0, z], [x, z]);
  const move = (x: number) => curve([0, NEAR], [0, 6], [x, 7], [x, 15]);
  switch (way) {
    case 'straight':
      return curve([0, NEAR], [0, 5], [0, 8], [0, 14]);
    case 'left':
      return turn(-8.5, at + 5);
    case 'right':
      return turn(6, at + 1.8);
    case 'move-left':
    case 'overtake':
      return move(way === 'overtake' ? -3.3 : -3.5);
    case 'move-right':
      return move(3.3);
    case 'u-turn':
      return curve([0, NEAR], [0, 13], [-3.5, 13], [-3.3, 5.5]);
  }
}

/** An arrow that follows the ground and grows thinner far away, but stays wide enough to be seen. */
function ribbon(v: View, way: Pt[], colour: string): string {
  const all = way.map(([x, z]) => ({
    at: v.at(x, 0, z),
    half: Math.min(17, Math.max(5, v.k(z) * 0.17)),
  }));
  const tip = all.at(-1)!.at;
  const shaft = all.filter(({ at }) => Math.hypot(at[0] - tip[0], at[1] - tip[1]) > 20);
  const side = (i: number, times: number): Pt => {
    const { at, half } = shaft[i]!;
    const [from, to] = [
      i === shaft.length - 1 ? at : (shaft[i - 1]?.at ?? at),
      shaft[i + 1]?.at ?? tip,
    ];
    const scale = (half * times) / Math.hypot(to[0] - from[0], to[1] - from[1]);
    return [at[0] - (to[1] - from[1]) * scale, at[1] + (to[0] - from[0]) * scale];
  };
  const edge = (sign: number) => [
    ...shaft.map((_, i) => side(i, sign)),
    side(shaft.length - 1, sign * 2.5),
  ];
  return poly(
    [...edge(1), tip, ...edge(-1).reverse()],
    colour,
    'stroke="#fff" stroke-width="2" stroke-linejoin="round" opacity=".92"',
  );
}

export function onGround(mark: Mark, v: View, scene: RoadScene): string {
  const band = (x: number, half: number, from: number, to: number, colour: string, opacity = 0.6) =>
    path(
      v.area(x - half, x + half, from, to),
      colour,
      `fill-opacity="${opacity}" stroke="#fff" stroke-width="2"`,
    );
  switch (mark.mark) {
    case 'way':
      return ribbon(v, track(mark.way, scene), TONES[mark.tone]);
    case 'halt':
      return band(v.laneX(scene.lane ?? 1), 1.7, mark.at * 0.88, mark.at, TONES.bad, 1);
    case 'area':
      return band(
        v.laneX(mark.lane),
        typeof mark.lane === 'number' ? 1.65 : mark.lane.endsWith('kerb') ? 0.7 : 1,
        mark.from,
        mark.to,
        TONES[mark.tone],
        0.5,
      );
    case 'stopping':
      return (
        band(0, 1, NEAR, mark.reaction, REACTION, 0.75) +
        band(0, 1, mark.reaction, mark.reaction + mark.braking, BRAKING, 0.9)
      );
    default:
      return '';
  }
}
