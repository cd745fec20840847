/*
 * Reads the student's sessions and passes them to the rating service's check. A failed reading is
 * reported and then treated as an empty list, so the check still takes place. The services and the
 * `DestroyRef` come from the caller's injector, so the check is handed the caller's lifetime.
 */
import { DestroyRef, type Injector } from '@angular/core';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { CurrentStudent } from '../../core/student/current-student';
import { AppRatingService } from '../../engagement/offered/app-rating-service';
import { SessionsContext } from '../../theory/engine/offered/sessions-context';

/** Asks what the student thinks of the application, when enough series are done. */
export async function askForRating(injector: Injector): Promise<void> {
  const { student } = injector.get(CurrentStudent);
  const sessions = await injector.get(SessionsContext).getSessions(student);
  if (!sessions.ok) {
    injector.get(UserErrorHandlerService).addError({
      criticity: 30,
      service: 'fetchSessions',
      platform: 'both',
      data: sessions.error.errorOriginal ?? sessions.error,
      errorCode: 'ssfss',
    });
  }
  await injector
    .get(AppRatingService)
    .checkRating(student, sessions.ok ? sessions.value : [], injector.get(DestroyRef));
}
