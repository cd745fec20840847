/*
 * Answers the questions about the device through the phone's plugins, each loaded when it is first
 * needed. Folders are looked up in the application's data directory.
 */
import type { DeviceKind } from '../where';
import { Device, type DeviceInfo } from './device';

export class PhoneDevice extends Device {
  constructor(readonly kind: DeviceKind) {
    super();
  }

  async info(): Promise<DeviceInfo> {
    const { Device: plugin } = await import('@capacitor/device');
    // Both are asked at once; if either fails, so does the whole answer.
    const [{ identifier }, info] = await Promise.all([plugin.getId(), plugin.getInfo()]);
    return {
      uuid: identifier,
      model: info.model,
      platform: info.platform,
      version: info.osVersion,
      manufacturer: info.manufacturer,
    };
  }

  async freeSpace(): Promise<number> {
    const { FreeSpace } = await import('quorna-free-space');
    // Bytes to whole kilobytes of 1000, rounded down: 1,999 bytes give 1.
    return Math.floor((await FreeSpace.measure()).bytes / 1000);
  }

  override async listFolder(name: string): Promise<string[]> {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const folder = { path: name, directory: Directory.Data };
    return Filesystem.readdir(folder).then(
      ({ files }) => files.map((file) => file.name),
      () => [],
    );
  }

  async removeFolder(name: string): Promise<void> {
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const folder = { path: name, directory: Directory.Data };
    // A failed look counts as "not there" and ends quietly, whereas a deletion that fails reaches
    // the caller.
    const there = await Filesystem.stat(folder).then(
      () => true,
      () => false,
    );
    if (there) await Filesystem.rmdir({ ...folder, recursive: true });
  }
}
