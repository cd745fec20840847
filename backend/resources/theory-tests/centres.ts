/*
 * Derives the test centres from the list of towns once, when the module loads, and finds them by
 * id, department or distance in that one shared array.
 */
import { oneOf } from '../../geo/chance.ts';
import { byDistance, type Spot, spotIn, towns } from '../../geo/towns.ts';

export interface Centre extends Spot {
  id_laposte: string;
  site_name: string;
  address: string;
  zipcode: string;
  city: string;
  /** It has no slot to give. */
  isFull: boolean;
}

const ADDRESSES = ['4 place de la Poste', '27 avenue Jean Jaurès', '112 rue des Acacias'];
/** A town has each site from so many people on. */
const SITES = [
  ['Centre', 10_000],
  ['Gare', 80_000],
  ['Nord', 200_000],
] as const;
/**
 * Centres farther away are left out, so a search may give fewer than six, or none.
 */
const REACH_KM = 80;

/**
 * A town of 90,000 people gets "Centre" and "Gare". The id joins the town's place in the list and
 * the site's index, so "Gare" in the third town is "31"; reordering the towns changes the ids.
 */
const centres: Centre[] = towns.flatMap((town, place) =>
  SITES.filter(([, people]) => town.population >= people).map(([name], i) => ({
    id_laposte: `${place + 1}${i}`,
    site_name: `${town.name} ${name}`,
    address: oneOf(ADDRESSES, town.key, name),
    zipcode: town.postcodes[i] ?? town.postcodes[0]!,
    city: town.name,
    ...spotIn(town, 'exam', name),
    isFull: name === 'Nord',
  })),
);

export const centreById = (id: string): Centre | undefined =>
  centres.find(({ id_laposte }) => id_laposte === id);

/**
 * The department is matched as the start of the postcode: "75" finds 75001.
 */
export const centresIn = (department: string): Centre[] =>
  centres.filter(({ zipcode }) => zipcode.startsWith(department));

/** The six nearest, the nearest first. */
export const centresNear = (spot: Spot): Centre[] =>
  byDistance(centres, spot)
    .filter(({ distance }) => distance <= REACH_KM)
    .slice(0, 6);
