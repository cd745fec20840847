/*
 * Derives from a postal code the department and the nearest meeting point for automatic cars.
 */
import type { Account } from '../school/accounts.ts';
import { departmentOf } from '../school/places.ts';
import { activePoints, nearestPoints } from './meeting-points.ts';
import { towns } from './towns.ts';

/** What an account says of the place where its student drives. */
export function drivingPlace(
  postalCode: string | null | undefined,
): Pick<Account, 'driving_department' | 'near_bva_location'> {
  const driving_department = departmentOf(postalCode);
  if (!postalCode || !driving_department) return { driving_department, near_bva_location: null };
  const spot =
    activePoints.find(({ zipcode }) => zipcode === postalCode) ??
    towns.find(({ postcodes }) => postcodes.includes(postalCode));
  const [near] = spot ? nearestPoints(spot, 'bva') : [];
  // Null above means that the code gave no department; false here means that no such point is
  // near, or that the code has no known position.
  return { driving_department, near_bva_location: near?.name ?? false };
}
