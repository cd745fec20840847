import { inject, Service } from '@angular/core';
import { ReplaySubject } from 'rxjs';
import { TABS } from '../../platform/tabs/tabs';
import { SharedSession } from './shared-session';

/** What is refused there is the password or the link, not the session; or it was to end anyway. */
const NO_NEWS = /validate_token|sign_in|\/v1\/session$|revoke_jwt$/;

/** Decides whether a refused request means that the student's session has ended. */
@Service()
export class SessionExpiry {
  readonly #session = inject(SharedSession);
  /**
   * With the page that was open, from its first slash. Whoever follows later hears of the last one: a
   * session may end while the application starts.
   */
  readonly #ended = new ReplaySubject<string>(1);
  readonly ended = this.#ended.asObservable();
  readonly #tabs = inject(TABS);
  /** In another tab, or before a new version was loaded: the student hasn't heard of it yet. */
  readonly endedBefore = this.#tabs.takeExpiry();
  /** In this run, or just before it. */
  hasEnded = this.endedBefore;

  /**
   * `token`: what the refused request carried. A late refusal of an older one says nothing, and of
   * several that are refused together the first one counts.
   */
  async refused(url: URL, token: string | null): Promise<void> {
    if (!token || NO_NEWS.test(url.pathname)) return;
    // Other requests are refused as soon as the student has left.
    if (this.#session.isLeaving) return;
    if (!(await this.#session.end(token, true))) return;
    this.hasEnded = true;
    this.#ended.next(location.pathname);
  }

  /** The student has heard of it, or need not. */
  told(): void {
    this.#tabs.takeExpiry();
  }
}
