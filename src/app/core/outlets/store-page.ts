import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { IN_APP_BROWSER } from '../../platform/phone-parts';

export const APP_STORE = {
  inStore: `itms-apps://itunes.apple.com/app/id${environment.iosAppId}`,
  onWeb: `https://apps.apple.com/app/id${environment.iosAppId}`,
};
export const PLAY_STORE = {
  inStore: `market://details?id=${environment.packageName}`,
  onWeb: `https://play.google.com/store/apps/details?id=${environment.packageName}`,
};

/** Our own page in the phone's store. */
@Service()
export class StorePage {
  readonly #device = inject(Device);
  readonly #browser = inject(IN_APP_BROWSER);

  /** In a browser, where there is no store, it is the newest version in a new window. */
  async open(): Promise<void> {
    const { kind } = this.#device;
    if (kind === 'web') return this.#browser.openOutside(new URL('splash', document.baseURI).href);
    const { inStore, onWeb } = kind === 'ios' ? APP_STORE : PLAY_STORE;
    await this.#browser
      .openOutside(inStore)
      .catch(() => this.#browser.openOutside(onWeb))
      .catch((error: unknown) => console.error('The store does not open:', error));
  }
}
