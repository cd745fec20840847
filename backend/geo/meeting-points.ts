/*
 * Builds the list of meeting points once, when the module loads, and answers questions about it.
 * Fixed points in Lyon come first, then invented ones for the other larger towns, and ids follow
 * that order. Searches by place or instructor use the active points only, while lookups by id also
 * find closed ones.
 */
import { gearboxes, isAutomatic } from '../../src/app/core/records/gearbox.ts';
import { type Department, departmentOf } from '../school/places.ts';
import { chance, oneOf } from './chance.ts';
import { type Instructor, inventInstructors, LYON_INSTRUCTORS } from './instructors.ts';
import { streetName } from './street-names.ts';
import { byDistance, type Spot, spotIn, type Town, towns } from './towns.ts';

export interface MeetingPoint extends Spot {
  id: number;
  name: string;
  line_1: string;
  zipcode: string;
  city: string;
  departement: Department;
  /** What its instructors drive. */
  gearbox_type: 'all' | 'bvm' | 'bva';
  active: boolean;
  instructors: Instructor[];
}

/** What counts as near, in kilometres. */
export const NEAR = 15;
const SMALLEST_TOWN = 20_000;
/**
 * Split at bars and line breaks, so a break may stand only between two names. The first name is
 * kept for the first point of a town.
 */
const NAMES = `Gare|Hôtel de ville|Lycée Jean Moulin|Médiathèque|Stade municipal|Place du Marché
Piscine|Université|Centre commercial|Théâtre|Parc des expositions|Hôpital`.split(/[|\n]/);

/** Name, address, postal code, position, instructors: a case of every kind, at ids 1 to 9. */
const LYON: [string, string, string, number, number, number[]][] = [
  ['Gare de la Part-Dieu', '5 place Charles Béraudier', '69003', 45.7606, 4.8595, [1, 2, 3, 4, 5]],
  ['Métro Charpennes', 'Place Charles Hernu', '69100', 45.7704, 4.8631, [1, 2, 3]],
  ['Métro Masséna', '60 cours Vitton', '69006', 45.7695, 4.8531, [1, 2, 4]],
  ['Métro Foch', '20 cours Franklin Roosevelt', '69006', 45.7688, 4.8443, [2, 5]],
  ['Parc de la Tête d’Or', '35 boulevard des Belges', '69006', 45.7742, 4.8496, [3, 6]],
  ['Place Bellecour', '1 place Bellecour', '69002', 45.7578, 4.832, [1, 3, 5]],
  ['Jean Macé', '2 place Jean Macé', '69007', 45.7454, 4.8424, [2, 3]],
  ['Halle Tony Garnier', '20 place Antonin Perrin', '69007', 45.7318, 4.8245, []],
  ['Ancienne gare des Brotteaux', '13 place Jules Ferry', '69006', 45.7669, 4.8594, []],
];
const CLOSED = 'Ancienne gare des Brotteaux';

type Given = Omit<MeetingPoint, 'id' | 'departement' | 'gearbox_type' | 'active'>;

/**
 * The points share the instructor objects, so one person at five points is one object.
 */
const inLyon = LYON.map(([name, line_1, zipcode, latitude, longitude, ids]): Given => ({
  name,
  line_1,
  zipcode,
  city: zipcode === '69100' ? 'Villeurbanne' : 'Lyon',
  latitude,
  longitude,
  instructors: LYON_INSTRUCTORS.filter(({ id }) => ids.includes(id)),
}));

function inventedIn(town: Town, rank: number): Given[] {
  // A town of 170,000 gets 2 + 2 = 4 points; the number of names is the upper limit, so that no
  // name comes twice in a town.
  const count = Math.min(2 + Math.floor(town.population / 80_000), NAMES.length);
  // Each town has its own hundred of ids, from 100 on, which keeps them apart from each other and
  // from the Lyon ones. Two more than the points are needed because the last point may take three:
  // with 4 points, slice(3, 6) uses up the team of 6.
  const team = inventInstructors((rank + 1) * 100, count + 2);
  const first = Math.floor(chance(town.key) * NAMES.length);
  // Index 0 stays 0 and gives the station. The others go round the remaining eleven names: with
  // `first` at 4, point 1 gets 1 + 5 = 6, the swimming pool.
  return Array.from({ length: count }, (_, i) => ({
    name: `${NAMES[i && 1 + ((first + i) % (NAMES.length - 1))]}, ${town.name}`,
    line_1: `${1 + Math.floor(chance(town.key, i) * 60)} rue ${streetName(town.key, i)}`,
    zipcode: i ? oneOf(town.postcodes, town.key, i) : town.postcodes[0]!,
    city: town.name,
    ...spotIn(town, 'point', i),
    // The first point of a town has both gearboxes.
    instructors: team.slice(i, i + (i ? oneOf([1, 2, 3], town.key, 'team', i) : 3)),
  }));
}

function gearboxOf(instructors: Instructor[]): MeetingPoint['gearbox_type'] {
  // Both kinds give "all", and so does a point without instructors, which therefore serves every
  // gearbox.
  const kinds = new Set(instructors.map(({ automatic_car }) => automatic_car));
  return kinds.size !== 1 ? 'all' : kinds.has(true) ? 'bva' : 'bvm';
}

/** About a thousand, in every larger town of the mainland and Corsica. Mende and Guéret have none. */
export const meetingPoints: MeetingPoint[] = [
  ...inLyon,
  ...towns
    .filter(({ population, latitude }) => population >= SMALLEST_TOWN && latitude > 41)
    .flatMap((town, rank) => (town.name === 'Lyon' ? [] : inventedIn(town, rank))),
].map((given, i) => ({
  ...given,
  id: i + 1,
  departement: departmentOf(given.zipcode)!,
  gearbox_type: gearboxOf(given.instructors),
  active: given.name !== CLOSED,
}));

/**
 * Filtered once at load; a later change to `active` wouldn't reach this list.
 */
export const activePoints = meetingPoints.filter(({ active }) => active);

export function meetingPoint(id: unknown): MeetingPoint | undefined {
  // Compared as texts, so that 3 and "3" from a path both match, but "03" doesn't.
  return meetingPoints.find((point) => String(point.id) === String(id));
}

/**
 * An instructor can be found only through a point. The same one may stand at several, and the
 * first mention is enough.
 */
export function instructor(id: unknown): Instructor | undefined {
  return meetingPoints
    .flatMap(({ instructors }) => instructors)
    .find((one) => String(one.id) === String(id));
}

export function pointsOf({ id }: Instructor): MeetingPoint[] {
  return activePoints.filter(({ instructors }) => instructors.some((one) => one.id === id));
}

/** Whether the cars must be automatic; null for any, which all stands for that is no gearbox. */
const wantsAutomatic = (gearbox = ''): boolean | null =>
  gearboxes.some((one) => one === gearbox.toLowerCase()) ? isAutomatic(gearbox) : null;

export function serves({ gearbox_type }: MeetingPoint, gearbox?: string): boolean {
  // A point for "bvm" asked for "BVA" compares true with [null, false] and is left out; null, for
  // no wish, is in both lists.
  return gearbox_type === 'all' || [null, gearbox_type === 'bva'].includes(wantsAutomatic(gearbox));
}

export function instructorsAt({ instructors }: MeetingPoint, gearbox?: string): Instructor[] {
  const wanted = wantsAutomatic(gearbox);
  // May be empty even where the point serves the gearbox, as it is for a point without
  // instructors.
  return instructors.filter(({ automatic_car }) => [null, automatic_car].includes(wanted));
}

export type NearPoint = MeetingPoint & { distance: number };

/** The active points that serve the gearbox, the nearest first, at most `within` kilometres away. */
export function nearestPoints(from: Spot, gearbox?: string, within = NEAR): NearPoint[] {
  const serving = activePoints.filter((point) => serves(point, gearbox));
  // The limit itself still counts as near.
  return byDistance(serving, from).filter(({ distance }) => distance <= within);
}
