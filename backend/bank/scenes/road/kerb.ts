/*
 * Draws the street as seen by someone about to cross it: house fronts at 16, then pavement,
 * roadway and paint, then two trees. Here x runs along the street and the distance runs across it.
 */
import type { RoadScene } from '../scene.ts';
import { path } from '../svg.ts';
import { tree } from './buildings.ts';
import type { View } from './view.ts';

/**
 * Distances of the two kerbs.
 */
const [NEAR, FAR] = [4.6, 11.6];

/** We stand at the kerb and look across the road; traffic from the left passes first. */
export function acrossTheRoad(v: View, scene: RoadScene): string {
  const fronts = ['#F6CDB4', '#FFF4E2', '#E7EDE4', '#FBE3C6', '#F3D39B'].map((wall, i) => {
    const x = -17 + i * 7;
    const shop = ['#2C6E8F', '#B5542C', '#3D6F62', '#7A2F3A'][(i + v.variant) % 4]!;
    return (
      v.front(x, x + 7, 16, 0, 8, wall) +
      v.front(x + 0.6, x + 6.4, 16, 0, 3, shop) +
      v.front(x + 1, x + 4.4, 16, 0.6, 2.4, v.pane) +
      v.front(x + 4.9, x + 6, 16, 0, 2.4, v.pane) +
      [1, 3, 5].map((dx) => v.front(x + dx, x + dx + 1, 16, 3.9, 5.6, v.pane)).join('')
    );
  });
  // Seven bars of 0.5, one per metre, from 4.9 to 11.4, so they stay between the kerbs.
  const stripes = [0, 1, 2, 3, 4, 5, 6].map((i) =>
    v.area(-1.5, 1.5, NEAR + 0.3 + i, NEAR + 0.8 + i),
  );
  // The dash from -1.5 to 0.5 would lie under the zebra and is left out there.
  const dashes = [-14, -10, -6, 3, 7, 11, ...(scene.zebra ? [] : [-1.5])].map((x) =>
    v.area(x, x + 2, 8, 8.2),
  );
  return (
    fronts.join('') +
    v.ground(-30, 30, NEAR - 0.2, FAR + 0.4, '#F7F3EE') +
    v.ground(-30, 30, NEAR, FAR, '#6B7280') +
    path([...dashes, ...(scene.zebra ? stripes : [])].join(''), '#fff') +
    (scene.zebra ? v.ground(-1.5, 1.5, 3.6, 4.2, '#CFC5B8') : '') +
    tree(v, -9, 13.5, 1.3) +
    tree(v, 10, 13.5, 1.3)
  );
}
