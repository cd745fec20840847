import { Service } from '@angular/core';
import { keepSecret } from '../debug/secrets';
import { tabStorage } from '../store/tab-storage';
import { plainPath } from '../util/plain-path';
import { readSignInLink } from './sign-in-link';

const HANDED_OVER = 'HandedOver';

/** The address with which this run began. A sign-in link is kept here and nowhere else. */
@Service()
export class Arrival {
  readonly address = location.href;
  /** By the calendar. */
  readonly time = Date.now();
  /**
   * The pages opened before, where this run has taken another's place by itself: for the student nothing
   * has begun. Else null.
   */
  readonly visits = tabStorage.get<readonly string[]>(HANDED_OVER);

  constructor() {
    tabStorage.remove(HANDED_OVER);
    const link = readSignInLink(this.address);
    if (!link) return;
    keepSecret(link.token);
    history.replaceState(history.state, '', plainPath(location.pathname));
  }

  /** To the run that takes this one's place; null if none does. */
  handOver(visits: readonly string[] | null): void {
    tabStorage.set(HANDED_OVER, visits);
  }
}
