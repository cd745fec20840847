/*
 * Holds the geometry and SVG pieces that map tiles share. A spot goes through `project` to world
 * pixels at zoom 0, is scaled to the zoom and loses the tile's corner before `label` writes it.
 * Which towns get a name is worked out once for each zoom and kept in `named`, so all tiles of a
 * zoom agree.
 */
import { type Spot, type Town, towns } from './towns.ts';

export type Point = [x: number, y: number];

export interface Tile {
  zoom: number;
  /** Its top left corner, in pixels of the whole world at this zoom. */
  left: number;
  top: number;
}

export const SIZE = 256;
export const COLOURS = { land: '#f7f1df', house: '#efe6cf', park: '#bde6ab', water: '#8cdcf7' };

/** In pixels of the whole world at zoom 0. */
export function project({ latitude, longitude }: Spot): Point {
  // The Mercator formula: the equator gives 0 and so the middle, 128, while the poles have no
  // finite place.
  const north = Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
  return [(longitude / 360 + 0.5) * SIZE, (0.5 - north / (2 * Math.PI)) * SIZE];
}

/**
 * Leaves the path open, so that several can be joined in one `d`; a caller that wants a filled
 * shape adds the `z`.
 */
export const pathOf = (points: Point[]): string =>
  `M${points.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`;

/** A name that crosses a tile's edge is drawn by both tiles. */
export function label(name: string, [x, y]: Point, style = '', turn = 0): string {
  if (x < -150 || y < -150 || x > SIZE + 150 || y > SIZE + 150) return '';
  const place = `translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn})`;
  return `<text class="${style}" transform="${place}" y="5">${name}</text>`;
}

const named = new Map<number, { town: Town; at: Point }[]>();

/** The towns whose names have room at a zoom, the larger ones first. */
function namedAt(zoom: number): { town: Town; at: Point }[] {
  // 200,000 people at zoom 5, then 3.2 times fewer with each zoom: 62,500 at zoom 6.
  const smallest = 200_000 / 3.2 ** (zoom - 5);
  const kept: { town: Town; at: Point }[] = [];
  for (const town of towns.filter(({ population }) => population >= smallest)) {
    const at = project(town).map((value) => value * 2 ** zoom) as Point;
    // Half a name is reckoned at 4.5 pixels a letter, plus 20 between the two: names of 5 and 4
    // letters need 60.5 pixels.
    const touches = (other: (typeof kept)[number]) =>
      Math.abs(other.at[1] - at[1]) < 36 &&
      Math.abs(other.at[0] - at[0]) < (other.town.name.length + town.name.length) * 4.5 + 20;
    if (!kept.some(touches)) kept.push({ town, at });
  }
  return kept;
}

export function townNames({ zoom, left, top }: Tile): string {
  if (!named.has(zoom)) named.set(zoom, namedAt(zoom));
  return named
    .get(zoom)!
    .map(({ town, at: [x, y] }) =>
      label(town.name, [x - left, y - top], town.population > 100_000 ? 'city' : ''),
    )
    .join('');
}

export function tileSvg(ground: string, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}"><style>
text{font:14px Ubuntu,sans-serif;text-anchor:middle;fill:#6a624f;stroke:#fff;stroke-width:4px;stroke-linejoin:round;paint-order:stroke}
.city{font-weight:700}.park{fill:#2f6a1f;stroke:${COLOURS.park}}
</style><path d="M0 0h${SIZE}v${SIZE}H0z" fill="${ground}"/>${content}</svg>`;
}
