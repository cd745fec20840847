import { inject, Service } from '@angular/core';
import { StorageService } from '../core/store/storage-service';

const KEY = 'isRedirect';

/** Who went from the end of the sign-up to the offers, and comes back, has no sign-up to go on with. */
@Service()
export class BackFromOffers {
  readonly #storage = inject(StorageService);

  async leave(): Promise<void> {
    await this.#storage.set(KEY, true);
  }

  /** True once. */
  async isBack(): Promise<boolean> {
    if (!(await this.#storage.get(KEY))) return false;
    await this.#storage.set(KEY, false);
    return true;
  }
}
