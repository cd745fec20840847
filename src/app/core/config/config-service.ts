import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { wipe } from '../debug/put-aside';
import { StorageService } from '../store/storage-service';
import { Arrival } from '../student/arrival';
import { StoredConfig } from './stored-config';

/** What the application already did or showed on this device. */
export interface AppConfig {
  dbVersion?: number;
  /** The notice of an expired session is showing. */
  sessionExpired: boolean;
  /** The satisfaction survey was launched here. */
  hasMadeWootric: boolean;
  hasMadeSoftDeploy: boolean;
  /** The tracking question was shown in this run. */
  iOSATTSliderShown: boolean;
  iOSATTFromRegister: boolean;
  iOSATTAnswered: boolean;
  iOSATTFirstTime: boolean;
  /** The push question was passed here, whatever the answer. */
  pushNotifConsent?: boolean;
}

export const APP_CONFIG = 'AppConfig';

const TRACKING = [
  'iOSATTSliderShown',
  'iOSATTFromRegister',
  'iOSATTAnswered',
  'iOSATTFirstTime',
] as const;

@Service()
export class ConfigService {
  readonly #storage = inject(StorageService);
  readonly #arrival = inject(Arrival);
  readonly #config = new StoredConfig<AppConfig>(this.#storage, () => ({
    dbVersion: environment.dbVersion,
    sessionExpired: false,
    hasMadeWootric: false,
    hasMadeSoftDeploy: false,
    iOSATTSliderShown: false,
    iOSATTFromRegister: false,
    iOSATTAnswered: false,
    iOSATTFirstTime: true,
  }));

  /** A store of an older layout is emptied, but for what was said about tracking. */
  async init(): Promise<void> {
    const stored = await this.getAppConfig();
    const old = stored.dbVersion !== undefined && stored.dbVersion < environment.dbVersion;
    if (old) await wipe(this.#storage);
    const kept = old ? Object.fromEntries(TRACKING.map((flag) => [flag, stored[flag]])) : {};
    const asksAgain = this.#arrival.visits ? {} : { iOSATTSliderShown: false };
    await this.update({ ...kept, ...asksAgain, sessionExpired: false });
  }

  getAppConfig(): Promise<AppConfig> {
    return this.#config.read(APP_CONFIG);
  }
  update(
    change: Partial<AppConfig> | ((now: AppConfig) => Partial<AppConfig>),
  ): Promise<AppConfig> {
    return this.#config.update(APP_CONFIG, change);
  }
  switchBoolean(flag: Exclude<keyof AppConfig, 'dbVersion'>): Promise<boolean> {
    return this.#config.switchBoolean(APP_CONFIG, flag);
  }
}
