import { inject, Service } from '@angular/core';
import { PUSH } from '../../platform/push/push-notifications';
import { TraceMethods } from '../debug/trace-methods';

const worked = (asked: Promise<void>) =>
  asked.then(
    () => true,
    () => false,
  );

/** Notifications on the phone. Nothing here fails: what did not work is false. */
@TraceMethods('WonderPushService')
@Service()
export class WonderPushService {
  readonly #push = inject(PUSH);

  /** The phone gets this student's notifications; null: nobody's. */
  setUser(remoteId: string | null): Promise<boolean> {
    return worked(this.#push.setUser(remoteId));
  }
  activateNotification(): Promise<boolean> {
    return worked(this.#push.subscribe());
  }
  /** For a vendor's kit that sends nothing before it knows of the consent. */
  getUserConsent(): Promise<boolean> {
    return worked(this.#push.setConsent(true));
  }
  isSubscribedToNotifications(): Promise<boolean> {
    return this.#push.isSubscribed().catch(() => false);
  }
}
