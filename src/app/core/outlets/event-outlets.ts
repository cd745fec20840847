/*
 * Passes one reported event on to the outlets that want it. `take` looks the event up in the
 * table, gathers properties of the student and the environment, and gives them to the tag manager
 * on every device, then to analytics and attribution on phones only. The student's properties are
 * asked for anew with each event, so they belong to whoever is current at that moment.
 */
import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { TAG_MANAGER } from '../../platform/tags/tag-manager';
import { NetworkService } from '../network/network-service';
import { CurrentStudent } from '../student/current-student';
import { UserProperties } from '../student/user-properties';
import { AdjustService } from './adjust-service';
import {
  environmentProperties,
  guestProperties,
  userProperties,
  type Properties,
} from './event-properties';
import { translated } from './event-table';
import { FirebaseService } from './firebase-service';
import { GtmService } from './gtm-service';
import type { StatsEvent } from './stats-service';

/** The tag manager everywhere; analytics and attribution on phones. */
@Service()
export class EventOutlets {
  readonly #student = inject(CurrentStudent);
  readonly #properties = inject(UserProperties);
  readonly #network = inject(NetworkService);
  readonly #device = inject(Device);
  readonly #gtm = inject(GtmService);
  readonly #firebase = inject(FirebaseService);
  readonly #adjust = inject(AdjustService);

  constructor() {
    inject(TAG_MANAGER).insertScript(environment.gtmId);
  }

  /** Nothing is kept for later: what happens offline is not counted. */
  async take(event: StatsEvent): Promise<void> {
    if (this.#network.isOffline()) return;
    try {
      // This runs inside the `try` because building the extras can throw: 'session:started'
      // without a `serie` in its payload ends in the warning below, not in a rejected promise.
      const { tags, analytics, attribution } = translated(event);
      const user = await this.processUser();
      const env = environmentProperties(this.#device.kind);
      if (tags) this.#gtm.sendGtmEvent(tags.name, user, env, tags.extra);
      if (!this.#device.isPhone) return;
      if (analytics) this.#firebase.sendFirebaseEvent(analytics.name, user, env, analytics.extra);
      // Most events have no attribution entry, and an entry whose token is empty in this build
      // sends nothing either.
      const token = attribution && environment.adjustTokens[attribution];
      if (token) this.#adjust.sendAdjustEvent(token, user, env);
    } catch (error) {
      console.warn(`"${event.name}" was not counted`, error);
    }
  }

  /** Reads the student in memory; counting never changes who that is. */
  async processUser(): Promise<Properties> {
    const { student } = this.#student;
    // A missing student and a guest skip the fetch; a fetch that gives null also ends in the guest
    // properties.
    const known =
      student && !student.isGuest() ? await this.#properties.fetchUserProperties() : null;
    return known ? userProperties(known, this.#device.kind) : guestProperties();
  }
}
