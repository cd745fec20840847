import type { Injector } from '@angular/core';

/** Start-up waits neither for the badges nor for their code. */
export function startBadges(injector: Injector): void {
  void import('./gamification-service').then(({ GamificationService }) =>
    injector.get(GamificationService).start(),
  );
}
