/*
 * Tests the application's settings and the start parameters of an address. The real services run
 * on a store in memory, so the tests cover queueing, a store that refuses to write, and a wipe.
 * The last test goes through addresses that a link may or may not put in place of the configured
 * servers.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import type { Settings } from '../../../environments/settings';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import { Device } from '../../platform/device/device';
import { BrowserDevice } from '../../platform/device/browser-device';
import { StorageService } from '../store/storage-service';
import { ConfigService } from './config-service';
import { applyStartParameters } from './start-parameters';

/**
 * Reads work as in the memory store, while each write fails with the error that browsers raise
 * when their quota is used up.
 */
class FullStore extends MemoryStore {
  override set(): Promise<void> {
    return Promise.reject(new DOMException('full', 'QuotaExceededError'));
  }
}

function services(store: KeyValueStore) {
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: store },
      { provide: Device, useClass: BrowserDevice },
    ],
  });
  return { config: TestBed.inject(ConfigService), storage: TestBed.inject(StorageService) };
}

test('changes made side by side are all kept', async () => {
  const { config } = services(new MemoryStore());
  // None of the three waits for the one before. They are queued by key, so the last function
  // already sees hasMadeWootric as true; had all three started from the same first read, it would
  // see false.
  await Promise.all([
    config.update({ pushNotifConsent: true }),
    config.switchBoolean('hasMadeWootric'),
    config.update((now) => ({ iOSATTAnswered: now.hasMadeWootric })),
  ]);
  expect(await config.getAppConfig()).toMatchObject({
    pushNotifConsent: true,
    hasMadeWootric: true,
    iOSATTAnswered: true,
  });
});

test('on a full device settings hold for the run, and a wipe takes them too', async () => {
  const { config, storage } = services(new FullStore());
  // A refused write resolves to null and does not throw.
  expect(await storage.set('jwtToken', 'abc')).toBeNull();
  await config.update({ pushNotifConsent: true });
  expect((await config.getAppConfig()).pushNotifConsent).toBe(true);
  await storage.clearKeeping(['jwtToken']);
  expect(await storage.get('jwtToken')).toBe('abc');
  // The wipe spared only the token. The settings start again from the defaults, which do not
  // contain this field.
  expect((await config.getAppConfig()).pushNotifConsent).toBeUndefined();
});

// Among the refused are hosts that merely begin with an accepted name, plain http to a school
// host, and an address without a scheme.
test.each([
  ['https://api.dev.quorna.example/api', true],
  ['http://localhost:3000/api', true],
  ['http://127.0.0.1:3000', true],
  ['https://quorna.example.autre.test/api', false],
  ['https://localhost.autre.test', false],
  ['http://api.quorna.example', false],
  ['//autre.test', false],
])('a link may send the student’s token to %s: %s', (address, isTrusted) => {
  // A copy, so that the shared environment stays as it is for other tests. The env is set because
  // nothing is applied in production.
  const settings = { ...environment, env: 'development' } as Settings;
  const before = settings.legacyBase;
  const search = new URLSearchParams({ apiEndpoint: address, baseEndpoint: address });
  applyStartParameters(settings, String(search), false);
  expect(settings.legacyBase).toBe(isTrusted ? address : before);
  expect(settings.token_auth_config.apiBase === address).toBe(isTrusted);
});
