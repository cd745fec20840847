import { DestroyRef, type Injector } from '@angular/core';
import type { Student } from '../../core/student/student';
import { Device } from '../../platform/device/device';
import type { Session } from '../../theory/engine/offered/session';

/** Only phones fetch the code that asks. `injector`: the page's. */
export async function askForRating(
  injector: Injector,
  student: Student | null,
  sessions: readonly Session[],
): Promise<void> {
  if (!injector.get(Device).isPhone || !sessions.length) return;
  const { AppRatingService } = await import('./app-rating-service');
  await injector.get(AppRatingService).checkRating(student, sessions, injector.get(DestroyRef));
}
