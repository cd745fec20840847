import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { NavigationService } from './navigation-service';

/**
 * A guest who opens the profile signs in first. As the application starts nobody is known yet:
 * then the page waits, and the first redirect decides.
 */
export const accountOnly: CanActivateFn = () =>
  inject(NavigationService).opener?.isGuest ? inject(Router).parseUrl('/login') : true;

/** Going back passes over the welcome of a guest who has signed in since, or it would lead on again. */
export const notPassed: CanActivateFn = () => {
  const isBack = inject(Router).currentNavigation()?.trigger === 'popstate';
  const isPassed = isBack && inject(NavigationService).opener?.isGuest === false;
  // The router gives its entry the present address first.
  if (isPassed) setTimeout(() => history.back());
  return !isPassed;
};

/**
 * The name of a web page has no page of ours: the first redirect opens it, and the splash page goes on
 * to one that stays.
 */
export const notOutside: CanActivateFn = async (_route, { url }) => {
  const router = inject(Router);
  const { leadsOut, routeOf } = await import('./link-address');
  return leadsOut(routeOf(url)) ? router.parseUrl('/splash') : true;
};
