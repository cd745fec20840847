/*
 * Works out which stretches beside the road must stay free of houses, hedges and trees, as
 * distances ahead in metres, for each side. A junction decides alone; without one, a railway or
 * crossing tram rails open both sides.
 */
import type { RoadScene } from '../scene.ts';
import type { Gap } from './buildings.ts';

/** Openings that side roads make in rows of houses and hedges. */
export function gaps(scene: RoadScene): { left: Gap[]; right: Gap[] } {
  const junction = scene.junction;
  if (!junction) {
    // With a railway at 30 both sides open from 28 to 38.
    const rails = scene.railway?.at ?? (scene.tramRails === 'across' ? 14 : undefined);
    const open = rails === undefined ? [] : [{ from: rails - 2, to: rails + 8 }];
    return { left: open, right: open };
  }
  const at = junction.at ?? 22;
  const narrow = junction.kind === 'driveway-right' || junction.kind === 'dirt-right';
  // A side road at 22 opens 20.2 to 30.8, a narrow one only to 26.5.
  const gap =
    junction.kind === 'roundabout'
      ? { from: at - 5, to: at + 42 }
      : { from: at - 1.8, to: at + (narrow ? 4.5 : 8.8) };
  return {
    left: ['left', 'crossroads', 'T', 'roundabout'].includes(junction.kind) ? [gap] : [],
    right: junction.kind === 'left' ? [] : [gap],
  };
}

export const inGap = (list: Gap[], z: number, room = 1) =>
  list.some((gap) => z > gap.from - room && z < gap.to + room);
