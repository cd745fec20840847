import type { Injector } from '@angular/core';
import { StorageService } from '../../../core/store/storage-service';
import { CurrentStudent } from '../../../core/student/current-student';

/** Under which a booking is kept until it is known what became of it. */
export const OPEN_BOOKING = 'lessonBooking';

/** Start-up waits neither for the favourite instructors nor for their code. */
export function startBooking(injector: Injector): void {
  const current = injector.get(CurrentStudent);
  if (current.isGuest()) return;
  void import('./reserver-lecon-service').then(({ ReserverLeconService }) =>
    injector.get(ReserverLeconService).onInit(),
  );
  void followBooking(injector, current.remoteId);
}

async function followBooking(injector: Injector, remoteId: string): Promise<void> {
  if (!(await injector.get(StorageService).get(`${remoteId}-${OPEN_BOOKING}`))) return;
  const { LessonBooking } = await import('./lesson-booking');
  await injector.get(LessonBooking).follow();
}
