import type { Lane, RoadScene } from '../scene.ts';
import { spotOf, type Spot } from '../stage.ts';
import { n, path, type Pt } from '../svg.ts';

// The road as the driver sees it, in perspective: X metres to the right, Y up, Z ahead.
export const [W, H] = [767, 326];
export const CX = 372;
const HORIZON = 132;
const FOCUS = 400;
const LANE = 3.5;
const NEAREST = 1.2;

export const SIDE_WIDTH = { bus: 3.3, cycle: 1.7, parking: 2.2, entry: 3.5, exit: 3.5 } as const;

export class View {
  readonly eye: number;
  /** Nothing is seen beyond. */
  readonly far: number;
  /** Edges of the lanes: right one of ours, between the directions, left one of theirs. */
  readonly right: number;
  readonly centre: number;
  readonly left: number;
  /** Right edge of all that is paved, with bus lane, hard shoulder and the like. */
  readonly edge: number;
  readonly lanes: number;
  readonly oncoming: number;
  /** The inside mirror; it is larger when it shows somebody. */
  readonly mirror: Spot | undefined;
  readonly variant: number;
  readonly night: boolean;
  /** The colour of windows. */
  readonly pane: string;
  readonly #focus: number;
  /** Metres driven, in moving pictures. */
  readonly moved: number | undefined;
  readonly #bend: number;
  readonly #slope: number;
  readonly #top: number;

  constructor(scene: RoadScene) {
    const wide = scene.place === 'motorway' || scene.place === 'expressway';
    const from = scene.from ?? 'car';
    const boulevard = scene.place === 'boulevard';
    this.lanes = scene.lanes ?? (wide || boulevard ? 2 : 1);
    this.oncoming = scene.oncoming ?? (wide ? 0 : boulevard ? 2 : 1);
    this.moved = scene.moved;
    this.variant = scene.variant ?? 0;
    this.night = scene.time === 'night';
    this.pane = this.night ? '#FFE27A' : '#DDF0F7';
    this.#focus = FOCUS * (scene.zoom ?? 1);
    const glass =
      scene.mirror && scene.mirror.vehicle ? spotOf(529, 8, 230, 92) : spotOf(586, 8, 170, 60);
    this.mirror = scene.mirror !== false && from === 'car' ? glass : undefined;
    const lane = scene.lane ?? 1;
    const beside = scene.rightLane ? SIDE_WIDTH[scene.rightLane] : 0;
    const onBicycle = from === 'bicycle' || from === 'e-scooter';
    // Cyclists keep to the right, in their own lane if there is one.
    const toEdge =
      from === 'pavement'
        ? -0.6 - beside
        : !onBicycle
          ? 1.85
          : scene.rightLane === 'cycle'
            ? -0.85
            : 1;
    this.right = toEdge + (lane > 0 ? (lane - 1) * LANE : this.lanes * LANE);
    this.centre = this.right - this.lanes * LANE;
    this.left = this.centre - this.oncoming * LANE;
    const shoulder = (scene.shoulder ?? scene.place === 'motorway') ? 2.7 : 0;
    this.edge = this.right + (scene.rightLane ? SIDE_WIDTH[scene.rightLane] : shoulder);
    this.eye = scene.high ? 2.3 : from === 'car' ? 1.25 : from === 'motorcycle' ? 1.5 : 1.6;
    this.#bend = {
      left: -0.007,
      right: 0.007,
      'sharp-left': -0.028,
      'sharp-right': 0.028,
      none: 0,
    }[scene.bend ?? 'none'];
    this.#slope = { up: 0.09, down: -0.07, crest: 0.17, none: 0 }[scene.slope ?? 'none'];
    this.#top = scene.slope === 'crest' ? 26 : Infinity;
    const end =
      scene.junction?.kind === 'T'
        ? (scene.junction.at ?? 22) + 7
        : scene.place === 'garage'
          ? 34
          : (scene.tunnelAt ?? 90);
    this.far = Math.min(end, this.#top, Math.abs(this.#bend) > 0.02 ? 60 : 90);
  }

  /** Pixels for a metre at this distance. */
  k = (Z: number) => this.#focus / Z;
  lift = (Z: number) => (Z > 8 ? this.#slope * (Z - 8) : 0);
  shift = (Z: number) => (Z > 8 ? this.#bend * (Z - 8) ** 2 : 0);
  at = (X: number, Y: number, Z: number): Pt => [
    CX + (this.#focus * (X + this.shift(Z))) / Z,
    HORIZON + (this.#focus * (this.eye - Y - this.lift(Z))) / Z,
  ];
  /** Where something of this size stands in the picture. */
  spot(X: number, Z: number, wide: number, high: number): Spot {
    const [x, y] = this.at(X - wide / 2, high, Z);
    return spotOf(x, y, wide * this.k(Z), high * this.k(Z));
  }
  /** Where the ground meets the sky. */
  get horizon(): number {
    return this.at(0, 0, this.far)[1];
  }
  get curved(): boolean {
    return this.#bend !== 0 || this.#slope !== 0;
  }

  #steps(z1: number, z2: number): number[] {
    if (!this.curved || z2 <= 8) return [z1, z2];
    const steps = Math.max(1, Math.ceil(Math.log(z2 / Math.max(z1, 5)) * 4));
    return Array.from({ length: steps + 1 }, (_, i) => z1 + (z2 - z1) * (i / steps) ** 1.6);
  }
  /** Things at these distances, as far along as we have driven; they come again after `every` metres. */
  passing(spots: readonly number[], every = 88): number[] {
    const { moved } = this;
    if (moved === undefined) return [...spots];
    return spots.map((z) => ((((z - moved) % every) + every) % every) + 1.5).sort((a, b) => b - a);
  }

  #shape(near: [number, number], far: [number, number], from: number, z2: number): string {
    const z1 = Math.max(from, NEAREST);
    if (z2 <= z1) return '';
    const steps = this.#steps(z1, Math.min(z2, this.far));
    const pts = [
      ...steps.map((z) => this.at(...near, z)),
      ...steps.reverse().map((z) => this.at(...far, z)),
    ];
    return `M${pts.map(([x, y]) => `${n(x)} ${n(y)}`).join('L')}z`;
  }

  /** Outline of a piece of ground. */
  area = (x1: number, x2: number, z1: number, z2: number): string =>
    z1 >= this.far ? '' : this.#shape([x1, 0], [x2, 0], z1, z2);
  ground = (x1: number, x2: number, z1: number, z2: number, fill: string) =>
    path(this.area(x1, x2, z1, z2), fill);
  /** Outline of a wall along the road. */
  side = (X: number, z1: number, z2: number, y1: number, y2: number): string =>
    z1 >= this.far ? '' : this.#shape([X, y1], [X, y2], z1, z2);
  wall = (X: number, z1: number, z2: number, y1: number, y2: number, fill: string) =>
    path(this.side(X, z1, z2, y1, y2), fill);
  /** A wall across the road, seen from the front. */
  front(x1: number, x2: number, Z: number, y1: number, y2: number, fill: string): string {
    if (Z < NEAREST) return '';
    const [[a, b], [c, d]] = [this.at(x1, y1, Z), this.at(x2, y2, Z)];
    return path(`M${n(a)} ${n(b)}H${n(c)}V${n(d)}H${n(a)}z`, fill);
  }

  laneX(lane: Lane): number {
    const beside = (this.right + this.edge) / 2;
    switch (lane) {
      case 'kerb':
        return this.edge > this.right ? beside : this.right - 0.75;
      case 'left-kerb':
        return this.left + 0.75;
      case 'shoulder':
        return this.edge > this.right ? beside : this.edge + 1.3;
      case 'right-lane':
        return beside;
      case 'pavement':
        return this.edge + 1.2;
      case 'left-pavement':
        return this.left - 1.2;
      case 'middle':
        return this.centre;
      default:
        return lane > 0 ? this.right - (lane - 0.5) * LANE : this.centre - (-lane - 0.5) * LANE;
    }
  }
}
