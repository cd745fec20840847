import { inject, Service } from '@angular/core';
import { ReplaySubject } from 'rxjs';
import { SHORT_GUEST } from '../student/student';
import { StorageService } from '../store/storage-service';

/** What is refused there is the password or the link, not the session. */
const SIGNS_IN = /validate_token|sign_in|\/v1\/session$/;

/** Decides whether a refused request means that the student's session has ended. */
@Service()
export class SessionExpiry {
  readonly #storage = inject(StorageService);
  /** Whoever follows later hears of the last one: a session may end while the application starts. */
  readonly #ended = new ReplaySubject<void>(1);
  readonly ended = this.#ended.asObservable();
  #lastRefused: string | null = null;

  /** `token`: what the refused request carried. A late refusal of an older token says nothing. */
  async refused(url: URL, token: string | null): Promise<void> {
    if (!token || token === this.#lastRefused || SIGNS_IN.test(url.pathname)) return;
    if ((await this.#storage.get('jwtToken')) !== token) return;
    // Several requests are refused together; the session ends once.
    if (token === this.#lastRefused) return;
    this.#lastRefused = token;
    await this.#storage.remove('jwtToken');
    await this.#storage.set('Student', SHORT_GUEST);
    this.#ended.next();
  }
}
