import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import { Device } from '../../platform/device/device';
import { BrowserDevice } from '../../platform/device/browser-device';
import { StorageService } from '../store/storage-service';
import { ConfigService } from './config-service';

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
  expect(await storage.set('jwtToken', 'abc')).toBeNull();
  await config.update({ pushNotifConsent: true });
  expect((await config.getAppConfig()).pushNotifConsent).toBe(true);
  await storage.clearKeeping(['jwtToken']);
  expect(await storage.get('jwtToken')).toBe('abc');
  expect((await config.getAppConfig()).pushNotifConsent).toBeUndefined();
});
