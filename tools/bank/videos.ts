// Makes the question bank's short videos from scenes whose parts move: backend/bank/media/video/*.mp4
//   videos.ts [NAME…]   needs rsvg-convert and ffmpeg
import { execFile, execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { draw } from '../../backend/bank/scenes/draw.ts';
import type { RoadScene } from '../../backend/bank/scenes/scene.ts';

const run = promisify(execFile);
const FOLDER = new URL('../../backend/bank/media/video/', import.meta.url);
const FRAMES = 25;

/** From a to b between two moments, with a soft start and end. */
function between(t: number, from: number, to: number, a: number, b: number): number {
  const part = Math.min(1, Math.max(0, (t - from) / (to - from)));
  return a + (b - a) * part * part * (3 - 2 * part);
}
/** From a to b at an even pace. */
const evenly = (t: number, from: number, to: number, a: number, b: number) =>
  a + (b - a) * Math.min(1, Math.max(0, (t - from) / (to - from)));
const blinks = (t: number) => t % 0.8 < 0.45;

const VIDEOS: Record<string, { seconds: number; at: (t: number) => RoadScene }> = {
  /** A child steps out between parked cars; we brake. */
  'pieton-surgit': {
    seconds: 6,
    at: (t) => {
      const way = t < 2 ? t * 7 : 14 + 7 * (1 - (1 - Math.min(1, (t - 2) / 2)) ** 2);
      const speed = evenly(t, 2, 4, 26, 0);
      return {
        view: 'road',
        moved: way,
        rightLane: 'parking',
        speed: Math.round(speed),
        vehicles: [
          { kind: 'van', lane: 'kerb', at: 32.5 - way, colour: 'white' },
          { kind: 'car', lane: 'kerb', at: 25.5 - way, colour: 'green' },
          { kind: 'car', lane: -1, at: 60 - way * 1.6, colour: 'blue' },
        ],
        people: [
          {
            kind: 'child',
            at: 30.6 - way,
            where: 1,
            shift: evenly(t, 1.2, 5.6, 3.8, -4),
            step: t * 2.2,
            runs: true,
          },
        ],
      };
    },
  },
  /** A car overtakes us and comes back close ahead. */
  depassement: {
    seconds: 7,
    at: (t) => {
      const ahead = evenly(t, 0.8, 7, 2.6, 27);
      const near = t < 0.8;
      return {
        view: 'road',
        place: 'country',
        moved: t * 18,
        speed: 78,
        vehicles: [
          {
            kind: 'car',
            lane: -1,
            heading: 'same',
            shift: between(t, 3.2, 5.4, 0, 3.5),
            at: ahead,
            colour: 'red',
            indicator: t > 2.6 && t < 5.4 && blinks(t) ? 'right' : undefined,
          },
        ].filter(() => !near) as RoadScene['vehicles'],
        leftMirror:
          t < 1.1 ? { vehicle: 'car', colour: 'red', at: t < 0.5 ? 'middle' : 'close' } : {},
      };
    },
  },
  /** The light turns amber, then red, as we come near. */
  'feu-orange': {
    seconds: 7,
    at: (t) => {
      const way = t < 2.8 ? t * 7.2 : 20.16 + 7.84 * (1 - (1 - Math.min(1, (t - 2.8) / 2.18)) ** 2);
      return {
        view: 'road',
        moved: way,
        junction: { kind: 'crossroads', at: 38 - way },
        stopLine: Math.max(3.6, 33.5 - way),
        lights: [{ colour: t < 2.2 ? 'green' : t < 5.2 ? 'amber' : 'red', at: 36 - way }],
        speed: Math.round(evenly(t, 2.8, 4.98, 26, 0)),
        vehicles:
          t > 5.9
            ? [
                {
                  kind: 'car',
                  heading: 'from-left',
                  at: 42 - way,
                  lane: 1,
                  shift: evenly(t, 5.9, 7, -16, -2),
                  colour: 'blue',
                },
              ]
            : [],
      };
    },
  },
  /** The car ahead brakes hard. */
  freinage: {
    seconds: 6,
    at: (t) => ({
      view: 'road',
      place: 'expressway',
      moved: t < 2.4 ? t * 22 : 52.8 + between(t, 2.4, 6, 0, 34),
      speed: Math.round(t < 2.8 ? 90 : between(t, 2.8, 6, 90, 12)),
      vehicles: [
        { kind: 'car', at: between(t, 2.2, 5, 24, 8.5), colour: 'grey', brake: t > 2.2 },
        { kind: 'lorry', at: between(t, 1.6, 5, 48, 22), brake: t > 1.7 },
        { kind: 'car', lane: 2, at: 34 + t * 3, colour: 'blue' },
      ],
    }),
  },
  /** A car comes in from the slip road on our right. */
  insertion: {
    seconds: 7,
    at: (t) => ({
      view: 'road',
      place: 'motorway',
      moved: t * 26,
      rightLane: 'entry',
      speed: 110,
      vehicles: [
        {
          kind: 'car',
          lane: 'right-lane',
          heading: 'same',
          at: between(t, 0, 7, 11, 19),
          shift: between(t, 3, 5.6, 0, -3.5),
          colour: 'yellow',
          indicator: t > 0.8 && t < 5.6 && blinks(t) ? 'left' : undefined,
        },
        { kind: 'lorry', at: 44 },
      ],
      leftMirror: { vehicle: 'car', at: t < 3 ? 'far' : 'middle', colour: 'white' },
    }),
  },
};

async function make(name: string) {
  const { seconds, at } = VIDEOS[name]!;
  const folder = mkdtempSync(join(tmpdir(), 'video-'));
  const frames = Array.from({ length: seconds * FRAMES }, (_, i) => i);
  const worker = async () => {
    for (let i = frames.shift(); i !== undefined; i = frames.shift()) {
      const file = join(folder, String(i).padStart(4, '0'));
      writeFileSync(`${file}.svg`, draw(at(i / FRAMES)));
      await run('rsvg-convert', ['-w', '768', '-h', '326', '-o', `${file}.png`, `${file}.svg`]);
    }
  };
  await Promise.all(Array.from({ length: Math.max(1, availableParallelism() / 2) }, worker));
  const out = new URL(`${name}.mp4`, FOLDER);
  execFileSync('ffmpeg', [
    '-y',
    '-loglevel',
    'error',
    '-framerate',
    String(FRAMES),
    '-i',
    join(folder, '%04d.png'),
    '-c:v',
    'libx264',
    '-preset',
    'veryslow',
    '-crf',
    '21',
    '-pix_fmt',
    'yuv420p',
    '-movflags',
    '+faststart',
    out.pathname,
  ]);
  rmSync(folder, { recursive: true });
  console.log(out.pathname);
}

mkdirSync(FOLDER, { recursive: true });
const wanted = process.argv.slice(2);
for (const name of wanted.length ? wanted : Object.keys(VIDEOS)) await make(name);
