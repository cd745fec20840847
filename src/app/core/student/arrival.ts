import { Service } from '@angular/core';
import { keepSecret } from '../debug/secrets';
import { plainPath } from '../util/plain-path';
import { readSignInLink } from './sign-in-link';

/** The address with which this run began. A sign-in link is kept here and nowhere else. */
@Service()
export class Arrival {
  readonly address = location.href;

  constructor() {
    const link = readSignInLink(this.address);
    if (!link) return;
    keepSecret(link.token);
    history.replaceState(history.state, '', plainPath(location.pathname));
  }
}
