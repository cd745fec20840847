import { Service } from '@angular/core';

/** Whose notifications the phone receives. */
@Service()
export class PushUser {
  set(_remoteId: string): Promise<void> {
    return Promise.resolve();
  }
  forget(): Promise<void> {
    return Promise.resolve();
  }
}
