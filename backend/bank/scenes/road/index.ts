/*
 * Draws the whole road scene as one SVG string, from the back to the front. A View is made first
 * and put on the stage, since spots and drawings are measured with it. Scenery and surface come
 * next, then the loose items sorted from far to near, with the veils of the weather slipped in
 * between them by distance. At night the shining items wait in a second string that goes over the
 * darkness. Falling weather, windscreen and cockpit close the drawing, so they cover all the rest.
 */
import { cockpit } from '../cockpit/index.ts';
import { animal, animalX } from '../people/animals.ts';
import { onFoot, personX } from '../people/index.ts';
import type { RoadScene, SignPost } from '../scene.ts';
import type { Spot, Stage } from '../stage.ts';
import { onRoad } from '../vehicles/index.ts';
import { acrossTheRoad } from './kerb.ts';
import { levelCrossing, signBacks, signPost, streetLamp, trafficLight } from './posts.ts';
import { scenery } from './scenery.ts';
import { surface } from './surface.ts';
import { thing, thingX, train } from './things.ts';
import { View } from './view.ts';
import { dusk, falling, isDark, lowSun, night, stars, veil, VEILS, windscreen } from './weather.ts';

/** A thing at its distance; what shines is drawn above the darkness. */
interface Item {
  at: number;
  svg: string;
  shines?: boolean;
}

/** Cars without a colour of their own. */
const COLOURS = ['blue', 'red', 'grey', 'white', 'green'] as const;

/** Signs of one place share a post. */
function gathered(signs: NonNullable<RoadScene['signs']>): SignPost[][] {
  // Side and distance make the key, with the same defaults as the drawing code, so a bare sign
  // name and one placed at 11 on the right meet on one post. The map keeps the order of first
  // appearance, and signs on a post keep theirs.
  const posts = new Map<string, SignPost[]>();
  for (const one of signs) {
    const it: SignPost = typeof one === 'string' ? { sign: one } : one;
    const key = `${it.side ?? 'right'} ${it.at ?? 11}`;
    posts.set(key, [...(posts.get(key) ?? []), it]);
  }
  return [...posts.values()];
}

/** Notes the things that don't do so while they are drawn. */
function nameSpots(v: View, scene: RoadScene, stage: Stage): void {
  for (const it of scene.people ?? [])
    stage.count(
      'person',
      v.spot(
        personX(v, it),
        it.at ?? 10,
        it.kind === 'group' ? 1.5 : 0.8,
        it.kind === 'child' ? 1.4 : 1.9,
      ),
    );
  for (const it of scene.animals ?? [])
    stage.count('animal', v.spot(animalX(v, it), it.at ?? 14, 1.8, 1.5));
  for (const it of scene.things ?? []) {
    // Width and height in metres of the spot: a crash is 5 by 1.8, a ball 0.4 by 0.3.
    const [wide, high] =
      it.kind === 'ball' ? [0.4, 0.3] : it.kind.endsWith('crash') ? [5, 1.8] : [1.8, 1.2];
    stage.count('thing', v.spot(thingX(v, it), it.at ?? 14, wide, high));
  }
  const middle = (v.left + v.edge) / 2;
  if (scene.junction)
    stage.name('junction', v.spot(middle, (scene.junction.at ?? 22) + 3, 15, 0.3));
  if (scene.zebra) stage.name('zebra', v.spot(middle, scene.zebra + 1, v.edge - v.left, 0.1));
  stage.name('centre', v.spot(v.centre, 8, 1.2, 0.4));
}

/**
 * Each drawing is made here at once, in scene order, and signs and lights report their spots while
 * this happens. Sorting and filtering come after, so they change neither the order of the reports
 * nor their number.
 */
function items(v: View, scene: RoadScene, stage: Stage): Item[] {
  const seen = (kind: string) => (spot: Spot) => stage.count(kind, spot);
  const dark = isDark(scene);
  const posts = scene.signs ?? [];
  const all: Item[] = [
    ...(scene.vehicles ?? []).map((it, i) => ({
      at: it.at ?? 18,
      svg: onRoad(
        v,
        it.kind === 'car' ? { colour: COLOURS[i % COLOURS.length], ...it } : it,
        dark,
        stage,
      ),
      shines: dark && it.lights !== 'off',
    })),
    ...(scene.people ?? []).map((it) => ({
      at: it.at ?? 10,
      svg: onFoot(v, it),
      shines: it.vest || it.signal === 'lamp',
    })),
    ...(scene.animals ?? []).map((it) => ({ at: it.at ?? 14, svg: animal(v, it) })),
    ...(scene.things ?? []).map((it) => ({
      at: it.at ?? 14,
      svg: thing(v, it),
      shines: it.kind === 'triangle' || it.kind === 'cones',
    })),
    ...gathered(posts).map((it) => ({
      at: it[0]!.at ?? 11,
      svg: signPost(v, it, seen('sign')),
      shines: true,
    })),
    ...(scene.lights ?? []).map((it) => ({
      at: it.at ?? 13,
      svg: trafficLight(v, it, seen('light')),
      shines: true,
    })),
  ];
  if (scene.railway) {
    // The barrier sorts 0.6 before the rails and the train 1.5 behind their start, so the train is
    // drawn first and passes behind the barrier.
    all.push({ at: scene.railway.at - 0.6, svg: levelCrossing(v, scene.railway), shines: true });
    if (scene.railway.train)
      all.push({ at: scene.railway.at + 1.5, svg: train(v, scene.railway.at + 1.5) });
  }
  if (scene.junction?.others)
    all.push({ at: (scene.junction.at ?? 22) + 6, svg: signBacks(v, scene.junction) });
  if (scene.island)
    all.push({ at: scene.island, svg: thing(v, { kind: 'island', at: scene.island }) });
  if (scene.lamps)
    for (const z of [45, 28, 15])
      all.push({
        at: z,
        svg: streetLamp(v, v.edge + 0.6, z, dark) + streetLamp(v, v.left - 0.6, z + 6, dark),
        shines: dark,
      });
  // Farthest first, so that nearer things cover those behind. Items up to 6 beyond the visible
  // distance are kept.
  return all.filter((it) => it.at <= v.far + 6).sort((a, b) => b.at - a.at);
}

/** `marks` gives what a correction lays on the ground. */
export function road(scene: RoadScene, stage: Stage, marks: (v: View) => string): string {
  // The stage must have the view before anything below reports a spot.
  const v = (stage.view = new View(scene));
  nameSpots(v, scene, stage);
  const { behind, beside } = scenery(v, scene);
  // From the kerb only the backdrop of the scenery is used; what stands beside the road is left
  // out.
  let s = behind + (scene.from === 'kerb' ? acrossTheRoad(v, scene) : surface(v, scene) + beside);
  // A copy, because the loop below shifts veils off the list and would otherwise empty the shared
  // table.
  const veils = [...(VEILS[scene.weather ?? ''] ?? [])];
  const isNight = scene.time === 'night';
  const all = items(v, scene, stage);
  // Stars and marks start the upper string, so darkness does not dim them and shining items still
  // stand over the marks.
  let above = isNight ? stars(scene) + marks(v) : '';
  if (!isNight) s += marks(v);
  for (const it of all) {
    // A veil goes down before the first item nearer than itself. With veils at 40 and 20, an item
    // at 30 is drawn over the first and under the second. This needs the veils in order from far
    // to near.
    while (veils[0] && veils[0][0] > it.at) s += veil(scene, v, ...veils.shift()!);
    if (isNight && it.shines) above += it.svg;
    else s += it.svg;
  }
  // Veils nearer than the last item are still waiting here and cover all the items.
  for (const one of veils) s += veil(scene, v, ...one);
  if (isNight) s += night(scene, v) + above;
  else if (scene.time === 'dusk') s += dusk();
  else if (scene.time === 'low-sun') s += lowSun(v);
  return s + falling(scene) + windscreen(scene) + cockpit(scene, v, stage);
}
