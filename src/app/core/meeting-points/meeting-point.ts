/*
 * Describes meeting points as the services hand them on, once the readers have added `position` to
 * the servers' fields. Records are cast to these types without a check of each field, so the
 * optional and nullable members tell callers what may be missing. Where `position` can be null,
 * the reader keeps points without a place; where it can't, `pointsOf` has dropped them.
 */
import type { Position } from '../../platform/map/position';
import type { Gearbox } from '../records/gearbox';

export type GearboxType = 'all' | Gearbox;

/** Where lessons start. The services turn the servers' coordinates into a `position`. */
export interface MeetingPoint {
  id: string;
  name: string;
  city: string;
  position: Position;
  gearbox_type: GearboxType;
  /** Kilometres from the searched position. */
  distance?: number;
}

export interface MeetingPointSummary {
  id: string;
  name: string;
  active: boolean;
  position: Position;
  distance?: number;
}

export interface OpeningDay {
  /** From "0-Sunday" to "7-Sunday". */
  key: string;
  min_hour: string;
  max_hour: string;
}

export interface PointTeacher {
  picture_url?: string | null;
  first_name: string;
  car_model?: string | null;
  rating: number;
  nb_rating: number;
  automatic_car: boolean;
  /** These two come only with `MeetingPointDetails`. */
  gender?: string;
  car_brand?: string | null;
}

export interface MeetingPointWeek {
  day_of_week: readonly OpeningDay[];
  teachers: readonly PointTeacher[];
}

export interface MeetingPointDetails extends MeetingPointWeek {
  /**
   * Nothing checks that the name came with the answer, so it may be absent.
   */
  location: { name?: string | null };
}

export interface MeetingPointAvailability extends MeetingPointWeek {
  /**
   * `fetchByCoordinates` sorts by this distance, nearest first.
   */
  location: { name: string; distance: number; position: Position | null };
}

export interface NearestMeetingPoint {
  name: string;
  zipcode: string | null;
  city: string | null;
  position: Position | null;
  distance?: number;
  more_15km_radius: boolean;
  departement: { number: string; department: string; pricing_zone_id: number } | null;
}
