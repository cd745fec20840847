/*
 * Turns the description of the run into the providers for the device, crash reports, connection
 * and stored values. The description itself is provided too, because the parts that are made on
 * demand inject it to choose their own variant.
 */
import type { Provider } from '@angular/core';
import { CrashReports, InPageCrashReports } from './crash/crash-reports';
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
import { WHERE, type Where } from './where';

/** The outside world as this run meets it: a phone, a browser, or a browser that plays the phone. */
export function providePlatform(where: Where): Provider[] {
  const { kind, simulated } = where;
  // A simulated phone has a phone's kind but runs in a browser, so the kind alone doesn't decide.
  const phone = kind !== 'web' && !simulated;
  const device = () =>
    phone ? new PhoneDevice(kind) : simulated ? new SimulatedDevice(kind) : new BrowserDevice();
  return [
    { provide: WHERE, useValue: where },
    { provide: Device, useFactory: device },
    { provide: CrashReports, useClass: InPageCrashReports },
    { provide: Connection, useClass: phone ? PhoneConnection : BrowserConnection },
    {
      provide: KeyValueStore,
      // The simulated phone names its store differently from the plain browser, as both may run in
      // the same one.
      useFactory: () =>
        phone ? new PhoneStore('quorna') : new BrowserStore(simulated ? 'quorna-phone' : 'quorna'),
    },
  ];
}
