/*
 * Finds out whether lessons can be had near a place, and shapes the place as an answer for the
 * server. The nearest points are asked for only when the first lookup succeeds with an empty list;
 * a failure of either is returned as it came.
 */
import type { NearestMeetingPoint } from '../../core/meeting-points/meeting-point';
import type { PointsDeRendezVousService } from '../../core/meeting-points/points-de-rendez-vous-service';
import { success, type Result } from '../../core/result';
import type { Place } from '../../platform/map/geocoder';
import type { Position } from '../../platform/map/position';

/** No far points: lessons can be had nearby. */
export interface Reach {
  far: readonly NearestMeetingPoint[];
}

/** Null where the nearest point is within reach but has no lessons to give. */
export async function reachOf(
  points: PointsDeRendezVousService,
  { lat, lng }: Position,
  gearbox: string | null,
): Promise<Result<Reach | null>> {
  const near = await points.fetchByCoordinates(lat, lng, false, gearbox);
  if (!near.ok) return near;
  if (near.value.length) return success({ far: [] });
  const nearest = await points.fetchNearestLocation(lat, lng, gearbox);
  if (!nearest.ok) return nearest;
  const far = nearest.value.filter(({ name, zipcode }) => name && zipcode);
  const [first] = nearest.value;
  // The nearest point must itself have survived the filter: without a name or zipcode it is
  // missing from `far`, and the result is null.
  return success(first.more_15km_radius && first === far[0] ? { far } : null);
}

export const locationAnswer = ({ postcode, city, label, position }: Place) => ({
  zipcode: postcode || null,
  city_name: city || null,
  address: label || null,
  latitude: position.lat,
  longitude: position.lng,
});
