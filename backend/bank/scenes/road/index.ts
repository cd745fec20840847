import { cockpit } from '../cockpit/index.ts';
import { animal } from '../people/animals.ts';
import { onFoot } from '../people/index.ts';
import type { RoadScene, SignPost } from '../scene.ts';
import { onRoad } from '../vehicles/index.ts';
import { levelCrossing, signPost, streetLamp, trafficLight } from './posts.ts';
import { scenery } from './scenery.ts';
import { surface } from './surface.ts';
import { thing, train } from './things.ts';
import { View } from './view.ts';
import { dusk, falling, isDark, lowSun, night, veil, VEILS } from './weather.ts';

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
  const posts = new Map<string, SignPost[]>();
  for (const one of signs) {
    const it: SignPost = typeof one === 'string' ? { sign: one } : one;
    const key = `${it.side ?? 'right'} ${it.at ?? 11}`;
    posts.set(key, [...(posts.get(key) ?? []), it]);
  }
  return [...posts.values()];
}

function items(v: View, scene: RoadScene): Item[] {
  const dark = isDark(scene);
  const posts = scene.signs ?? [];
  const all: Item[] = [
    ...(scene.vehicles ?? []).map((it, i) => ({
      at: it.at ?? 18,
      svg: onRoad(v, it.kind === 'car' ? { colour: COLOURS[i % COLOURS.length], ...it } : it, dark),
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
    ...gathered(posts).map((it) => ({ at: it[0]!.at ?? 11, svg: signPost(v, it), shines: true })),
    ...(scene.lights ?? []).map((it) => ({
      at: it.at ?? 13,
      svg: trafficLight(v, it),
      shines: true,
    })),
  ];
  if (scene.railway) {
    all.push({ at: scene.railway.at - 0.6, svg: levelCrossing(v, scene.railway), shines: true });
    if (scene.railway.train)
      all.push({ at: scene.railway.at + 1.5, svg: train(v, scene.railway.at + 1.5) });
  }
  if (scene.island)
    all.push({ at: scene.island, svg: thing(v, { kind: 'island', at: scene.island }) });
  if (scene.lamps)
    for (const z of [45, 28, 15])
      all.push({
        at: z,
        svg: streetLamp(v, v.edge + 0.6, z, dark) + streetLamp(v, v.left - 0.6, z + 6, dark),
        shines: dark,
      });
  return all.filter((it) => it.at <= v.far + 6).sort((a, b) => b.at - a.at);
}

export function road(scene: RoadScene): string {
  const v = new View(scene);
  const { behind, beside } = scenery(v, scene);
  let s = behind + surface(v, scene) + beside;
  const veils = [...(VEILS[scene.weather ?? ''] ?? [])];
  const isNight = scene.time === 'night';
  const all = items(v, scene);
  let above = '';
  for (const it of all) {
    while (veils[0] && veils[0][0] > it.at) s += veil(scene, v, ...veils.shift()!);
    if (isNight && it.shines) above += it.svg;
    else s += it.svg;
  }
  for (const one of veils) s += veil(scene, v, ...one);
  if (isNight) s += night(scene, v) + above;
  else if (scene.time === 'dusk') s += dusk();
  else if (scene.time === 'low-sun') s += lowSun(v);
  return s + falling(scene) + cockpit(scene);
}
