/*
 * Prepares the answer about one meeting point for its sheet: teachers filtered by gearbox, days in
 * order, hours as text.
 */
import type { MeetingPointDetails, PointTeacher } from '../../../core/meeting-points/meeting-point';
import { isAutomatic } from '../../../core/records/gearbox';

/** What the sheet of a meeting point shows. */
export interface LocationDetails {
  name: string;
  distance?: number;
  /** Missing while they load. */
  teachers?: readonly PointTeacher[];
  hours?: readonly { day: string; hours: string }[];
}

const DAYS = new Map([
  ['0-Sunday', 'Dim.'],
  ['1-Monday', 'Lun.'],
  ['2-Tuesday', 'Mar.'],
  ['3-Wednesday', 'Mer.'],
  ['4-Thursday', 'Jeu.'],
  ['5-Friday', 'Ven.'],
  ['6-Saturday', 'Sam.'],
  ['7-Sunday', 'Dim.'],
]);

/**
 * A key that isn't in the map is shown as it came. Sunday is known under both 0 and 7.
 */
export const dayFormat = (key: string): string => DAYS.get(key) ?? key;

/** "8:30" is "8h30", and "8:0" is "8h00". */
export function timeFormat(time: string | null | undefined): string {
  if (!time) return '';
  // "8" has no second part, so the default makes it "8h00"; padStart turns the "0" of "8:0" into
  // "00".
  const [hours, minutes = '00'] = String(time).split(':');
  return `${hours}h${minutes.padStart(2, '0')}`;
}

export function locationDetails(
  { location, teachers, day_of_week }: MeetingPointDetails,
  opened: LocationDetails,
  gearbox: string,
): LocationDetails {
  // Name and distance fall back on or come from what the sheet already showed. Days sort by the
  // digit that begins their key, so 0-Sunday leads and 7-Sunday closes the week; toSorted leaves
  // the answer's own array alone.
  return {
    name: location.name || opened.name,
    distance: opened.distance,
    teachers: teachers.filter(
      ({ automatic_car }) => gearbox === 'all' || isAutomatic(gearbox) === Boolean(automatic_car),
    ),
    hours: day_of_week
      .toSorted((a, b) => a.key.localeCompare(b.key))
      .map(({ key, min_hour, max_hour }) => ({
        day: dayFormat(key),
        hours: `${timeFormat(min_hour)} - ${timeFormat(max_hour)}`,
      })),
  };
}
