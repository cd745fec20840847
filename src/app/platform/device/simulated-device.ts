/*
 * Plays a phone of the given kind in a browser, with fixed facts and no real folders.
 */
import type { DeviceKind } from '../where';
import { Device, type DeviceInfo } from './device';

/** A phone with plenty of room; `window.phone.freeSpace = 5000` makes it a full one. */
export class SimulatedDevice extends Device {
  /**
   * In kilobytes, so about 20 GB. The page gets this very object, so a change made there shows in
   * the next `freeSpace`.
   */
  readonly #phone = { freeSpace: 20_000_000 };

  constructor(readonly kind: DeviceKind) {
    super();
    Object.assign(globalThis, { phone: this.#phone });
  }

  info(): Promise<DeviceInfo> {
    return Promise.resolve({
      uuid: 'simulated-phone',
      model: 'Simulated',
      platform: this.kind,
      version: '1',
      manufacturer: 'Quorna',
    });
  }

  freeSpace(): Promise<number> {
    return Promise.resolve(this.#phone.freeSpace);
  }

  removeFolder(): Promise<void> {
    return Promise.resolve();
  }
}
