// Draws the pictures of the course that ship with the application, from the question bank's parts:
// the themes' illustrations and the recap sheets' pictures.
// Run by hand after a change here or of a drawing that they use: npx node tools/course-pictures.ts
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { telltale } from '../backend/bank/scenes/cockpit/telltales.ts';
import type { Sign } from '../backend/bank/scenes/codes.ts';
import { draw } from '../backend/bank/scenes/draw.ts';
import type { Scene, Telltale } from '../backend/bank/scenes/scene.ts';
import { sign } from '../backend/bank/scenes/signs/index.ts';
import { ellipse, place, rect, stroke } from '../backend/bank/scenes/svg.ts';

/**
 * Taken from this module's own place, so the command works from any folder.
 */
const root = new URL('../', import.meta.url);
const set = new URL('node_modules/@iconify-json/fluent-emoji-flat/icons.json', root);
/**
 * `undefined` in the type makes a lookup by name admit that the set may lack it.
 */
const { icons } = JSON.parse(await readFile(set, 'utf8')) as {
  icons: Record<string, { body: string } | undefined>;
};

const [SKY, PEACH, BUTTER] = ['#E3F3FF', '#FFEFE6', '#FFECC9'];

/**
 * With a viewBox but no width or height, the picture takes the size of wherever it is shown.
 */
const picture = (w: number, h: number, inner: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${w} ${h}">${inner}</svg>`;

/**
 * Later shapes cover earlier ones: the sky, the far hill, then the near one. Both centres lie
 * below the lower edge, so only the tops show: in a tile 96 high the far hill begins at about y 67
 * and the near one at about 80.
 */
const hills = (w: number, h: number, sky: string) =>
  rect(0, 0, w, h, sky) +
  ellipse(w / 2, h * 1.05, w * 0.68, h * 0.35, '#BDE6AB') +
  ellipse(w / 2, h * 1.08, w * 0.68, h * 0.25, '#A3D88C');

/** A sign of this width whose post stands at `x`, `foot`. */
function onPost(name: Sign, x: number, foot: number, middle: number, width: number): string {
  // The board is scaled to the width asked for and centred on `x`, `middle`: one 100 wide, wanted
  // at 48, is scaled by 0.48. The post runs from `middle` to `foot` and is drawn first, so that
  // the board hides its upper end.
  const board = sign(name);
  const scale = width / board.w;
  const post = rect(x - width / 30, middle, width / 15, foot - middle, '#8B939C');
  return post + place(board.svg, x - width / 2, middle - (board.h * scale) / 2, scale);
}

/**
 * Centres a drawing of the set, on its grid of 32, over `x` and stands it on `foot`. Size 62 at x
 * 102 and foot 84 gives a scale of 1.94 and a corner at 71, 22. An unknown name throws while the
 * tables below are being filled, before any folder is emptied.
 */
function pictogram(name: string, x: number, foot: number, size: number): string {
  const body = icons[name]?.body;
  if (!body) throw new Error(`No such drawing: ${name}`);
  return place(body, x - size / 2, foot - size, size / 32);
}

/** A tile shows the middle of it, from 120 px wide. */
const tile = (sky: string, ...things: string[]) =>
  picture(240, 96, hills(240, 96, sky) + things.join(''));
/**
 * The large drawing spans x 71 to 133 and the small one 135 to 173: side by side, and within the
 * middle 120 px, from 60 to 180, that a narrow tile still shows.
 */
const pair = (sky: string, large: string, small: string) =>
  tile(sky, pictogram(large, 102, 84, 62), pictogram(small, 154, 86, 38));

/**
 * The keys become the file names, so renaming one renames the picture that the application has to
 * ask for.
 */
const themes: Record<string, string> = {
  signalisation: tile(SKY, onPost('AB4', 94, 88, 38, 48), onPost('A1c', 147, 88, 44, 50)),
  circulation: tile(PEACH, pictogram('automobile', 102, 90, 66), onPost('AB25', 154, 86, 34, 44)),
  route: pair(BUTTER, 'motorway', 'cloud-with-rain'),
  'autres-usagers': pair(SKY, 'person-biking', 'person-walking'),
  conducteur: pair(PEACH, 'smiling-face-with-sunglasses', 'no-mobile-phones'),
  divers: pair(BUTTER, 'identification-card', 'balance-scale'),
  'prendre-quitter-le-vehicule': pair(SKY, 'oncoming-automobile', 'key'),
  securite: pair(PEACH, 'seat', 'teddy-bear'),
  'mecanique-equipement': pair(BUTTER, 'toolbox', 'gear'),
  environnement: pair(SKY, 'deciduous-tree', 'electric-plug'),
  'accident-secours': pair(PEACH, 'ambulance', 'safety-vest'),
  autre: pair(BUTTER, 'books', 'light-bulb'),
};

/**
 * Exactly three, as the tuple demands: the posts stand at 62, 172 and 282, and boards 94 wide then
 * reach from x 15 to 329 of 343. A fourth would fall outside.
 */
const signs = (...names: [Sign, Sign, Sign]) =>
  picture(
    343,
    184,
    hills(343, 184, SKY) + names.map((name, i) => onPost(name, 62 + i * 110, 172, 76, 94)).join(''),
  );

/** A night's drive, with the lights' tell-tale enlarged in a corner. */
const lit = (name: Telltale, scene: Scene) =>
  draw(scene).replace(
    /<\/svg>$/,
    `${rect(16, 16, 132, 116, '#1B1D22', 24, 'stroke="#fff" stroke-width="4"')}${telltale(name, 82, 74, 96)}</svg>`,
  );
/**
 * `as const` keeps the words as literal types, without which the scenes that spread these would
 * not fit `Scene`.
 */
const night = { view: 'road', time: 'night', mirror: false } as const;
const fog = { view: 'road', place: 'country', weather: 'fog', mirror: false } as const;

/** A stretch of road that repeats beside a sheet. */
const WAY = 'M80-60V0c0 120 50 140 50 240S30 380 30 480s50 120 50 240v60';

/**
 * File names again, as with the themes. The road of `route` is at x 80 both at the top and at the
 * bottom, and its path runs 60 beyond each edge, so copies set one below the other join without a
 * gap.
 */
const sheets: Record<string, string> = {
  route: `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="720">${
    stroke(WAY, SKY, 48) + stroke(WAY, '#fff', 4, 'stroke-dasharray="20 20"')
  }</svg>`,
  danger: signs('A13b', 'A15b', 'A1c'),
  interdiction: signs('B1', 'B14:50', 'B9b'),
  obligation: signs('B21b', 'B22a', 'B26'),
  indication: signs('C1a', 'C20a', 'C12'),
  stationnement: signs('B6a1', 'B6d', 'B6a2'),
  'angles-morts': draw({
    view: 'top',
    layout: 'one-way',
    blindSpots: true,
    vehicles: [
      { us: true, from: 'west', along: 60, lane: 1 },
      { kind: 'motorcycle', from: 'west', along: 50, lane: 2 },
    ],
  }),
  'feux-position': lit('side-lights', { ...night, place: 'city', lamps: true, beams: 'side' }),
  'feux-croisement': lit('low-beam', {
    ...night,
    place: 'country',
    beams: 'low',
    vehicles: [{ kind: 'car', lane: -1, at: 26 }],
  }),
  'feux-route': lit('high-beam', { ...night, place: 'forest', beams: 'high' }),
  'brouillard-avant': lit('front-fog', { ...fog, beams: 'low' }),
  'brouillard-arriere': lit('rear-fog', {
    ...fog,
    vehicles: [{ kind: 'car', at: 13, lights: 'rear-fog' }],
  }),
};

// Each key names a folder, which is removed whole so that pictures no longer in the tables do not
// linger. `force` lets a first run pass without it, but `mkdir` makes one level only:
// `public/quorna-assets` must be there.
for (const [name, pictures] of Object.entries({ courses: themes, 'recap-sheets': sheets })) {
  const folder = new URL(`public/quorna-assets/${name}/`, root);
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder);
  for (const [file, svg] of Object.entries(pictures)) {
    await writeFile(new URL(`${file}.svg`, folder), `${svg}\n`);
  }
}
