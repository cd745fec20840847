import { Service } from '@angular/core';
import { BaseRouteReuseStrategy, type ActivatedRouteSnapshot, type Params } from '@angular/router';

/** Every visit has a page of its own, except that a change of the query alone keeps it. */
@Service()
export class OneVisit extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, now: ActivatedRouteSnapshot): boolean {
    if (next.routeConfig !== now.routeConfig || !same(next.params, now.params)) return false;
    return (
      next.routeConfig === null || !!next.firstChild || !same(next.queryParams, now.queryParams)
    );
  }
}

function same(a: Params, b: Params): boolean {
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length && keys.every((key) => String(a[key]) === String(b[key]))
  );
}
