import { favoriteTeachers, FORMER_INSTRUCTOR } from '../resources/booking/teachers.ts';
import type { School } from '../school/school.ts';

/** By account. Léa teaches at several meeting points, Sophie and Yanis drive automatic cars, Yanis at one point. */
const FAVORITES = { 104: [1, 3], 120: [1, 2, 6, FORMER_INSTRUCTOR.id] };

export function seedFavorites(school: School): void {
  for (const [account, ids] of Object.entries(FAVORITES)) {
    for (const id of ids) school.list(favoriteTeachers, account).save({ id: String(id) });
  }
}
