/*
 * Turns an event into text parameters and user properties and logs it with the phone's analytics.
 */
import { inject, Service } from '@angular/core';
import { ANALYTICS } from '../../platform/analytics/analytics';
import { plainText, type Properties } from './event-properties';

/** Tells the phone's analytics of an event. */
@Service()
export class FirebaseService {
  readonly #analytics = inject(ANALYTICS);

  sendFirebaseEvent(
    name: string,
    user: Properties,
    env: Properties,
    extra?: Properties | null,
  ): void {
    // Extras win over the environment on the same key. Values become text, 12 giving '12'; those
    // that JSON can't hold become null.
    const params = Object.entries({ ...env, ...extra }).map(
      ([key, value]) =>
        [key, JSON.stringify(value) === undefined ? null : plainText(value)] as const,
    );
    const userProperties = { ...user };
    // Deleted from the copy, because the caller still uses `user` afterwards.
    delete userProperties['user_id'];
    this.#analytics
      .log({ name, params: Object.fromEntries(params), userProperties })
      .catch(() => undefined);
  }
}
