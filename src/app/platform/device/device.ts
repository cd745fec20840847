import type { DeviceKind } from '../where';

export interface DeviceInfo {
  uuid: string;
  model: string;
  platform: string;
  version: string;
  manufacturer: string;
}

/** The machine that the application runs on. */
export abstract class Device {
  abstract readonly kind: DeviceKind;
  get isPhone(): boolean {
    return this.kind !== 'web';
  }
  abstract info(): Promise<DeviceInfo>;
  /** Free space in kilobytes; 0 where it isn't known. */
  abstract freeSpace(): Promise<number>;
  /** The names in a folder of the application's data; none when it can't be read. */
  listFolder(_name: string): Promise<string[]> {
    return Promise.resolve([]);
  }
  /** Deletes a folder of the application's data with all it holds; none there is fine. */
  abstract removeFolder(name: string): Promise<void>;
}
