import { inject, Service } from '@angular/core';
import { ATTRIBUTION, TrackingStatus } from '../../platform/attribution/attribution';
import { ConfigService } from '../config/config-service';
import { StatsService } from './stats-service';

/** The iPhone's own question, whether the student may be followed across applications. */
@Service()
export class TrackingConsent {
  readonly #config = inject(ConfigService);
  readonly #stats = inject(StatsService);
  readonly #attribution = inject(ATTRIBUTION);

  /** Ends when the student may go on: also where the phone can't ask, or isn't answered. */
  async ask(): Promise<void> {
    const status = await this.#attribution.requestTracking().catch(() => null);
    if (status !== TrackingStatus.Denied && status !== TrackingStatus.Authorized) return;
    const value = status === TrackingStatus.Authorized;
    const payload = { label: 'activate_tracking', category: 'sign_up', value };
    this.#stats.send({ name: 'user:ios_consent', payload });
    await this.#config.update({ iOSATTAnswered: true });
  }
}
