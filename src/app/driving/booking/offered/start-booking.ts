import type { Injector } from '@angular/core';
import { followOpenAct } from '../../../core/http/open-act';
import { CurrentStudent } from '../../../core/student/current-student';

/** Under which a booking is kept until it is known what became of it. */
export const OPEN_BOOKING = 'lessonBooking';

/** Start-up waits neither for the favourite instructors nor for their code. */
export function startBooking(injector: Injector): void {
  if (injector.get(CurrentStudent).isGuest()) return;
  void import('./reserver-lecon-service').then(({ ReserverLeconService }) =>
    injector.get(ReserverLeconService).onInit(),
  );
  void followOpenAct(injector, OPEN_BOOKING, () =>
    import('./lesson-booking').then(({ LessonBooking }) => LessonBooking),
  );
}
