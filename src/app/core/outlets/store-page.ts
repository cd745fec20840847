import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { IN_APP_BROWSER } from '../../platform/phone-parts';

const APP_STORE = [
  `itms-apps://itunes.apple.com/app/id${environment.iosAppId}`,
  `https://apps.apple.com/app/id${environment.iosAppId}`,
] as const;
const PLAY_STORE = [
  `market://details?id=${environment.packageName}`,
  `https://play.google.com/store/apps/details?id=${environment.packageName}`,
] as const;

/** Our own page in the phone's store. */
@Service()
export class StorePage {
  readonly #device = inject(Device);
  readonly #browser = inject(IN_APP_BROWSER);

  /** In a browser, where there is no store, it is the newest version in a new window. */
  async open(): Promise<void> {
    const { kind } = this.#device;
    if (kind === 'web') return this.#browser.openOutside(new URL('splash', document.baseURI).href);
    const [inStore, onWeb] = kind === 'ios' ? APP_STORE : PLAY_STORE;
    await this.#browser
      .openOutside(inStore)
      .catch(() => this.#browser.openOutside(onWeb))
      .catch((error: unknown) => console.error('The store does not open:', error));
  }
}
