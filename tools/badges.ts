// Draws a picture for each badge: the colour of its category, a symbol, and as many segments of its
// ring as it has levels. Run by hand after a change of the table: npx node tools/badges.ts
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { badgeActions } from '../src/app/engagement/badge-actions.ts';

/**
 * The order of names under a symbol matters: the place of a name is its level, and the length of
 * the list is the number of segments in the ring.
 */
interface Category {
  /** Seal, ring, and the ground under the symbol. */
  colours: [string, string, string];
  /** By symbol. Several names are the levels of one achievement. */
  badges: Record<string, string[]>;
}

/**
 * Counts go from the lowest level to the highest: 5 and 20 with `answered_${n}_questions` give
 * `answered_5_questions`, then `answered_20_questions`.
 */
const levels = (name: (n: number) => string, ...counts: number[]): string[] => counts.map(name);

/** A badge that is not listed takes the picture of its category, or "badge". */
const table: Record<string, Category> = {
  account: {
    colours: ['#0062cc', '#85bdcb', '#e3f3ff'],
    badges: {
      'bust-in-silhouette': ['account'],
      'waving-hand': ['registered'],
      'identification-card': ['fill_information'],
      'camera-with-flash': ['add_picture'],
      'mobile-phone': ['download_app'],
      'glowing-star': ['rate_app'],
      handshake: ['sponsorship'],
      memo: ['fill_typeform'],
    },
  },
  'prefecture-registration': {
    colours: ['#0b3c6f', '#85bdcb', '#e3f3ff'],
    badges: {
      'classical-building': ['prefecture-registration'],
      envelope: ['send_prefecture_registration'],
      'card-index-dividers': ['prefecture_registration'],
    },
  },
  code: {
    colours: ['#fb5607', '#ffc2a3', '#ffefe6'],
    badges: {
      books: ['code'],
      'vertical-traffic-light': ['start_zaz_serie'],
      'open-book': ['access_zaz_lesson'],
      'puzzle-piece': ['start_zaz_serie_thematic'],
      stopwatch: ['start_zaz_serie_exam'],
      'adhesive-bandage': ['fix_zaz_error'],
      'thumbs-up': ['answered_right_5_questions'],
      'speech-balloon': levels((n) => `answered_${n}_questions`, 5, 20),
      bullseye: levels((n) => `right_${n}_questions_in_a_row`, 5, 10, 20, 30, 40, 100),
      compass: ['1_discovery_serie_finished', 'all_discovery_series_finished'],
      'chequered-flag': levels((n) => `${n}_series_finished`, 1, 5, 10, 20, 40),
      trophy: ['succeeded_1_serie', 'succeeded_5_series', 'succeeded_10_series'],
      rocket: levels((n) => `succeeded_${n}_series_in_a_row`, 2, 3, 4, 5, 10),
      fire: levels((n) => `${n}_days_in_a_row`, 2, 5, 10, 25, 50, 100),
    },
  },
  'code-exam': {
    colours: ['#8a5a00', '#efd151', '#fff8e8'],
    badges: {
      ticket: ['code-exam'],
      'spiral-calendar': ['book_code_exam'],
      'graduation-cap': ['succeeded_code_exam'],
    },
  },
  'driving-lesson': {
    colours: ['#bd3d00', '#ffc2a3', '#ffefe6'],
    badges: {
      motorway: ['driving-lesson'],
      'wrapped-gift': ['bought_big_pack'],
      'oncoming-automobile': ['booked_driving_lesson'],
      'crescent-moon': ['finished_driving_lesson_night'],
      star: ['rate_teacher'],
      bouquet: ['thank_teacher'],
      automobile: ['1_hour_finished', ...levels((n) => `${n}_hours_finished`, 5, 10, 20)],
    },
  },
  'driving-exam': {
    colours: ['#d98e00', '#ffecc9', '#fff8e8'],
    badges: {
      key: ['driving-exam'],
      'clapper-board': ['watch_videos'],
      'ok-hand': ['driving_exam_validated'],
      'round-pushpin': ['booked_driving_exam'],
      crown: ['succeeded_driving_exam'],
    },
  },
  none: { colours: ['#494e5a', '#bab4ae', '#f1ede8'], badges: { 'sports-medal': ['badge'] } },
};

const root = new URL('../', import.meta.url);
const out = new URL('public/quorna-assets/badges/', root);
const set = new URL('node_modules/@iconify-json/fluent-emoji-flat/icons.json', root);
/**
 * The type admits `undefined` because a symbol of the table may be absent from the icon set;
 * `picture` tests for that.
 */
const { icons } = JSON.parse(await readFile(set, 'utf8')) as {
  icons: Record<string, { body: string } | undefined>;
};

/**
 * Two decimals keep the files small.
 */
const round = (n: number): number => Math.round(n * 100) / 100;
/**
 * `turn` is a fraction of a full turn, clockwise from the top of a circle around (32, 32). Taking
 * off a quarter moves the start from the right to the top: turn 0 at radius 24.5 gives "32 7.5",
 * turn 0.25 gives "56.5 32".
 */
const point = (turn: number, radius: number): string => {
  const angle = 2 * Math.PI * (turn - 0.25);
  return `${round(32 + radius * Math.cos(angle))} ${round(32 + radius * Math.sin(angle))}`;
};

/** The wavy edge of a seal. */
const LOBES = 12;
/**
 * Each lobe is one curve between two points at radius 28.5. Its control point at 35 lies outside
 * the 64-unit picture, but the curve only reaches about 31.3, so nothing is cut off. Only the
 * first lobe moves the pen; `picture` adds the closing `z`.
 */
const seal = Array.from({ length: LOBES }, (_, i) => {
  const [from, to] = [(i - 0.5) / LOBES, (i + 0.5) / LOBES];
  return `${i ? '' : `M${point(from, 28.5)}`}Q${point(i / LOBES, 35)} ${point(to, 28.5)}`;
}).join('');

/**
 * Path of segment `i`, counted from 0, in a ring of `of` segments. The gap is taken off both ends,
 * so the first of two runs from turn 0.022 to 0.478. It needs 1 / `of` above 0.044, which holds up
 * to 22 levels.
 */
function segment(i: number, of: number): string {
  // An arc that ends where it starts draws nothing, so the full ring stops 0.01 short and `z`
  // closes it.
  if (of === 1) return 'M32 7.5a24.5 24.5 0 1 1-.01 0z';
  const gap = 0.022;
  return `M${point(i / of + gap, 24.5)}A24.5 24.5 0 0 1 ${point((i + 1) / of - gap, 24.5)}`;
}

/**
 * Layers from back to front: seal, ring, ground, symbol. The first `level` segments are white and
 * the others pale, so level 2 of 5 has two white and three pale ones.
 */
function picture([main, light, ground]: Category['colours'], symbol: string, level = 1, of = 1) {
  const body = icons[symbol]?.body;
  if (!body) throw new Error(`No such drawing: ${symbol}`);
  const ring = Array.from({ length: of }, (_, i) => {
    const colour = i < level ? '#fff' : light;
    return `<path d="${segment(i, of)}" stroke="${colour}"${i < level ? '' : ' opacity=".45"'}/>`;
  });
  // The symbol's own 32-unit drawing is shrunk to 28 and placed at 18, which centres it on 32.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><path fill="${main}" d="${seal}z"/><g fill="none" stroke-width="2.5" stroke-linecap="round">${ring.join('')}</g><circle cx="32" cy="32" r="20.5" fill="${ground}"/><svg x="18" y="18" width="28" height="28" viewBox="0 0 32 32">${body}</svg></svg>\n`;
}

const drawn = new Set<string>();
// Emptying the folder first removes pictures of badges that have left the table; `force` accepts
// that the folder does not exist yet.
await rm(out, { recursive: true, force: true });
await mkdir(out, { recursive: true });
for (const { colours, badges } of Object.values(table)) {
  for (const [symbol, names] of Object.entries(badges)) {
    // `i` starts at 0 but levels at 1, hence `i + 1`.
    for (const [i, name] of names.entries()) {
      drawn.add(name);
      await writeFile(new URL(`${name}.svg`, out), picture(colours, symbol, i + 1, names.length));
    }
  }
}
/**
 * Known badges that the table leaves out. They are reported after the drawing, and `exitCode`
 * marks the run as failed while the pictures already written stay.
 */
const missing = [...badgeActions.keys()].filter((name) => !drawn.has(name));
if (missing.length) {
  console.error(`No picture for ${missing.join(', ')}`);
  process.exitCode = 1;
}
