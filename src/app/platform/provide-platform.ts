import type { Provider } from '@angular/core';
import { CrashReports } from './crash/crash-reports';
import { SilentCrashReports } from './crash/silent-crash-reports';
import { BrowserDevice } from './device/browser-device';
import { Device } from './device/device';
import { PhoneDevice } from './device/phone-device';
import { SimulatedDevice } from './device/simulated-device';
import { BrowserConnection } from './network/browser-connection';
import { Connection } from './network/connection';
import { PhoneConnection } from './network/phone-connection';
import { BrowserStore } from './store/browser-store';
import { KeyValueStore } from './store/key-value-store';
import { PhoneStore } from './store/phone-store';
import type { Where } from './where';

/** The outside world as this run meets it: a phone, a browser, or a browser that plays the phone. */
export function providePlatform({ kind, simulated }: Where): Provider[] {
  const phone = kind !== 'web' && !simulated;
  const device = () =>
    phone ? new PhoneDevice(kind) : simulated ? new SimulatedDevice(kind) : new BrowserDevice();
  return [
    { provide: Device, useFactory: device },
    { provide: CrashReports, useClass: SilentCrashReports },
    { provide: Connection, useClass: phone ? PhoneConnection : BrowserConnection },
    {
      provide: KeyValueStore,
      useFactory: () =>
        phone ? new PhoneStore('quorna') : new BrowserStore(simulated ? 'quorna-phone' : 'quorna'),
    },
  ];
}
