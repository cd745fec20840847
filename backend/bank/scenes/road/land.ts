/*
 * Builds the landscape beside open roads: fields and trees in the country, rock and parapet in the
 * mountains, and the far carriageway and surroundings of a motorway. The variant of the view picks
 * one of several sets, so the same scene data can give different land. Distances go through
 * `passing` where things should follow the movement of the view, and pieces are joined from far to
 * near because later ones cover earlier ones.
 */
import type { RoadScene } from '../scene.ts';
import { circle, n, path, place, poly, rect, stroke } from '../svg.ts';
import { fir, tree } from './buildings.ts';
import { gaps, inGap } from './gaps.ts';
import type { View } from './view.ts';

const AUTUMN = ['#D9952E', '#EBB54A'];

/**
 * Each further turbine is 15% smaller and has its blades turned by another 37 degrees, so the
 * group does not look copied.
 */
const turbines = (v: View, xs: number[]) =>
  xs
    .map((x, i) =>
      place(
        stroke('M0 0v-52', '#F4F5F6', 2.5) +
          place(stroke('M0 0v-24M0 0l21 12M0 0l-21 12', '#fff', 2.5), 0, -52, 1, i * 37),
        x,
        v.horizon - 8,
        1 - i * 0.15,
      ),
    )
    .join('');
const farm = (v: View) =>
  place(
    rect(0, -14, 44, 16, '#F7F1E6') +
      path('M-3-14l7-10h36l7 10z', '#B9573A') +
      rect(17, -9, 9, 11, '#7A4526') +
      rect(50, -30, 11, 32, '#B9C0C7', 4) +
      circle(-14, -9, 11, '#6AA557'),
    110,
    v.horizon,
  );

/** What lies far behind the road, and the fields beside it: meadows, wheat, vines or ploughed land. */
export function fields(v: View, snow: boolean): string {
  // The far objects remain in snow, but the coloured fields below are dropped; variant 0 has
  // neither.
  const far = v.variant === 1 ? turbines(v, [215, 160, 270]) : v.variant === 2 ? farm(v) : '';
  if (snow || v.variant === 0) return far;
  const [soil, rows] = [[], ['#EBCF72', '#DDBA52'], ['#D8C29B', '#6F9F52'], ['#B08D68', '#977553']][
    v.variant
  ]!;
  // The gaps between rows grow outwards: 4.4, 6.5, 9.6 and so on to 49.2 from the road. All lie
  // outside the 3.5 where the soil begins, and the wider spacing keeps distant rows apart to the
  // eye.
  const lines = Array.from({ length: 9 }, (_, i) => 4.4 + i * i * 0.5 + i * 1.6);
  return (
    far +
    path(v.area(-200, v.left - 3.5, 2, v.far) + v.area(v.edge + 3.5, 200, 2, v.far), soil!) +
    path(
      lines
        .map(
          (x) =>
            v.area(v.left - x - 0.8, v.left - x, 4, v.far) +
            v.area(v.edge + x, v.edge + x + 0.8, 4, v.far),
        )
        .join(''),
      rows!,
    )
  );
}

export function country(v: View, scene: RoadScene): string {
  const open = gaps(scene);
  // metres from the edge of the road (below 0 on the left), distance, size
  const spots = [
    [
      [-13, 60, 3],
      [11, 55, 2.6],
      [-6, 40, 1.8],
      [7, 34, 1.7],
      [-10, 26, 2],
      [4.5, 19, 1.5],
      [-5, 15, 1.5],
    ],
    [
      [16, 48, 3],
      [-22, 60, 2.6],
    ],
    [
      [9, 50, 2],
      [12, 44, 2.4],
    ],
    [62, 48, 37, 28, 20, 13].map((z) => [-2.4, z, 1.9]),
  ][v.variant]!;
  // Distances are moved first, then sorted and tested, because movement can change which tree is
  // behind and which falls into an opening. A left tree that ends up at 26 is dropped when a
  // crossroads at 22 opens 20.2 to 30.8. The sign of `dx` chooses both the side of the opening and
  // the road edge to measure from.
  return spots
    .map(([dx, z, r]) => [dx!, v.passing([z!])[0]!, r!] as const)
    .sort((a, b) => b[1] - a[1])
    .filter(([dx, z]) => !inGap(dx > 0 ? open.right : open.left, z))
    .map(([dx, z, r]) => {
      const X = (dx > 0 ? v.edge : v.left) + dx;
      return v.variant === 3 ? tree(v, X, z, r, AUTUMN, 4.2) : tree(v, X, z, r);
    })
    .join('');
}

/** A crash barrier on its posts. */
export function barrier(v: View, X: number): string {
  // A still view has its posts closer together near us. A moving one needs even steps: eight posts
  // 5 apart make up the 40 given to `passing`.
  const spots =
    v.moved === undefined ? [34, 26, 20, 16, 12, 9, 6.5] : [40, 35, 30, 25, 20, 15, 10, 5];
  const posts = v
    .passing(spots, 40)
    .map((z) =>
      stroke(`M${v.at(X, 0, z).map(n).join(' ')}v${n(-0.75 * v.k(z))}`, '#98A1AA', 0.09 * v.k(z)),
    );
  // The rail comes after the posts and hides their tops, since they end at 0.75 and it reaches
  // 0.8.
  return posts.join('') + v.wall(X, 2, v.far, 0.45, 0.8, '#C9D0D6');
}

/** Rock on our side, the valley behind a parapet on the other. */
export function mountain(v: View, snow: boolean): string {
  const X = v.edge + 1.8;
  const rocks = [58, 46, 36, 28, 21, 15.5, 11, 7.5, 5]
    .filter((z) => z < v.far)
    .map((z, i) => {
      // Heights cycle through 6.5, 8.5 and 7.5. The index counts the rocks left after the filter,
      // so a shorter view also shifts heights and tones.
      const h = 6.5 + ((i * 5) % 3);
      // Outline of a rock face in metres from its foot, leaning away from the road and running 30
      // outwards to leave no sky beside it.
      const face = [
        [0, 0],
        [0.5, h * 0.3],
        [0.3, h * 0.45],
        [1.4, h * 0.75],
        [2.6, h],
        [30, h + 9],
        [30, 0],
      ];
      return (
        poly(
          face.map(([x, y]) => v.at(X + x!, y!, z)),
          ['#A59C93', '#B7AFA6', '#988F87'][i % 3]!,
        ) +
        poly(
          [
            [0.5, h * 0.3],
            [2, h * 0.36],
            [3.4, h * 0.2],
            [1.6, h * 0.24],
          ].map(([x, y]) => v.at(X + x!, y!, z)),
          snow ? '#fff' : '#86A874',
        )
      );
    });
  const firs = [
    [9, 52],
    [5, 38],
    [11, 30],
    [6, 21],
    [10, 16],
  ].map(([dx, z]) => fir(v, v.left - dx!, z!, 4.5, snow ? '#7FA08B' : undefined));
  const parapet = [40, 34, 29, 24.5, 20.5, 17, 14, 11, 8, 5].map((z) =>
    v.side(v.left - 0.8, z, z + 2.3, 0, 0.7),
  );
  // Firs go first, so the parapet on the same side covers them; the rocks stand on ground laid
  // just before, and the lit blocks lie over the low wall.
  return (
    firs.join('') +
    v.ground(X - 0.6, X + 30, 2, v.far, '#988F87') +
    rocks.join('') +
    v.wall(v.left - 0.8, 2, v.far, 0, 0.35, '#B3AA9C') +
    path(parapet.join(''), '#D9D1C3')
  );
}

/**
 * `left` is the pier beyond the other carriageway. The green banks come last and cover the ends of
 * the deck, rising to 7, just above its top edge at 6.9.
 */
function bridge(v: View, left: number, Z: number): string {
  const pier = (x: number) => v.front(x - 0.5, x + 0.5, Z, 0, 5.6, '#A9B2BC');
  return (
    pier(left) +
    pier(v.left - 1.2) +
    pier(v.edge + 2.4) +
    v.front(-90, 90, Z, 5.6, 6.9, '#C9D0D6') +
    v.front(-90, 90, Z, 7.5, 7.8, '#3B82C4') +
    [1, -1]
      .map((side) =>
        poly(
          [
            v.at(side > 0 ? v.edge + 3 : left - 1, 0, Z),
            v.at(side > 0 ? v.edge + 14 : left - 12, 7, Z),
            v.at(side * 95, 7, Z),
            v.at(side * 95, 0, Z),
          ],
          '#8CBF78',
        ),
      )
      .join('')
  );
}

export function motorway(v: View): string {
  // The dividing wall stands 1.1 left of our road. With our left edge at -5 it is at -6.1, the
  // other carriageway runs from -14.7 to -7.1 and its dashes are at -10.9.
  const [wall, wide] = [v.left - 1.1, 7.6];
  const middle = wall - 1 - wide / 2;
  const other =
    v.ground(wall - 1 - wide, wall - 1, 1.5, v.far, '#6B7280') +
    path(
      [70, 48, 34, 25, 18, 13].map((z) => v.area(middle - 0.08, middle + 0.08, z, z + 3)).join(''),
      '#fff',
    );
  // Each entry gives a tree on both sides; the left one is 10% farther away, so the pairs do not
  // mirror each other.
  const trees = [
    [16, 60, 3],
    [11, 38, 2.2],
    [9, 24, 2],
  ]
    .map(([dx, z, r]) => [dx!, v.passing([z!])[0]!, r!] as const)
    .sort((a, b) => b[1] - a[1])
    .map(([dx, z, r]) => tree(v, v.edge + dx, z, r) + tree(v, wall - wide - dx, z * 1.1, r))
    .join('');
  const screen = () =>
    v.wall(v.edge + 3, 2, v.far, 0, 3.6, '#C9A27A') +
    path(
      v
        .passing([52, 44, 36, 28, 20, 12, 4], 56)
        .map((z) => v.side(v.edge + 3, z, z + 4, 0, 3.6))
        .join(''),
      '#B98F66',
    ) +
    v.wall(v.edge + 3, 2, v.far, 2.7, 3.6, '#CFE6EE');
  // The choices are functions, so only the chosen one is drawn. The bridge is held within the
  // visible distance.
  const beside = [
    () => trees,
    () => turbines(v, [520, 580, 470]),
    () => bridge(v, wall - wide - 2, Math.min(v.far, v.passing([52])[0]!)),
    screen,
  ][v.variant]!();
  return (
    other +
    beside +
    v.wall(wall, 2, v.far, 0, 0.8, '#D5DADF') +
    v.wall(wall, 2, v.far, 0.7, 0.85, '#B9C0C7') +
    barrier(v, v.edge + 0.9)
  );
}
