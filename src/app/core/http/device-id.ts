import { inject, Service } from '@angular/core';
import { Device } from '../../platform/device/device';

export const UNKNOWN_ID = '00000000-0000-0000-0000-000000000000';

/** The phone's advertising ids, which go with our requests. Null until the phone has told them. */
@Service()
export class DeviceId {
  readonly #kind = inject(Device).kind;
  /** Of iOS; of the attribution service; of Android. */
  idfa: string | null = null;
  adid: string | null = null;
  googleAdId: string | null = null;

  headerValue(): string {
    if (this.#kind === 'android') return `GAID:${this.googleAdId}`;
    if (this.#kind !== 'ios') return ':';
    return this.idfa && this.idfa !== UNKNOWN_ID ? `IDFA:${this.idfa}` : `ADID:${this.adid}`;
  }
}
