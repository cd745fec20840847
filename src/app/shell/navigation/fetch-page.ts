import type { Router } from '@angular/router';

/** The code of the page that comes next arrives while the present one is read. */
export function fetchPage(router: Router, path: string): void {
  const route = router.config.find((one) => one.path === path);
  Promise.resolve(route?.loadComponent?.()).catch(() => undefined);
}
