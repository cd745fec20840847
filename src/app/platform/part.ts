import { inject, InjectionToken } from '@angular/core';
import { WHERE, type Where } from './where';

/** A part of the outside world, made when it is first asked for: a phone's, a browser's or a simulated one. */
export function part<T>(name: string, create: (where: Where) => T): InjectionToken<T> {
  return new InjectionToken<T>(name, { factory: () => create(inject(WHERE)) });
}
