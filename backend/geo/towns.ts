import { readFileSync } from 'node:fs';
import { plain } from '../school/places.ts';
import { chance } from './chance.ts';

export interface Spot {
  latitude: number;
  longitude: number;
}

export interface Town extends Spot {
  name: string;
  /** The name without accents, capitals and signs. */
  key: string;
  /** The first is that of its centre. */
  postcodes: string[];
  population: number;
}

/** The towns of France from a thousand people, the largest first (GeoNames, CC BY 4.0; La Poste). */
export const towns: Town[] = readFileSync(new URL('towns.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n')
  .map((line) => {
    const [name = '', postcodes = '', latitude, longitude, population] = line.split('|');
    return {
      name,
      key: plain(name),
      postcodes: postcodes.split(' '),
      latitude: Number(latitude),
      longitude: Number(longitude),
      population: Number(population),
    };
  });

const KM_PER_DEGREE = 111.195;
const radians = (degrees: number): number => (degrees * Math.PI) / 180;

export function kilometres(from: Spot, to: Spot): number {
  const half = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;
  const across = Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude));
  const share = half(to.latitude - from.latitude) + across * half(to.longitude - from.longitude);
  return 2 * 6371 * Math.asin(Math.sqrt(share));
}

/** With their `distance` in kilometres, the nearest first. */
export function byDistance<T extends Spot>(
  spots: readonly T[],
  from: Spot,
): (T & { distance: number })[] {
  return spots
    .map((spot) => ({ ...spot, distance: kilometres(from, spot) }))
    .sort((a, b) => a.distance - b.distance);
}

/** How far a town reaches, in kilometres. */
export const radiusOf = (town: Town): number => Math.sqrt(town.population) / 250;

/** The town in which a spot lies, or the one whose edge is nearest. */
export function nearestTown(spot: Spot): Town {
  let [nearest, least] = [towns[0]!, Infinity];
  for (const town of towns) {
    const distance = kilometres(spot, town) - radiusOf(town);
    if (distance < least) [nearest, least] = [town, distance];
  }
  return nearest;
}

/** Somewhere in the town, always the same for the same keys. */
export function spotIn(town: Town, ...keys: (string | number)[]): Spot {
  const angle = 2 * Math.PI * chance('angle', town.key, ...keys);
  const degrees = (radiusOf(town) * Math.sqrt(chance(town.key, ...keys))) / KM_PER_DEGREE;
  const east = (degrees * Math.cos(angle)) / Math.cos(radians(town.latitude));
  return {
    latitude: Number((town.latitude + degrees * Math.sin(angle)).toFixed(5)),
    longitude: Number((town.longitude + east).toFixed(5)),
  };
}
