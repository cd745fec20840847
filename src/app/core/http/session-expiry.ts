import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { SHORT_GUEST } from '../student/student';
import { StorageService } from '../store/storage-service';

/** Decides whether a refused request means that the student's session has ended. */
@Service()
export class SessionExpiry {
  readonly #storage = inject(StorageService);
  readonly #ended = new Subject<void>();
  readonly ended = this.#ended.asObservable();

  /** `token`: what the refused request carried. A late refusal of an older token says nothing. */
  async refused(url: URL, token: string | null): Promise<void> {
    if (!token || /validate_token|sign_in/.test(url.pathname)) return;
    if ((await this.#storage.get('jwtToken')) !== token) return;
    await this.#storage.remove('jwtToken');
    await this.#storage.set('Student', SHORT_GUEST);
    this.#ended.next();
  }
}
