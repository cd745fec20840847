/*
 * Draws a map tile from a computed town plan instead of stored map data. `streetTile` makes one
 * `Plan` for the tile, and the layers ask it which blocks are near and where they fall in the
 * tile's pixels. Positions depend on world block numbers alone, so neighbouring tiles continue
 * each other's streets, parks and rivers.
 */
import { chance, oneOf } from './chance.ts';
import { PARKS, streetName } from './street-names.ts';
import { COLOURS, label, pathOf, type Point, SIZE, type Tile, tileSvg, townNames } from './tile.ts';

/** The side of a block at zoom 16, in pixels. One town plan covers the whole world. */
const BLOCK = 104;
const TURN = -8;
const [COS, SIN] = [Math.cos((TURN * Math.PI) / 180), Math.sin((TURN * Math.PI) / 180)];
/** In blocks: an avenue, a boulevard and a river come every so many. */
const AVENUE = 4;
const BOULEVARD = 16;
const RIVER = 80;

/** The plan counts in blocks, `u` to the east and `v` to the south; its streets sway a little. */
class Plan {
  readonly tile: Tile;
  /** Pixels a block. */
  readonly scale: number;
  readonly #from: Point;
  readonly #to: Point;

  constructor(tile: Tile) {
    this.tile = tile;
    this.scale = BLOCK * 2 ** (tile.zoom - 16);
    // The tile's centre in blocks, turned back by the inverse of the rotation in `at`; the sway is
    // left to the margin below.
    const [x, y] = [(tile.left + SIZE / 2) / this.scale, (tile.top + SIZE / 2) / this.scale];
    const [u, v] = [x * COS + y * SIN, y * COS - x * SIN];
    // 0.6 of the side plus 90 is 243.6 pixels, beyond the 181 from centre to corner; the extra
    // block covers the sway, which shifts a point by 0.7 at most.
    const reach = (SIZE * 0.6 + 90) / this.scale + 1;
    this.#from = [u - reach, v - reach];
    this.#to = [u + reach, v + reach];
  }

  at(u: number, v: number): Point {
    // The second sine changes by at most 0.2 * 1.3 = 0.26 a block, less than the block itself, so
    // streets keep their order.
    const sway = (along: number, across: number) =>
      along + 0.5 * Math.sin(across / 5) + 0.2 * Math.sin(along * 1.3);
    const [a, b] = [sway(u, v) * this.scale, sway(v, u) * this.scale];
    return [a * COS - b * SIN - this.tile.left, a * SIN + b * COS - this.tile.top];
  }

  /** The multiples of `step` that the tile and its surroundings cover, along `u` (0) or `v` (1). */
  steps(axis: 0 | 1, step: number): number[] {
    // Rounds outwards at both ends: from -2.3 to 5.1 with a step of 4 gives -4, 0, 4 and 8.
    const first = Math.floor(this.#from[axis] / step);
    const count = Math.ceil(this.#to[axis] / step) - first + 1;
    return Array.from({ length: count }, (_, i) => (first + i) * step);
  }

  crossings(step: number): Point[] {
    return this.steps(0, step).flatMap((u) => this.steps(1, step).map((v): Point => [u, v]));
  }

  area(u: number, v: number, width: number, height: number): string {
    const [east, south] = [u + width, v + height];
    return `${pathOf([this.at(u, v), this.at(east, v), this.at(east, south), this.at(u, south)])}z`;
  }
}

/**
 * Every block between the same avenues gives the same answer, as the chance is drawn for the whole
 * square.
 */
const isPark = (u: number, v: number): boolean =>
  chance('park', Math.floor(u / AVENUE), Math.floor(v / AVENUE)) < 0.07;

function houses(plan: Plan): string {
  const lots = [0.1, 0.38, 0.66].flatMap((a) => [0.1, 0.54].map((b): Point => [a, b]));
  const shapes = plan.crossings(1).flatMap(([u, v]) =>
    lots.map(([a, b]) => {
      // With a chance from 0 to 1 the depth is 0.16 to 0.36: the north row ends by 0.46 and the
      // south row, held to 0.9, starts at 0.54 or later.
      const depth = 0.16 + 0.2 * chance(u, v, a, b);
      return plan.area(u + a, v + (b > 0.5 ? 0.9 - depth : b), 0.24, depth);
    }),
  );
  return `<path d="${shapes.join('')}" fill="${COLOURS.house}"/>`;
}

function parks(plan: Plan): string {
  const shapes = plan
    .crossings(AVENUE)
    .filter(([u, v]) => isPark(u, v))
    .map(([u, v]) => plan.area(u, v, AVENUE, AVENUE));
  return `<path d="${shapes.join('')}" fill="${COLOURS.park}"/>`;
}

const line = (lines: Point[][], colour: string, width: number): string =>
  `<path d="${lines.map(pathOf).join('')}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;

function rivers(plan: Plan): string {
  // The bends keep a river 13 to 31 blocks east of its multiple of `RIVER`, so the multiple at or
  // before the western bound is enough to find it.
  const course = (u: number) =>
    plan.steps(1, plan.scale > 30 ? 0.25 : 1).map((v) => plan.at(u + 22 + 9 * Math.sin(v / 13), v));
  return line(plan.steps(0, RIVER).map(course), COLOURS.water, plan.scale * 1.1);
}

function streets(plan: Plan, every: number, share: number): string {
  // Lines closer than 20 pixels are left out: at zoom 13 a block is 13 pixels, so small streets go
  // while avenues, 52 apart, stay.
  if (every * plan.scale < 20) return '';
  const grain = plan.scale > 20 ? 1 : AVENUE;
  const down = plan.steps(0, every).map((u) => plan.steps(1, grain).map((v) => plan.at(u, v)));
  const across = plan.steps(1, every).map((v) => plan.steps(0, grain).map((u) => plan.at(u, v)));
  return line([...down, ...across], '#fff', Math.max(plan.scale * share, 1.5));
}

function names(plan: Plan): string {
  const every = plan.tile.zoom > 16 ? 1 : plan.tile.zoom > 15 ? AVENUE : 2 * AVENUE;
  const kind = (n: number) => (n % BOULEVARD ? (n % AVENUE ? 'Rue' : 'Avenue') : 'Boulevard');
  const along = (name: string, [x, y]: Point, [toX, toY]: Point) => {
    const turn = Math.round((Math.atan2(toY - y, toX - x) * 180) / Math.PI);
    return label(name, [(x + toX) / 2, (y + toY) / 2], '', turn);
  };
  const streetNames = plan.crossings(every).map(([u, v]) => {
    if (every === 1 && isPark(u, v)) return '';
    const [from, to] = [(every - 1) / 2, (every + 1) / 2];
    // Crossings alternate like a chessboard between the two streets that meet there: with `every`
    // at 4, (4, 0) names the street `u` and (4, 4) the street `v`. The key holds only the street's
    // own number, so its name stays the same along its length.
    return (u + v) % (2 * every)
      ? along(`${kind(u)} ${streetName('u', u)}`, plan.at(u, v + to), plan.at(u, v + from))
      : along(`${kind(v)} ${streetName('v', v)}`, plan.at(u + from, v), plan.at(u + to, v));
  });
  const parkNames = plan
    .crossings(AVENUE)
    .filter(([u, v]) => isPark(u, v))
    .map(([u, v]) => label(`Parc ${oneOf(PARKS, u, v)}`, plan.at(u + 2, v + 2), 'park'));
  return [...streetNames, ...parkNames].join('');
}

export function streetTile(tile: Tile): string {
  // The layers are painted in this order: parks hide the houses and small streets beneath them,
  // and avenues and boulevards come after the rivers to cross them like bridges.
  const plan = new Plan(tile);
  const layers = [
    tile.zoom >= 15 ? houses(plan) : '',
    streets(plan, 1, 0.07),
    parks(plan),
    rivers(plan),
    streets(plan, AVENUE, 0.14),
    streets(plan, BOULEVARD, 0.22),
    tile.zoom >= 15 ? names(plan) : townNames(tile),
  ];
  return tileSvg(COLOURS.land, layers.join(''));
}
