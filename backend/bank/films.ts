// Scenes whose parts move; tools/bank/videos.ts makes them films. Each stops before we react, which is what its question asks.
import type { RoadScene } from './scenes/scene.ts';

const part = (t: number, from: number, to: number) =>
  Math.min(1, Math.max(0, (t - from) / (to - from)));
/** From a to b between two moments, at an even pace. */
const evenly = (t: number, from: number, to: number, a: number, b: number) =>
  a + (b - a) * part(t, from, to);
/** The same with a soft start and end. */
function softly(t: number, from: number, to: number, a: number, b: number): number {
  const done = part(t, from, to);
  return a + (b - a) * done * done * (3 - 2 * done);
}
const blinks = (t: number) => t % 0.8 < 0.45;

export const FILMS = {
  /** A child runs out from behind a parked van. */
  'pieton-surgit': {
    seconds: 5,
    at: (t) => {
      const way = t * 7;
      return {
        view: 'road',
        variant: 0,
        moved: way,
        rightLane: 'parking',
        speed: 26,
        vehicles: [
          { kind: 'van', lane: 'kerb', at: 41.5 - way, colour: 'white' },
          ...(way < 31
            ? [{ kind: 'car', lane: 'kerb', at: 33.5 - way, colour: 'green' } as const]
            : []),
          { kind: 'car', lane: -1, at: 82 - way * 1.8, colour: 'blue' },
        ],
        people: [
          {
            kind: 'child',
            at: 47.3 - way,
            where: 1,
            shift: evenly(t, 3.6, 5, 3, 0.9),
            step: t * 2.2,
            runs: true,
          },
        ],
      };
    },
  },
  /** A car overtakes us, cuts in close ahead and stays there. */
  depassement: {
    seconds: 7,
    at: (t) => ({
      view: 'road',
      variant: 0,
      place: 'motorway',
      moved: t * 26,
      speed: 120,
      vehicles:
        t < 1.8
          ? []
          : [
              {
                kind: 'car',
                lane: 2,
                shift: softly(t, 3.2, 5, 0, 3.4),
                at: 1.3 + 5.7 * Math.sin((part(t, 1.8, 4.6) * Math.PI) / 2),
                colour: 'red',
                indicator: t > 2.8 && t < 5.2 && blinks(t) ? 'right' : undefined,
              },
            ],
      leftMirror:
        t < 1.4 ? { vehicle: 'car', colour: 'red', at: t < 0.7 ? 'middle' : 'close' } : {},
    }),
  },
  /** The light turns amber while we are still far enough to stop. */
  'feu-orange': {
    seconds: 4,
    at: (t) => {
      const way = t * 8.3;
      return {
        view: 'road',
        variant: 0,
        zoom: 1.7,
        moved: way,
        junction: { kind: 'crossroads', at: 56 - way },
        lightLine: 52.5 - way,
        lights: [{ colour: t < 3.3 ? 'green' : 'amber', at: 53.2 - way }],
        speed: 30,
      };
    },
  },
  /** The lorry two vehicles ahead brakes; the car between us doesn't yet. */
  freinage: {
    seconds: 6,
    at: (t) => ({
      view: 'road',
      variant: 1,
      place: 'expressway',
      zoom: 2.2,
      bend: 'left',
      moved: t * 12.5,
      speed: 45,
      vehicles: [
        { kind: 'car', at: 25, shift: 0.3, colour: 'grey' },
        { kind: 'lorry', at: evenly(t, 3.8, 6, 44, 37), shift: 0.4, brake: t > 3.6 },
      ],
    }),
  },
  /** A car wants to come in from the slip road, while another is about to overtake us. */
  insertion: {
    seconds: 6,
    at: (t) => ({
      view: 'road',
      variant: 1,
      place: 'motorway',
      moved: t * 26,
      rightLane: 'entry',
      speed: 110,
      vehicles: [
        {
          kind: 'car',
          lane: 'right-lane',
          heading: 'same',
          at: evenly(t, 0, 6, 24, 13),
          colour: 'yellow',
          indicator: t > 1.5 && blinks(t) ? 'left' : undefined,
        },
      ],
      leftMirror: {
        vehicle: 'car',
        at: t < 2 ? 'far' : t < 4 ? 'middle' : 'close',
        colour: 'blue',
      },
    }),
  },
} satisfies Record<string, { seconds: number; at: (t: number) => RoadScene }>;

export type FilmName = keyof typeof FILMS;

export const FRAMES_A_SECOND = 25;

export const framesOf = (name: FilmName): RoadScene[] =>
  Array.from({ length: FILMS[name].seconds * FRAMES_A_SECOND + 1 }, (_, i) =>
    FILMS[name].at(i / FRAMES_A_SECOND),
  );

/** Where a film stops: the picture of its question. */
export const lastFrame = (name: FilmName): RoadScene => FILMS[name].at(FILMS[name].seconds);
