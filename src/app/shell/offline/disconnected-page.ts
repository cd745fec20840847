import { Component, inject, signal } from '@angular/core';
import { StorageService } from '../../core/store/storage-service';
import { Device } from '../../platform/device/device';
import { QrnIcon, QrnPicture } from '../../ui';
import { FooterNavComponent } from '../bars/footer-nav-component';
import { TopNavComponent } from '../bars/top-nav-component';
import { BasePage } from '../page/base-page';

/** Stands in for a page that a lost connection keeps away, and tries again. */
@Component({
  selector: 'disconnected-page',
  imports: [FooterNavComponent, QrnIcon, QrnPicture, TopNavComponent],
  templateUrl: './disconnected-page.html',
  styleUrl: './disconnected-page.css',
})
export class DisconnectedPage extends BasePage {
  protected readonly bar = { page: 'Disconnected', active: 'code' };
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
