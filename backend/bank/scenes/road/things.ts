/*
 * Draws the objects that stand or lie on or near the road, and a passing train. An obstacle first
 * gets a place across the road, then goes through the drawers in turn: flat shapes, large shapes,
 * and last a table of upright pictures. A drawer returns undefined for a kind it doesn't know,
 * which passes the kind on. Pictures are drawn at 100 units to the metre, hence the division of
 * the scale by 100. Groups are listed from far to near so that near items cover far ones.
 */
import { RED } from '../colours.ts';
import type { Lane, Obstacle } from '../scene.ts';
import { sign } from '../signs/index.ts';
import { ellipse, line, path, place, rect } from '../svg.ts';
import { text } from '../text.ts';
import { endView } from '../vehicles/index.ts';
import { fir, tree } from './buildings.ts';
import { CONE, UPRIGHT } from './upright.ts';
import type { View } from './view.ts';

type Kind = Obstacle['kind'];
const GREY = '#8B939C';

/** Things that lie flat on the road. */
function flat(v: View, kind: Kind, X: number, Z: number): string | undefined {
  // The width comes from the scale at the middle of the spot, the height from the screen distance
  // between its near and far ends. That way the ellipse lies flat in perspective at any depth.
  const spot = (r: number, deep: number, fill: string, more = '') => {
    const [x, y] = v.at(X, 0, Z + deep / 2);
    return ellipse(
      x,
      y,
      r * v.k(Z + deep / 2),
      (v.at(X, 0, Z)[1] - v.at(X, 0, Z + deep)[1]) / 2,
      fill,
      more,
    );
  };
  // Fixed remainders spread the dots up to 1.5 metres to each side and about 7 metres ahead, the
  // same way each time. They share one size, at least 0.8 pixels, so distant ones don't vanish.
  const dots = (colours: string[], count: number) =>
    Array.from({ length: count }, (_, i) => {
      const [x, y] = v.at(X + (((i * 37) % 100) / 100 - 0.5) * 3, 0, Z + ((i * 61) % 100) / 14);
      const r = Math.max(0.8, (kind === 'gravel' ? 0.06 : 0.11) * v.k(Z + 2));
      return ellipse(x, y, r, r * 0.6, colours[i % colours.length]!);
    }).join('');
  switch (kind) {
    case 'pothole':
      return spot(0.65, 1.3, '#4A505C') + spot(0.45, 0.8, '#363B45');
    case 'puddle':
      return spot(1.4, 4, '#8FB3CC') + spot(0.8, 1.8, '#C3DCEB', 'opacity=".7"');
    case 'ice':
      return spot(1.7, 6, '#DDF0F9', 'opacity=".85"') + spot(0.9, 2.4, '#fff', 'opacity=".8"');
    case 'oil':
      return (
        spot(1.1, 3, '#2A2D34') +
        spot(0.6, 1.4, '#7B6B9E', 'opacity=".7"') +
        spot(0.3, 0.7, '#4FB3BF', 'opacity=".7"')
      );
    case 'leaves':
      return dots(['#C97B2E', '#E0A01E', '#A85A26'], 60);
    case 'gravel':
      return dots(['#C9BFB0', '#A59C93', '#8D8479'], 80);
    case 'speed-cushion': {
      // The low front face is added last because it is the part nearest to us. A second cushion
      // lies in the oncoming lane if there is one.
      const at = (x: number) =>
        path(v.area(x - 0.85, x + 0.85, Z, Z + 2.2), '#B5483A') +
        path(v.area(x - 0.5, x + 0.5, Z + 0.3, Z + 1.1), '#fff') +
        v.front(x - 0.85, x + 0.85, Z, 0, 0.07, '#8F382D');
      return at(X) + (v.oncoming ? at(v.laneX(-1)) : '');
    }
    // Undefined, not an empty string, is what makes thing try the next drawer.
    default:
      return undefined;
  }
}

/** Long or wide things with a shape of their own. */
function large(
  v: View,
  kind: Kind,
  X: number,
  Z: number,
  lane: Lane | undefined,
): string | undefined {
  const cone = (x: number, z: number) => place(CONE, ...v.at(x, 0, z), (v.k(z) / 100) * 1.25);
  switch (kind) {
    // The closing row slants: the nearest cone stands 0.3 metres inside the right line, and the
    // sixth is 3.1 metres further left and 10 metres further on.
    case 'cones':
      // they close our lane, or stand along the lane that was named
      return lane === undefined
        ? [5, 4, 3, 2, 1, 0].map((i) => cone(v.right - 0.3 - i * 0.62, Z + i * 2)).join('')
        : [22, 17, 12.5, 8.5, 5, 2, 0].map((dz) => cone(X, Z + dz)).join('');
    // There is one colour for each of the six distances, so the two lists must keep the same
    // length. Car sizes alternate.
    case 'parked-row':
      return [26, 20.5, 15, 9.8, 5, 0]
        .map((dz, i) => {
          const [x, y] = v.at(X, 0, Z + dz);
          return place(
            endView(
              {
                kind: i % 2 ? 'car' : 'small-car',
                colour: (['grey', 'red', 'white', 'blue', 'green', 'black'] as const)[i]!,
              },
              X > 0,
            ),
            x,
            y,
            v.k(Z + dz) / 100,
          );
        })
        .join('');
    // The single fir behind the row is added only when no lane is named, because it stands beyond
    // the right edge.
    case 'trees':
      return (
        [30, 22, 15, 9, 4, 0].map((dz) => tree(v, X, Z + dz, 1.6, undefined, 3.2)).join('') +
        (lane === undefined ? fir(v, v.edge + 5, Z + 6) : '')
      );
    case 'island': {
      const x = v.centre;
      return (
        path(v.area(x - 0.8, x + 0.8, Z, Z + 7), '#E9DFD3') +
        v.front(x - 0.8, x + 0.8, Z, 0, 0.14, '#F7F3EE') +
        place(
          line(
            [
              [0, 0],
              [0, -80],
            ],
            GREY,
            8,
          ) + place(sign('B21a1').svg, -45, -165),
          ...v.at(x, 0.1, Z + 0.4),
          v.k(Z) / 100,
        )
      );
    }
    // The roof and its pillars span the whole road plus 6 metres on each side. The barrier closes
    // just our lane: its 300 units make an arm 3 metres long, 1 metre above the road.
    case 'toll': {
      const [L, R] = [v.left - 6, v.edge + 6];
      const y = v.at(0, 5, Z)[1];
      return (
        v.front(L, R, Z, 4.6, 6, '#E4E8EC') +
        v.front(L, R, Z, 4.6, 4.8, '#0A55B5') +
        text('PÉAGE', v.at((L + R) / 2, 5, Z)[0], y + 2, 0.75 * v.k(Z), '#0A55B5') +
        [L, v.left - 0.6, v.centre, v.right + 0.4, R]
          .map(
            (x) =>
              v.front(x - 0.5, x + 0.5, Z, 0, 4.6, '#B9C0C7') +
              v.front(x - 0.35, x + 0.35, Z, 1, 2.4, '#DDF0F7'),
          )
          .join('') +
        place(
          line(
            [
              [0, -100],
              [300, -100],
            ],
            RED,
            9,
          ) +
            line(
              [
                [60, -100],
                [120, -100],
              ],
              '#fff',
              9,
            ) +
            line(
              [
                [180, -100],
                [240, -100],
              ],
              '#fff',
              9,
            ),
          ...v.at(v.laneX(1) - 1.7, 0, Z),
          v.k(Z) / 100,
        )
      );
    }
    case 'narrowing': {
      // Both kerbs come in and leave one lane.
      const side = (from: number, to: number) =>
        path(v.area(from, to, Z, Z + 6), '#E9DFD3') +
        v.front(from, to, Z, 0, 0.16, '#F7F3EE') +
        v.front(from + 0.3, to - 0.3, Z + 1, 0.1, 0.7, '#8A5A3C') +
        v.front(from + 0.2, to - 0.2, Z + 1, 0.7, 1, '#6AA557') +
        [from + 0.1, to - 0.25]
          .map(
            (x) =>
              v.front(x, x + 0.15, Z, 0, 1.1, '#fff') + v.front(x, x + 0.15, Z, 0.75, 0.95, RED),
          )
          .join('');
      // The opening is 3.2 metres wide around the centre line, however wide the road is.
      return side(v.left, v.centre - 1.6) + side(v.centre + 1.6, v.edge);
    }
    case 'gantry':
      return (
        v.front(v.left - 1, v.edge + 1.2, Z, 5.4, 5.7, GREY) +
        v.front(v.edge + 0.9, v.edge + 1.2, Z, 0, 5.7, GREY) +
        v.front(v.left - 1.2, v.left - 0.9, Z, 0, 5.7, GREY)
      );
    default:
      return undefined;
  }
}

/** How far right a thing stands. */
export function thingX(v: View, it: Obstacle): number {
  // These kinds stand off the road only as long as no lane is named; a named lane puts them in
  // that lane.
  const beside: Kind[] = [
    'bins',
    'bollards',
    'phone-post',
    'bus-shelter',
    'radar',
    'exit-door',
    'extinguisher',
    'windsock',
    'hedge',
    'wall',
    'markers',
    'charging-post',
    'terrace',
    'school',
    'trees',
  ];
  // Metres beyond the road's edge for kinds that need more room; the others beside the road get
  // 0.9.
  const far: Partial<Record<Kind, number>> = {
    school: 4.5,
    'bus-shelter': 2.2,
    hedge: 2.2,
    wall: 2.2,
    windsock: 4,
    trees: 3.4,
    terrace: 1.4,
  };
  const X =
    it.lane === undefined && beside.includes(it.kind)
      ? v.edge + (far[it.kind] ?? 0.9)
      : it.kind === 'parked-row'
        ? v.laneX(it.lane ?? 'kerb')
        : v.laneX(it.lane ?? 1);
  // The shift counts in all cases. With the edge at 3, a bus shelter without a lane stands at 5.2,
  // and a shift of 0.5 moves it to 5.7.
  return X + (it.shift ?? 0);
}

export function thing(v: View, it: Obstacle): string {
  const [X, Z] = [thingX(v, it), it.at ?? 14];
  // An empty string would count as drawn here, because ?? passes on only null and undefined.
  const own = flat(v, it.kind, X, Z) ?? large(v, it.kind, X, Z, it.lane);
  if (own !== undefined) return own;
  const art = UPRIGHT[it.kind];
  // A kind that no drawer knows stops the picture with an error, so a missing drawing can't go
  // unnoticed.
  if (!art) throw new Error(`The road has no "${it.kind}"`);
  const [x, y] = v.at(X, 0, Z);
  return place(art(), x, y, v.k(Z) / 100);
}

/** A train that passes, seen from the road. */
export function train(v: View, Z: number): string {
  const y = (h: number) => v.at(0, h, Z)[1];
  const k = v.k(Z);
  // Windows are 2.6 metres apart and start 30 pixels left of the picture, so the train seems to
  // run on past its edge.
  const panes = Array.from({ length: 16 }, (_, i) =>
    rect(i * 2.6 * k - 30, y(3.1), 1.7 * k, 0.9 * k, '#DDF0F7', 2),
  ).join('');
  // The blue body hangs from 3.9 metres down to 0.6, where the dark undercarriage takes over and
  // ends at 0.1.
  return (
    rect(0, y(3.9), 767, 3.3 * k, '#3B82C4') +
    rect(0, y(1.5), 767, 0.35 * k, '#fff') +
    panes +
    rect(0, y(0.6), 767, 0.5 * k, '#2A2D34')
  );
}
