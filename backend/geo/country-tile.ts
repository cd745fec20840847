/*
 * Draws a map tile of land, sea and town names as SVG. The outlines are read from a text file for
 * the first tile and then shared by all later ones. For each tile, those whose box touches it are
 * scaled from zoom 0, thinned out and drawn under the names.
 */
import { readFileSync } from 'node:fs';
import {
  COLOURS,
  pathOf,
  type Point,
  project,
  SIZE,
  type Tile,
  tileSvg,
  townNames,
} from './tile.ts';

interface Outline {
  french: boolean;
  points: Point[];
  box: [left: number, top: number, right: number, bottom: number];
}

const ABROAD = '#efe9dc';
let outlines: Outline[] | undefined;

/** Coasts and borders (Natural Earth), in pixels at zoom 0. */
function readOutlines(): Outline[] {
  const lines = readFileSync(new URL('outlines.txt', import.meta.url), 'utf8').trim();
  return lines.split('\n').map((line) => {
    // After a two-letter code and a separator come pairs of steps in thousandths of a degree,
    // longitude first. The first pair counts from 0, 0: "4850 45760" starts at 4.85 east, 45.76
    // north.
    const steps = line.slice(3).split(' ').map(Number);
    const points: Point[] = [];
    let [longitude, latitude] = [0, 0];
    for (let i = 0; i < steps.length; i += 2) {
      const east = steps[i]! / 1000;
      // Over the date line an outline goes on, and doesn't jump back around the world.
      longitude += i && Math.abs(east) > 180 ? east - 360 * Math.sign(east) : east;
      latitude += steps[i + 1]! / 1000;
      points.push(project({ latitude, longitude }));
    }
    const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
    return {
      french: line.startsWith('FR'),
      points,
      box: [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)],
    };
  });
}

/** Without the points that lie beside the tile together with both their neighbours. */
function within(points: Point[]): Point[] {
  // One bit for each side. A bit common to three points means that all lie beyond the same side,
  // so the lines between them can't cross the tile.
  const sides = ([x, y]: Point) =>
    Number(x < -4) |
    (Number(x > SIZE + 4) << 1) |
    (Number(y < -4) << 2) |
    (Number(y > SIZE + 4) << 3);
  // The first point stays in any case, and the last has it as its neighbour, because the path is
  // closed.
  const kept = [points[0]!];
  for (let i = 1; i < points.length; i++) {
    const [last, point, next = points[0]!] = [kept.at(-1)!, points[i]!, points[i + 1]];
    const near = Math.hypot(point[0] - last[0], point[1] - last[1]) < 1;
    if (!near && !(sides(last) & sides(point) & sides(next))) kept.push(point);
  }
  return kept;
}

export function countryTile(tile: Tile): string {
  const { zoom, left, top } = tile;
  // The world doubles with each zoom: x 100 at zoom 0 is 800 at zoom 3, before the tile's left
  // edge is taken off.
  const scale = 2 ** zoom;
  const lands = (outlines ??= readOutlines())
    .filter(({ box }) => box[2] * scale > left && box[0] * scale < left + SIZE)
    .filter(({ box }) => box[3] * scale > top && box[1] * scale < top + SIZE)
    .map(({ french, points }) => {
      const path = pathOf(within(points.map(([x, y]) => [x * scale - left, y * scale - top])));
      return `<path d="${path}z" fill="${french ? COLOURS.land : ABROAD}"/>`;
    });
  const land = `<g stroke="#cfc6ae" stroke-linejoin="round">${lands.join('')}</g>`;
  return tileSvg(COLOURS.water, land + townNames(tile));
}
