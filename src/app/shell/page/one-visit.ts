import { Service } from '@angular/core';
import { BaseRouteReuseStrategy, type ActivatedRouteSnapshot, type Params } from '@angular/router';

/** Every visit has a page of its own, except that a change of the query alone keeps it. */
@Service()
export class OneVisit extends BaseRouteReuseStrategy {
  /** The address of what the present page shows already: it stays for that one. */
  staysFor: string | null = null;

  override shouldReuseRoute(next: ActivatedRouteSnapshot, now: ActivatedRouteSnapshot): boolean {
    if (next.routeConfig !== now.routeConfig) return false;
    if (next.url.join('/') === this.staysFor) return true;
    if (!same(next.params, now.params)) return false;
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
