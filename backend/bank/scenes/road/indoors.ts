// Tunnels and car parks.
import { PAINT } from '../colours.ts';
import { sign } from '../signs/index.ts';
import { circle, ellipse, n, path, place, poly, rect } from '../svg.ts';
import { text } from '../text.ts';
import { tree } from './buildings.ts';
import { H, W, type View } from './view.ts';

/** The outline of a tunnel's vault at a distance. */
export function vault(v: View, Z: number, more = 0): string {
  // The feet stand 1.2 outside the road edges. Walls rise 2.4, then half an ellipse spans the full
  // width and adds 3.4, so the crown is at 5.8; `more` widens and raises the outline.
  const [[x1, y], [x2]] = [v.at(v.left - 1.2 - more, 0, Z), v.at(v.edge + 1.2 + more, 0, Z)];
  const k = v.k(Z);
  return `M${n(x1)} ${n(y)}v${n(-2.4 * k)}A${n((x2 - x1) / 2)} ${n((3.4 + more) * k)} 0 0 1 ${n(x2)} ${n(y - 2.4 * k)}V${n(y)}z`;
}

export function tunnel(v: View): string {
  const [L, R] = [v.left - 1.2, v.edge + 1.2];
  // Near rings come first, because each farther vault lies within the one before and is painted on
  // top. The distances rise, so the filter only cuts the tail and each ring keeps its own shade:
  // with 30 visible, the first five remain.
  const rings = [7, 10, 14, 19, 26, 36, 50, 70].filter((z) => z < v.far);
  const both = (y1: number, y2: number, fill: string) =>
    v.wall(L, 1.2, v.far, y1, y2, fill) + v.wall(R, 1.2, v.far, y1, y2, fill);
  const lamps = v.passing([60, 40, 30, 23, 18, 14, 11], 60).filter((z) => z < v.far);
  // Two ceiling lamps at 30% and 70% of the width, and a blue light on each wall. The fixed 0.6
  // and 0.5 keep far lamps from shrinking to nothing.
  const lamp = (z: number) =>
    [0.3, 0.7]
      .map((part) =>
        ellipse(...v.at(L + (R - L) * part, 5.1, z), 0.5 * v.k(z), 0.09 * v.k(z) + 0.6, '#FFD98A'),
      )
      .join('') +
    [L, R].map((x) => circle(...v.at(x, 1, z), 0.09 * v.k(z) + 0.5, '#4FA8FF')).join('');
  return (
    rect(0, 0, W, H, '#6A6660') +
    rings
      .map((z, i) =>
        path(
          vault(v, z),
          ['#625E5A', '#595653', '#514F4E', '#48484A', '#3F4044', '#36383E', '#2E3037', '#26282F'][
            i
          ]!,
        ),
      )
      .join('') +
    v.ground(L, R, 1.2, v.far, '#8D8A85') +
    both(0, 2.2, '#B9B2A4') +
    both(0, 0.5, '#7C7872') +
    lamps.map(lamp).join('')
  );
}

/** A parked car, nose to the aisle, much simplified: there are many. */
const parked = (colour: string) =>
  path('M0-28v-40q2-14 20-18l80-12 55-44h170l55 48 30 8v58z', colour) +
  path('M118-98l44-35h70v35zM242-98v-35h78l40 35z', '#DDF0F7') +
  [80, 325].map((x) => circle(x, -30, 31, '#23262D') + circle(x, -30, 14, '#B9C0C7')).join('');

/**
 * Draws all bay lines first, then the cars row by row from far to near. `before` adds its drawing
 * after the cars of its row, so the cars of the next, nearer row can still cover it.
 */
function bays(v: View, before: (z: number) => string = () => ''): string {
  const rows = [30, 27.4, 24.8, 22.2, 19.6, 17, 14.4, 11.8, 9.2, 6.6];
  const paints = [PAINT.grey, PAINT.red, PAINT.white, PAINT.black, PAINT.blue];
  const lines = rows.map(
    (z) => v.area(v.edge, v.edge + 5, z, z + 0.12) + v.area(v.left - 5, v.left, z, z + 0.12),
  );
  // The near bays on our side stay free for the cars of the scene.
  const cars = rows.map((z, i) => {
    // One place in three stays empty, and the variant moves the pattern. In row 0 of variant 0 the
    // right place is free, while the left one (shift 1) gets a car in paint 2, white.
    const one = (X: number, shift: number) =>
      (i + shift + v.variant) % 3 === 0
        ? ''
        : place(
            parked(paints[(i + shift * 2 + v.variant) % 5]!),
            ...v.at(X, 0, z + 0.4),
            v.k(z + 0.4) / 100,
            0,
            X < 0,
          );
    return (z > 11 ? one(v.left - 0.4, 1) : '') + (z > 16 ? one(v.edge + 0.4, 0) : '') + before(z);
  });
  return path(lines.join(''), '#fff') + cars.join('');
}

/**
 * The shop stands at 40, the trees at 32 and the farthest bays at 30, and they are drawn in that
 * order so each covers what is behind it.
 */
export function carpark(v: View): string {
  return (
    path(v.area(-90, v.left, 1.5, 38) + v.area(v.edge, 90, 1.5, 38), '#7A828F') +
    v.front(-26, 22, 40, 0, 7, '#E9E1D5') +
    v.front(-26, 22, 40, 4.6, 7.4, '#E4572E') +
    text('SUPERMARCHÉ', ...v.at(-2, 5.2, 40), 2.2 * v.k(40), '#fff') +
    v.front(-12, 8, 40, 0, 3.4, v.pane) +
    v.front(-3.6, -0.4, 40, 0, 3, '#7FB0C4') +
    tree(v, v.left - 16, 32, 2) +
    tree(v, v.edge + 18, 32, 2) +
    bays(v)
  );
}

/** Under the ground: a low ceiling on pillars. */
export function garage(v: View): { behind: string; beside: string } {
  // Pillars stand at three of the row distances in `bays`. The match is exact, so a number changed
  // in one list must change in the other, or the pillar vanishes. The posts reach 2.6, a little
  // into the beam that starts at 2.55, which leaves no slit.
  const pillar = (z: number) =>
    [27.4, 19.6, 11.8].includes(z)
      ? v.front(-40, 40, z, 2.55, 2.9, '#7C838C') +
        [v.left - 0.6, v.edge + 0.2]
          .map(
            (x) =>
              v.front(x, x + 0.5, z, 0, 2.6, '#D5DADF') + v.front(x, x + 0.5, z, 0, 1.1, '#F5B82E'),
          )
          .join('') +
        v.front(v.centre - 0.8, v.centre + 0.8, z, 2.45, 2.55, '#FFFBE8')
      : '';
  // The end wall at 34 lies behind the farthest row at 30, so it goes before the bays.
  const end =
    v.front(-60, 60, 34, 0, 2.9, '#B4BAC1') +
    v.front(-60, 60, 34, 0.9, 1.4, '#2F8A5B') +
    place(sign('B21-1').svg, ...v.at(-1.5, 2.5, 34), v.k(34) / 60);
  // The floor fills the picture from the foot of the end wall down and belongs under the road
  // surface; wall, cars and pillars must come over that surface, hence two strings.
  return {
    behind:
      rect(0, 0, W, H, '#959CA5') +
      poly(
        [
          [0, v.at(0, 0, 34)[1]],
          [W, v.at(0, 0, 34)[1]],
          [W, H],
          [0, H],
        ],
        '#7A828F',
      ),
    beside: end + bays(v, pillar),
  };
}
