/*
 * Tests showCopy and wipe as a pair: the first puts a report's entries in place of the device's
 * own, the second brings those back. Both run on the real StorageService over a store in memory.
 * The whole content is compared each time, so a key left behind fails the test as well.
 */
import { TestBed } from '@angular/core/testing';
import { BrowserDevice } from '../../platform/device/browser-device';
import { Device } from '../../platform/device/device';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import { SESSION } from '../http/shared-session';
import { StorageService } from '../store/storage-service';
import { wipe } from './put-aside';
import { showCopy } from './show-copy';

const own = { 'GUEST-Serie-1': { answers: ['A'] }, AppConfig: { dbVersion: 14 } };
/**
 * These entries are not put aside with the device's own, and do not return after a wipe.
 */
const session = { jwtToken: 'support', Student: { _remoteId: '7' } };
/**
 * Its token differs from the session's, to show that a report cannot replace the one in use.
 */
const copy = { Student: { _remoteId: '104' }, '104-payments': [1], jwtToken: 'planted' };

/**
 * The entries go straight into the store, before the StorageService is created.
 */
async function deviceWith(entries: Record<string, unknown>, store = new MemoryStore()) {
  for (const [key, value] of Object.entries(entries)) await store.set(key, value);
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: store },
      { provide: Device, useClass: BrowserDevice },
    ],
  });
  const storage = TestBed.inject(StorageService);
  const holds = async () => {
    const keys = await storage.keys();
    const values = await Promise.all(keys.map((key) => storage.get(key)));
    return Object.fromEntries(keys.map((key, i) => [key, values[i]]));
  };
  return { storage, holds };
}

test('a report shows in place of the device’s own data, which come back when it goes', async () => {
  const { storage, holds } = await deviceWith({ ...own, ...session });
  // A second report, or one that names our own key, changes nothing about what is ours.
  for (const shown of [copy, { ...copy, 'device-own': {} }]) {
    expect(await showCopy(storage, shown, SESSION)).toBe(true);
    // After the second round 'device-own' must still be the original data, neither the first copy
    // nor the empty object that the report brings under that name.
    expect(await holds()).toEqual({
      ...copy,
      jwtToken: 'support',
      transformed: true,
      'device-own': own,
    });
  }
  await wipe(storage);
  expect(await holds()).toEqual(own);
  // Nothing is set aside any more, so this time the wipe leaves the store empty.
  await wipe(storage);
  expect(await holds()).toEqual({});
});

test('without room for both the device keeps its own', async () => {
  const store = new MemoryStore();
  const { storage, holds } = await deviceWith({ ...own, ...session }, store);
  // Replaced only now, as the entries above had to be written first. From here on each write is
  // refused.
  store.set = () => Promise.reject(new DOMException('full', 'QuotaExceededError'));
  expect(await showCopy(storage, copy, SESSION)).toBe(false);
  // The refusal must leave no trace: the session and the device's data are as before, with no part
  // of the copy among them.
  expect(await holds()).toEqual({ ...own, ...session });
  expect(await storage.get('device-own')).toBeNull();
});
