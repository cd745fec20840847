import { Component, inject, signal } from '@angular/core';
import { StorageService } from '../../core/store/storage-service';
import { Device } from '../../platform/device/device';
import { QrnIcon, QrnPicture } from '../../ui';
import { BasePage } from '../page/base-page';
import { PageFrame } from '../page/page-frame/page-frame';

/** Stands in for a page that a lost connection keeps away, and tries again. */
@Component({
  selector: 'disconnected-page',
  imports: [PageFrame, QrnIcon, QrnPicture],
  templateUrl: './disconnected-page.html',
  styleUrl: './disconnected-page.css',
})
export class DisconnectedPage extends BasePage {
  readonly #storage = inject(StorageService);
  readonly #device = inject(Device);
  /** The phone is full: nothing more can be fetched onto it. */
  protected readonly storageLocked = signal(false);

  protected async load(): Promise<void> {
    this.storageLocked.set(
      this.#device.isPhone && !(await this.whileHere(this.#storage.checkEnoughSpace())),
    );
  }

  protected reloadLink(): void {
    void this.navigationService.reloadLink();
  }
}
