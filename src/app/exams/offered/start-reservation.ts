import type { Injector } from '@angular/core';
import { followOpenAct } from '../../core/http/open-act';

/** Under which the booking of a theory test is kept until it is known what became of it. */
export const OPEN_RESERVATION = 'CodeExamReservation';

export function startReservation(injector: Injector): void {
  void followOpenAct(injector, OPEN_RESERVATION, () =>
    import('../booking/code-exam-reservation').then((it) => it.CodeExamReservation),
  );
}
