import { inject, Service } from '@angular/core';
import { ConfigService } from '../../core/config/config-service';
import { StatsService } from '../../core/outlets/stats-service';
import { TrackingConsent } from '../../core/outlets/tracking-consent';
import { ATTRIBUTION, TrackingStatus } from '../../platform/attribution/attribution';
import { Device } from '../../platform/device/device';
import { PushConsent } from '../../shell/marketing-modal/push-consent';

export type ConsentScreen = 'tracking' | 'push';

/** What a new student is asked on an iPhone: to be followed, and to be notified. */
@Service()
export class Consent {
  readonly #config = inject(ConfigService);
  readonly #stats = inject(StatsService);
  readonly #attribution = inject(ATTRIBUTION);
  readonly #tracking = inject(TrackingConsent);
  readonly #push = inject(PushConsent);
  readonly #isPhone = inject(Device).isPhone;
  readonly #isIphone = inject(Device).kind === 'ios';

  /** Both questions, unless the second was answered on this device. */
  async screens(): Promise<readonly ConsentScreen[]> {
    if (!this.#isIphone) return [];
    await this.isTrackingOpen();
    const { pushNotifConsent } = await this.#config.getAppConfig();
    return pushNotifConsent ? [] : ['tracking', 'push'];
  }

  /** On the way to a payment: the first question that is still open, and no more. */
  async oneScreen(): Promise<readonly ConsentScreen[]> {
    if (!this.#isIphone) return [];
    const screen = (await this.isTrackingOpen()) ? 'tracking' : 'push';
    const { pushNotifConsent } = await this.#config.getAppConfig();
    return pushNotifConsent ? [] : [screen];
  }

  /** The phone has not asked yet, and nor have we in this run: now we do. */
  async isTrackingOpen(): Promise<boolean> {
    const status = await this.#attribution.trackingStatus().catch(() => null);
    if (status !== TrackingStatus.NotDetermined) return false;
    let isOpen = false;
    await this.#config.update((now) => {
      isOpen = !now.iOSATTAnswered && !now.iOSATTSliderShown;
      return isOpen ? { iOSATTSliderShown: true } : {};
    });
    return isOpen;
  }

  async askTracking(): Promise<void> {
    await this.#config.update({ iOSATTFirstTime: false, iOSATTFromRegister: false });
    await this.#tracking.ask();
  }

  async acceptPush(): Promise<void> {
    if (this.#isPhone) {
      const payload = { category: 'sign_up', label: 'activate_notifications' };
      this.#stats.send({ name: 'button:click', payload });
      await this.#push.accept();
    }
    await this.#push.answered();
  }

  refusePush(): Promise<void> {
    return this.#push.answered();
  }
}
