/*
 * Answers for a browser with what `navigator` tells, and leaves the rest empty.
 */
import type { DeviceKind } from '../where';
import { Device, type DeviceInfo } from './device';

export class BrowserDevice extends Device {
  readonly kind: DeviceKind = 'web';

  info(): Promise<DeviceInfo> {
    return Promise.resolve({
      uuid: '',
      model: '',
      platform: 'web',
      version: navigator.userAgent,
      manufacturer: navigator.vendor,
    });
  }

  /**
   * Here 0 means unknown, not a full disk.
   */
  freeSpace(): Promise<number> {
    return Promise.resolve(0);
  }

  removeFolder(): Promise<void> {
    return Promise.resolve();
  }
}
