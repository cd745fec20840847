/*
 * Starts the attribution library when the service is created, fills the three ids of `DeviceId`,
 * and later passes events on. Creating the service is enough to set this off; the ids arrive some
 * time after. Failures stay inside: a failed start or event is ignored, while an id that can't be
 * read is reported and replaced by `UNKNOWN_ID`.
 */
import { ErrorHandler, inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { ATTRIBUTION, type AdIdentifier } from '../../platform/attribution/attribution';
import { Device } from '../../platform/device/device';
import { DeviceId, UNKNOWN_ID } from '../http/device-id';
import { merged, plainText, type Properties } from './event-properties';

const names: Record<AdIdentifier, string> = { idfa: 'IDFA', adid: 'ADID', googleAdId: 'GAID' };

/** Tells which advertisement brought the student, and finds out the phone's advertising ids. */
@Service()
export class AdjustService {
  readonly #attribution = inject(ATTRIBUTION);
  readonly #device = inject(Device);
  readonly #ids = inject(DeviceId);
  readonly #errors = inject(ErrorHandler);

  constructor() {
    void this.#start(environment.adjustTokens.app);
  }

  sendAdjustEvent(
    token: string,
    user: Properties,
    env: Properties,
    extra?: Properties | null,
  ): void {
    const parameters = Object.entries(merged(user, env, extra)).map(
      ([key, value]) => [key, plainText(value)] as const,
    );
    // The caller doesn't wait, and an event that can't be sent is dropped silently.
    this.#attribution.track(token, Object.fromEntries(parameters)).catch(() => undefined);
  }

  async #start(appToken: string | undefined): Promise<void> {
    // False in a browser, and empty or undefined on a phone without an app token; either way
    // nothing is started or read.
    const there = this.#device.isPhone && appToken;
    if (there) {
      const target = environment.env === 'production' ? 'production' : 'sandbox';
      // The ids can be read although the start failed.
      await this.#attribution.start(appToken, target).catch(() => undefined);
    }
    const read = async (kind: AdIdentifier) => {
      this.#ids[kind] = there ? await this.#read(kind) : UNKNOWN_ID;
    };
    // `#read` catches its own errors, so one refused id doesn't keep the others from being set.
    await Promise.all([read('idfa'), read('adid'), read('googleAdId')]);
  }

  async #read(kind: AdIdentifier): Promise<string> {
    try {
      return (await this.#attribution.identifier(kind)) || UNKNOWN_ID;
    } catch (error) {
      // `JSON.stringify` gives "{}" for a plain `Error`, and `String` gives "[object Object]" for
      // a plain object; together they keep something readable.
      const what = `${JSON.stringify(error)} / ${String(error)}`;
      this.#errors.handleError(new Error(`Getting the ${names[kind]} failed: ${what}`));
      return UNKNOWN_ID;
    }
  }
}
