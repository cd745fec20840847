import type { Injector } from '@angular/core';
import { CurrentStudent } from '../../../core/student/current-student';

/** Start-up waits neither for the favourite instructors nor for their code. */
export function startBooking(injector: Injector): void {
  if (injector.get(CurrentStudent).isGuest()) return;
  void import('./reserver-lecon-service').then(({ ReserverLeconService }) =>
    injector.get(ReserverLeconService).onInit(),
  );
}
