import type { Router } from '@angular/router';

export const LAUNCH_PAGE = 'series/:type/:serieId/buffer';
export const RESULTS_PAGE = 'series/:type/:serieId/results/:sessionId';
export const PLAYER_PAGE = 'series/:type/:serieId/:questionIndex/:sessionId';

/** The code of the page that comes next arrives while the present one is read. */
export function fetchPage(router: Router, path: string): void {
  const route = router.config.find((one) => one.path === path);
  Promise.resolve(route?.loadComponent?.()).catch(() => undefined);
}
