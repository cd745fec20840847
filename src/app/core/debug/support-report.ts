/*
 * Gathers one report object out of the store, the device, the page, the session, the debug log and
 * a measurement of the line. The store's keys and values are read before the device is asked, and
 * the user's state comes after both. Device details and disk space that cannot be had become empty
 * or null fields, so the report still comes with the rest. In a browser the phone's parts stay
 * empty.
 */
import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { JWT_TOKEN } from '../http/http-service';
import { StorageService } from '../store/storage-service';
import type { UserLifeCycle } from '../student/user-life-cycle';
import { CurrentStudent } from '../student/current-student';
import { SessionService } from '../student/session-service';
import { EasyDebugLogger, type DebugLogEntry } from './easy-debug-logger';
import { lineSpeed, type LineSpeed } from './line-speed';

export interface DebugReport {
  user: { userRemoteId: string | null; userLifeCycle: UserLifeCycle; isSignedInHard: boolean };
  environment: Record<string, unknown> & { internetSpeed: LineSpeed | null };
  storage: Record<string, unknown>;
  /**
   * Null in a browser, which is not the same as three empty lists from a phone.
   */
  downloadedAssets: Record<'imgs' | 'audios' | 'videos', string[]> | null;
  logs: DebugLogEntry[];
}

/** Gathers what the support needs to see what the student saw. */
@Service()
export class SupportReport {
  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #storage = inject(StorageService);
  readonly #device = inject(Device);

  async generate(): Promise<DebugReport> {
    // The store first: asking whether the session still holds may change it.
    const keys = await this.#storage.keys();
    const storage = await this.#stored(keys);
    // Neither needs the other's result, so they run side by side; both are done before the session
    // is asked.
    const [surroundings, downloadedAssets] = await Promise.all([
      this.#surroundings(),
      this.#downloadedAssets(),
    ]);
    const user = await this.#user();
    const { logs } = EasyDebugLogger.getInstance();
    const internetSpeed = await lineSpeed(environment.speedImage);
    // `nbKeysInStorage` counts the left-out keys too, so it can be higher than the number of
    // entries in `storage`.
    return {
      user,
      environment: { ...surroundings, nbKeysInStorage: keys.length, internetSpeed },
      storage,
      downloadedAssets,
      logs,
    };
  }

  async #user(): Promise<DebugReport['user']> {
    const { student } = this.#student;
    return {
      userRemoteId: student?.remoteId ?? null,
      userLifeCycle: this.#student.lifeCycle,
      isSignedInHard: await this.#session.isSignedInHard(),
    };
  }

  /** The device's keys and the present student's. The sign-in token never leaves the device. */
  async #stored(keys: string[]): Promise<Record<string, unknown>> {
    // The dash belongs to the prefix: for student 105, "105-booking" is taken, while
    // "1050-booking" and "12-booking" are another's. A key without a dash counts as the device's
    // own.
    const own = `${this.#student.remoteId}-`;
    const told = keys.filter(
      (key) => key !== JWT_TOKEN && (key.startsWith(own) || !key.includes('-')),
    );
    const values = await Promise.all(told.map((key) => this.#storage.get(key)));
    // `Promise.all` keeps the order of `told`, so index i pairs a key with its value.
    return Object.fromEntries(told.map((key, i) => [key, values[i]]));
  }

  async #surroundings(): Promise<Record<string, unknown>> {
    const { isPhone } = this.#device;
    // A failure of the plugin gives null, and the fields below fall back to an empty string.
    const info = isPhone ? await this.#device.info().catch(() => null) : null;
    const bridge = (globalThis as { Capacitor?: { version?: string } }).Capacitor;
    // "plt-ios" on the page becomes "ios", and an orientation of "landscape-primary" becomes
    // "landscape".
    return {
      isPhone,
      bridgeVersion: bridge?.version ?? null,
      // The UI kit leaves its platform names on the page.
      platforms: [...document.documentElement.classList]
        .filter((name) => name.startsWith('plt-'))
        .map((name) => name.slice(4)),
      deviceUUID: info?.uuid ?? '',
      deviceModel: info?.model ?? '',
      devicePlatform: info?.platform ?? '',
      deviceVersion: info?.version ?? '',
      deviceManufacturer: info?.manufacturer ?? '',
      deviceSerial: '',
      orientation: screen.orientation?.type.split('-')[0] ?? null,
      width: innerWidth,
      height: innerHeight,
      userAgent: navigator.userAgent,
      appCodeName: navigator.appCodeName,
      appName: navigator.appName,
      appVersion: environment.version,
      diskSpace: isPhone ? await this.#storage.getDiskSpace().catch(() => null) : null,
    };
  }

  async #downloadedAssets(): Promise<DebugReport['downloadedAssets']> {
    if (!this.#device.isPhone) return null;
    const [imgs, audios, videos] = await Promise.all(
      ['Imgs', 'Audios', 'Videos'].map((folder) => this.#device.listFolder(folder)),
    );
    // Three folders give three lists in the same order; the assertions tell the compiler so.
    return { imgs: imgs!, audios: audios!, videos: videos! };
  }
}
