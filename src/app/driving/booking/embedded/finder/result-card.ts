/*
 * Shapes the service's answers into the cards of the finder and ratings into icon names. Cards of
 * a search are built on those of a pin and add the distance, so the week and the gearbox kind
 * follow the same rules in both.
 */
import { distanceText } from '../../../../core/meeting-points/formats';
import type {
  MeetingPointAvailability,
  MeetingPointSummary,
  MeetingPointWeek,
  PointTeacher,
} from '../../../../core/meeting-points/meeting-point';
import type { Position } from '../../../../platform/map/position';

export interface ResultCard {
  address: string;
  distance: string | null;
  position: Position | null;
  horaires: readonly { day: string; horaire: string }[];
  teachers: readonly PointTeacher[];
  gearboxTypeOnLocation: 'BVM' | 'BVA' | 'ALL' | null;
}

const WEEK = [
  ['LUN', '1-Monday'],
  ['MAR', '2-Tuesday'],
  ['MER', '3-Wednesday'],
  ['JEU', '4-Thursday'],
  ['VEN', '5-Friday'],
  ['SAM', '6-Saturday'],
  ['DIM', '0-Sunday'],
] as const;

export function cardOfResult({ location, ...week }: MeetingPointAvailability): ResultCard {
  const card = cardOfPin(location, week);
  const distance = distanceText(Number(location.distance));
  // A week without a single day drops its seven dashes here; cardOfPin keeps them.
  return { ...card, distance, horaires: week.day_of_week.length ? card.horaires : [] };
}

export function cardOfPin(
  { name, position }: Pick<MeetingPointSummary, 'name'> & Pick<ResultCard, 'position'>,
  { day_of_week, teachers }: MeetingPointWeek,
): ResultCard {
  // Goes through WEEK and not the answer, so the order is fixed and a missing day still gets a
  // row.
  const horaires = WEEK.map(([day, key]) => {
    const open = day_of_week.find((one) => one.key === key);
    return { day, horaire: open ? `${open.min_hour} - ${open.max_hour}` : '-' };
  });
  // The set holds each kind once: automatic cars [false, true] give BVM and BVA, so other is
  // filled and the result is 'ALL'. [true, true] leaves only BVA, and no teachers leave null.
  const [kind = null, other] = new Set(teachers.map((one) => (one.automatic_car ? 'BVA' : 'BVM')));
  const gearboxTypeOnLocation = other ? 'ALL' : kind;
  return { address: name, distance: null, position, horaires, teachers, gearboxTypeOnLocation };
}

/** The icons of a rating out of five. */
export function starsOf(rating: number): string[] {
  // For 3.5 the places 0 to 2 are full, place 3 is half because 3.5 lies between 3 and 4, and
  // place 4 is empty. Any fraction counts as a half, 3.1 too.
  return [0, 1, 2, 3, 4].map((i) =>
    rating >= i + 1 ? 'StarFill' : rating > i ? 'StarHalf' : 'Star',
  );
}
