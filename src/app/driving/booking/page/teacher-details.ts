/*
 * Flattens an instructor's profile into the plain values their sheet shows, with a fallback for
 * each figure that may be missing. The type is inferred from the function's result, so a field
 * added there reaches the components that take `TeacherDetails`.
 */
import { listOf } from '../../../core/records/documents';
import type { Id, TeacherProfile } from '../offered/teachers';

export type TeacherDetails = ReturnType<typeof teacherDetails>;

/** An instructor as their sheet shows them. */
export function teacherDetails(id: Id, profile: TeacherProfile) {
  // Both may be missing, hence the `?.` below.
  const { stats, vehicle } = profile;
  return {
    id,
    bookable: Boolean(profile.bookable),
    photo: profile.picture_url,
    first_name: profile.first_name,
    gender: profile.gender || 'm',
    rating: stats?.ratings?.rate ?? 0,
    nb_rating: Math.round(stats?.ratings?.count ?? 0),
    hours_done: stats?.hours_done ?? 0,
    locations: profile.locations.map((point) => ({ ...point, id: String(point.id) })),
    automatic: Boolean(vehicle?.automatic),
    carBrand: vehicle?.brand || 'ERROR',
    carModel: vehicle?.model || 'ERROR',
    avis: listOf(stats?.ratings?.details),
  };
}
