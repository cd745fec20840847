import { type Gearbox, gearboxes } from '../../core/records/gearbox';
import type { NearestMeetingPoint } from '../../core/meeting-points/meeting-point';
import { GEARBOXES } from './gearboxes';

export interface ActiveMeetingPoint extends Omit<NearestMeetingPoint, 'more_15km_radius'> {
  /** "bvm", "bva" or "all", in any case. */
  gearbox_type: string;
}

/** The meeting points within 15 km, or else the one that is nearest beyond. */
export interface Surroundings {
  points: readonly [ActiveMeetingPoint, ...ActiveMeetingPoint[]];
  isFar: boolean;
  teachers: number;
}

export const gearboxOf = (point: ActiveMeetingPoint) => String(point.gearbox_type).toLowerCase();

/** The gearbox that all these points have, and no other: there is then nothing to choose. */
export function onlyGearbox(points: readonly ActiveMeetingPoint[]): Gearbox | null {
  const isOnly = (gearbox: string) =>
    points.length > 0 && points.every((point) => gearboxOf(point) === gearbox);
  return gearboxes.find(isOnly) ?? null;
}

/** The good news about the instructors, around its words in bold; null without any. */
export function availabilityNews({ points, teachers }: Surroundings) {
  if (teachers <= 0) return null;
  const end = ' à cet endroit ! Tu pourras également changer de moniteur à tout moment.';
  const start = 'Bonne nouvelle, il y a ';
  if (teachers < 5) return { start: `${start}bien des enseignants`, bold: '', end };
  const only = onlyGearbox(points);
  const those = only ? [only] : gearboxes;
  const words = those.map((one) => GEARBOXES[one].instructors).join(' et en boîte ');
  return { start, bold: `${teachers} enseignants`, end: ` en boîte ${words}${end}` };
}

/** It describes the meeting point, not the address typed: prices follow the point. */
export const locationAnswer = (point: ActiveMeetingPoint) => ({
  zipcode: point.zipcode || null,
  city_name: point.city || null,
  address: point.name || null,
  latitude: point.position?.lat ?? null,
  longitude: point.position?.lng ?? null,
  gearbox_type: point.gearbox_type,
  driving_department: point.departement,
});
