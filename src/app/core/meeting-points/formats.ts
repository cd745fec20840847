import { gearboxes } from '../records/gearbox';
import { withComma } from '../util/with-comma';

/** "450m", "2km", "12,3km". */
export function distanceText(kilometres: number): string {
  if (kilometres < 1) return `${Math.round(kilometres * 1000)}m`;
  return `${withComma(+kilometres.toFixed(1))}km`;
}

/** The title of a meeting point's pin. */
export function pinTitle({ name, distance }: { name: string; distance?: number }): string {
  return distance ? `${name} - ${distanceText(Number(distance))}` : name;
}

/** Whether a meeting point of this `gearbox_type` shows under the filter. */
export function gearboxShown(filter: string, type: string): boolean {
  const isKnown = (one: string) => one === 'all' || gearboxes.some((gearbox) => gearbox === one);
  if (!isKnown(filter) || !isKnown(type)) return false;
  return filter === 'all' || type === 'all' || type === filter;
}

/** The small copy of an instructor's picture; null for who has none. */
export function instructorPhoto(address: string | null | undefined): string | null {
  if (!address || address.includes('missing_avatar.png')) return null;
  return address.includes('default') ? address : address.replace('original', 'thumb');
}

/** From so many ratings on their average is shown. */
export const ENOUGH_RATINGS = 50;

export interface Rated {
  rating?: number | null;
  nb_rating?: number | null;
  gender?: string | null;
}

/** "4,9 (212)", or "Nouveau" and "Nouvelle" for who has too few ratings. */
export function ratingOrNew({ rating, nb_rating, gender }: Rated): string {
  if ((nb_rating ?? 0) >= ENOUGH_RATINGS) return `${withComma(rating ?? '')} (${nb_rating})`;
  return gender === 'm' ? 'Nouveau' : gender === 'f' ? 'Nouvelle' : '';
}
