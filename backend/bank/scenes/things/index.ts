/*
 * Composes the picture of a thing from two SVG strings, a backdrop and the thing itself.
 * thingScene picks the backdrop from the scene's place, or from the kind of thing when no place is
 * given, and inner hands the scene to the drawing function for that kind. The thing is joined
 * second and so lies on top. Both halves must use the same coordinate space, and the stage is
 * passed on to the document drawing alone.
 */
import type { ThingScene } from '../scene.ts';
import type { Stage } from '../stage.ts';
import { circle, path, rect } from '../svg.ts';
import { parkedCar } from './car.ts';
import { casualty } from './casualty.ts';
import { control } from './controls.ts';
import { documentScene, phoneScene } from './documents.ts';
import { boot, engine, level, tyre } from './objects.ts';
import { bars, drinks, kit, pictos } from './shelf.ts';
import { fuel, medicine } from './supplies.ts';
import { board, groove, jumpLeads, sidewall, tread } from './workshop.ts';

/**
 * Size of every backdrop. The drawings rely on it through fixed numbers such as the centre at x =
 * 383, so changing it here does not move them.
 */
const [W, H] = [767, 326];

/**
 * The Record type asks for an entry for each place, so a new place does not compile without a
 * backdrop.
 */
const BACKDROPS: Record<NonNullable<ThingScene['place']>, () => string> = {
  // The circle's centre lies far below the picture: 760 - 560 puts its top at y = 200, and just a
  // shallow curve of ground shows.
  plain: () => rect(0, 0, W, H, '#E2F1FB') + circle(383, 760, 560, '#D2E8F7'),
  // The hills reach down to y = 240 so that the verge and the road, drawn after them, hide their
  // straight lower edge.
  road: () =>
    rect(0, 0, W, H, '#CDEBF8') +
    path(
      'M90 70a18 18 0 0 1 6-35 26 26 0 0 1 50-5 21 21 0 0 1 15 40zM610 84a14 14 0 0 1 4-27 20 20 0 0 1 38-4 16 16 0 0 1 12 31z',
      '#fff',
    ) +
    path('M0 196q190-70 400-20 190-50 367 4v60H0z', '#A9D49A') +
    rect(0, 216, W, 20, '#9CCB8C') +
    rect(0, 232, W, 94, '#6B7280') +
    [20, 220, 420, 620].map((x) => rect(x, 300, 110, 7, '#fff')).join(''),
  // Every tin stands on the shelf at y = 50: what is added to the height of each second one is
  // also taken off its y, as in 12 + 38 = 50 against 20 + 30 = 50.
  garage: () =>
    rect(0, 0, W, H, '#D9DEE3') +
    rect(0, 246, W, 80, '#A9B2BC') +
    rect(40, 50, 180, 12, '#8A5A3C') +
    [50, 86, 130, 170]
      .map((x, i) =>
        rect(
          x,
          50 - 30 - (i % 2) * 8,
          28,
          30 + (i % 2) * 8,
          ['#D64532', '#3B82C4', '#F5B82E', '#2F8A5B'][i]!,
          3,
        ),
      )
      .join('') +
    rect(560, 20, 150, 110, '#C3CAD1', 4) +
    [580, 616, 652].map((x) => rect(x, 36, 10, 70, '#5E6672', 4)).join(''),
  home: () =>
    rect(0, 0, W, H, '#CDEBF8') +
    rect(0, 200, W, 60, '#9CCB8C') +
    rect(430, 76, 270, 150, '#FBE3C6') +
    path('M410 80L565 10l155 70z', '#D98B63') +
    rect(470, 110, 50, 46, '#DDF0F7', 3) +
    rect(620, 110, 50, 46, '#DDF0F7', 3) +
    rect(550, 140, 46, 86, '#2C6E8F', 3) +
    circle(110, 120, 56, '#7DB668') +
    rect(104, 150, 12, 80, '#8A5A3C') +
    rect(0, 236, W, 90, '#CFC5B8'),
  // The crescent is a light disc with a second disc in the sky's colour shifted over it, so the
  // two dark blues must stay equal.
  night: () =>
    rect(0, 0, W, H, '#1B2A4A') +
    circle(660, 56, 22, '#F4F5F6') +
    circle(670, 50, 20, '#1B2A4A') +
    [
      [90, 50],
      [210, 84],
      [330, 36],
      [480, 70],
      [580, 110],
      [120, 130],
    ]
      .map(([x, y]) => circle(x!, y!, 2.5, '#fff'))
      .join('') +
    rect(0, 250, W, 76, '#26314A'),
};
/** What stands on the ground stands on a road unless told otherwise. */
const OUTSIDE = new Set<ThingScene['thing']>(['car', 'casualty', 'board']);

/**
 * With no default case, a new kind of thing is caught by the compiler under strict null checks
 * once the declared string result is not met.
 */
function inner(scene: ThingScene, stage: Stage): string {
  switch (scene.thing) {
    case 'tyre':
      return tyre(scene);
    case 'groove':
      return groove(scene);
    case 'tread':
      return tread(scene);
    case 'sidewall':
      return sidewall(scene);
    case 'jump-leads':
      return jumpLeads(scene);
    case 'board':
      return board(scene);
    case 'engine':
      return engine(scene);
    case 'level':
      return level(scene);
    case 'boot':
      return boot(scene);
    case 'fuel':
      return fuel(scene);
    case 'medicine':
      return medicine(scene);
    case 'document':
      return documentScene(scene, stage);
    case 'phone':
      return phoneScene(scene);
    case 'kit':
      return kit(scene);
    case 'casualty':
      return casualty(scene);
    case 'car':
      return parkedCar(scene);
    case 'drinks':
      return drinks(scene);
    case 'bars':
      return bars(scene);
    case 'control':
      return control(scene);
    case 'pictos':
      return pictos(scene);
  }
}

/**
 * A car without a place stands on the road and a tyre gets the plain backdrop, while a given place
 * wins in both cases.
 */
export const thingScene = (scene: ThingScene, stage: Stage) =>
  BACKDROPS[scene.place ?? (OUTSIDE.has(scene.thing) ? 'road' : 'plain')]() + inner(scene, stage);
