/*
 * Plays students signing in and out on a device whose database refuses some operations, across
 * several starts of the application. One memory store lies under all starts, while each start gets
 * a new `StorageService` and `SharedSession`, so what a service held only in memory is gone at the
 * next. The tests check that an earlier student's data or token doesn't come back.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PAGE_COOKIES } from '../../platform/cookies/page-cookies';
import { BrowserDevice } from '../../platform/device/browser-device';
import { Device } from '../../platform/device/device';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import { TABS } from '../../platform/tabs/tabs';
import { JWT_TOKEN, SharedSession } from '../http/shared-session';
import { GUEST_ID } from '../student/student';
import { StorageService } from './storage-service';

type Operation = 'open' | 'get' | 'set' | 'remove' | 'clear' | 'keys';

/** A device whose database refuses some operations; its values outlive each start. */
function damagedDevice() {
  const store = new MemoryStore();
  // Looked up at each call, so a test can damage or mend the device while services are using it.
  const state = { refuses: [] as Operation[] };
  const damaged = Object.fromEntries(
    (['open', 'get', 'set', 'remove', 'clear', 'keys'] as const).map((name) => [
      name,
      (key: string, value: unknown): Promise<unknown> =>
        state.refuses.includes(name)
          ? Promise.reject(new Error(`No ${name}`))
          : store[name](key, value),
    ]),
  );
  const start = () => {
    const run = createEnvironmentInjector(
      [
        { provide: KeyValueStore, useValue: damaged },
        { provide: Device, useClass: BrowserDevice },
        { provide: TABS, useValue: { looks: { subscribe: vi.fn() }, tellOthers: vi.fn() } },
        { provide: PAGE_COOKIES, useValue: { clear: vi.fn() } },
        StorageService,
        SharedSession,
      ],
      TestBed.inject(EnvironmentInjector),
    );
    return { storage: run.get(StorageService), session: run.get(SharedSession) };
  };
  return { store, state, start };
}

beforeEach(() => {
  // What one case leaves in `localStorage` would otherwise reach the next.
  localStorage.clear();
  vi.spyOn(console, 'warn').mockReturnValue();
});

const holder = async (storage: StorageService) => [
  (await storage.get<{ _remoteId: string }>('Student'))?._remoteId,
  await storage.get(JWT_TOKEN),
];

test.each<[string, Operation[]]>([
  ['does not open', ['open']],
  ['is full', ['set', 'remove', 'clear']],
  ['deletes nothing', ['remove', 'clear']],
])('students come and go on a store that %s, and nobody meets the last one', async (_, refuses) => {
  const { store, state, start } = damagedDevice();
  await store.set('Student', { _remoteId: '12' });
  await store.set(JWT_TOKEN, 'first');
  await store.set('12-payments', [1]);
  // Set only now, so that student 12 is really in the store before it starts to refuse.
  state.refuses = refuses;

  const { storage, session } = start();
  // `init` rejects when the store does not open; the run must go on regardless.
  await storage.init().catch(() => undefined);
  await session.begin({ _remoteId: '13' }, 'second');
  expect(await holder(storage)).toEqual(['13', 'second']);
  await storage.set('13-payments', [2]);
  await storage.clearKeeping(['Student', JWT_TOKEN]);
  // Where the store refuses to delete, the service remembers the key as deleted and answers null.
  expect(await storage.get('13-payments')).toBeNull();
  await session.end('second');
  expect(await holder(storage)).toEqual([GUEST_ID, null]);

  const { storage: next } = start();
  // This run no longer has what the last one held in memory. It may find nothing or the guest, but
  // neither 12 nor 13.
  expect([undefined, GUEST_ID]).toContain((await holder(next))[0]);
  state.refuses = [];
  const { storage: mended } = start();
  // Opening a store that works again first deletes the keys noted as undeleted, before anything is
  // read.
  expect((await holder(mended))[1]).toBeNull();
  await mended.set('Student', { _remoteId: '14' });
  // A successful write takes back the note for its key; else this start would delete student 14
  // while opening.
  expect((await holder(start().storage))[0]).toBe('14');
  // Asked of the store itself, because the service would also answer null for a token that is
  // still there.
  expect(await store.get(JWT_TOKEN)).toBeUndefined();
});
