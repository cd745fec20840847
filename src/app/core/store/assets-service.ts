import { inject, Service } from '@angular/core';
import { Device } from '../../platform/device/device';
import { StorageService } from './storage-service';

/** Removes what earlier versions, and visits that were cut off, left on the device. */
@Service()
export class AssetsService {
  readonly #storage = inject(StorageService);
  readonly #device = inject(Device);

  async init(): Promise<void> {
    // The last two hold places that were searched, whoever had searched them.
    const searched = ['locationHistory', 'tunnelpaiementv2'];
    const keys = ['-downloadedSeries', '-dlList', '-rmList', ...searched];
    const folders = this.#device.isPhone ? ['Imgs', 'Audios', 'Videos'] : [];
    await Promise.allSettled([
      ...keys.map((key) => this.#storage.remove(key)),
      ...folders.map((folder) => this.#device.removeFolder(folder)),
    ]);
  }
}
