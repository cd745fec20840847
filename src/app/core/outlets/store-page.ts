import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { IN_APP_BROWSER } from '../../platform/phone-parts';
import { phonePlugin } from '../../platform/phone-plugin';

/** Opens an application's page in the phone's store. */
interface MarketPlugin {
  open(options: { appId: string }): Promise<void>;
}

/** Our own page in the phone's store. */
@Service()
export class StorePage {
  readonly #device = inject(Device);
  readonly #browser = inject(IN_APP_BROWSER);

  /** In a browser, where there is no store, it is the newest version in a new window. */
  async open(): Promise<void> {
    const { kind } = this.#device;
    if (kind === 'web') return this.#browser.openOutside(new URL('splash', document.baseURI).href);
    if (kind === 'ios') return this.#openOnIos(`id${environment.iosAppId}`);
    await this.#market(environment.packageName).catch((error: unknown) =>
      console.error('Market plugin error:', error),
    );
  }

  async #openOnIos(id: string): Promise<void> {
    await this.#browser
      .openOutside(`itms-apps://itunes.apple.com/app/${id}`)
      .catch(() => this.#market(id))
      .catch(() => this.#browser.openOutside(`https://apps.apple.com/app/${id}`));
  }

  async #market(appId: string): Promise<void> {
    const { plugin } = await phonePlugin<MarketPlugin>('Market');
    await plugin.open({ appId });
  }
}
