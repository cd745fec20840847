import { DestroyRef, type Injector } from '@angular/core';
import type { Student } from '../../core/student/student';
import { Device } from '../../platform/device/device';
import type { Session } from '../../theory/engine/offered/session';

/**
 * Only phones fetch the code that asks. `injector`: the page's. `known`: the student's sessions, for a
 * page that has them.
 */
export async function askForRating(
  injector: Injector,
  student: Student | null,
  known?: readonly Session[],
): Promise<void> {
  if (!injector.get(Device).isPhone || known?.length === 0) return;
  const [{ AppRatingService }, { SessionsService }] = await Promise.all([
    import('./app-rating-service'),
    import('../../theory/engine/offered/sessions-service'),
  ]);
  const sessions = known ?? (await injector.get(SessionsService).readSessions(student));
  await injector.get(AppRatingService).checkRating(student, sessions, injector.get(DestroyRef));
}
