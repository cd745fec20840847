/*
 * Runs several tabs of one browser in a single process to check how `SharedSession` keeps them
 * apart. Each tab is an injector with services of its own, while the store, the `looks` subject
 * and the `clear` spy are common to the tabs of one `browser()`. A sign-in or sign-out in one tab
 * writes to the store and emits on `looks`, and the others then compare the store with what they
 * show. The tests read the outcome from tokens, from stored keys and from the calls of `startAnew`
 * and `clear`.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { PAGE_COOKIES } from '../../platform/cookies/page-cookies';
import { BrowserDevice } from '../../platform/device/browser-device';
import { Device } from '../../platform/device/device';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import { TABS } from '../../platform/tabs/tabs';
import { EasyDebugLogger } from '../debug/easy-debug-logger';
import { AccountRecords } from '../records/account-record';
import { StorageService } from '../store/storage-service';
import { StudentStore } from '../student/student-store';
import { SharedSession } from './shared-session';

const profile = { student_info: { status: 'registered' } };

/** Tabs of one browser, over one store. */
function browser() {
  const store = new MemoryStore();
  // An emission reaches the sending tab too. It changes nothing there, since `begin` and `end` set
  // the tab's own token before they tell the others.
  const looks = new Subject<void>();
  const clear = vi.fn(() => Promise.resolve());
  const open = () => {
    // One spy for each tab, so that a test can say which of them had to start anew.
    const startAnew = vi.fn();
    const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
    const tab = createEnvironmentInjector(
      [
        provide(KeyValueStore, store),
        provide(Device, new BrowserDevice()),
        provide(TABS, { looks, tellOthers: () => looks.next(), startAnew }),
        provide(PAGE_COOKIES, { clear }),
        StorageService,
        SharedSession,
        AccountRecords,
        StudentStore,
      ],
      TestBed.inject(EnvironmentInjector),
    );
    const students = tab.get(StudentStore);
    const session = tab.get(SharedSession);
    return {
      session,
      students,
      startAnew,
      storage: tab.get(StorageService),
      signIn: (id: string, token: string) => students.enter(profile, id, token),
      /** As start-up does. */
      start: async () => (await students.recall(false)) ?? students.initGuest(),
    };
  };
  // A turn of the real event loop, for the looks and clearings that nobody awaits.
  return { open, clear, settled: () => new Promise((resolve) => setTimeout(resolve)) };
}

test('a request goes out only for the student whom its tab shows', async () => {
  const { open, settled } = browser();
  const [one, other] = [open(), open()];
  await one.signIn('12', 'first');
  await other.start();
  expect([await one.session.token(), await other.session.token()]).toEqual(['first', 'first']);

  await other.session.renew('first', 'second');
  // `renew` tells no other tab. The first one finds 'second' in the store where it knows 'first',
  // looks, and takes it over because the stored student is still '12'.
  expect(await one.session.token()).toBe('second');

  expect(one.session.hasLeft('12')).toBe(false);
  const asked = one.session.token();
  await other.signIn('13', 'third');
  // The question and the sign-in overlap, so both results are right. 'third' would send a request
  // of '12' with the token of '13'.
  expect([undefined, 'second']).toContain(await asked);
  await settled();
  expect(one.startAnew).toHaveBeenCalledExactlyOnceWith(false);
  // The tab still has '12' as its `remoteId`, but `#isOver` is set for good: it takes over no
  // further token and counts '12' as gone.
  expect(await one.session.token()).toBeUndefined();
  // An answer that comes now is nobody's; a guest's is everybody's.
  expect([one.session.hasLeft('12'), other.session.hasLeft('12')]).toEqual([true, true]);
  expect([other.session.hasLeft('13'), other.session.hasLeft('GUEST')]).toEqual([false, false]);
  expect(other.startAnew).not.toHaveBeenCalled();

  // What the first tab has not finished changes nothing for the newcomer.
  await one.students.change({ firstName: 'Inès' });
  await one.students.fillAccount(profile, '12');
  // This call and the next name 'second' while the store holds 'third', so `renew` writes nothing
  // and `end` gives false.
  await one.session.renew('second', 'late');
  expect(await one.session.end('second')).toBe(false);
  expect([await other.session.token(), await other.students.getProfil()]).toMatchObject([
    'third',
    { remoteId: '13', firstName: null },
  ]);
});

test('a guest’s tab follows a sign-in elsewhere, and a start does not undo it', async () => {
  const { open, settled } = browser();
  const [one, other] = [open(), open()];
  await one.start();
  // Not awaited, so that the sign-in happens while this start is still under way.
  const starting = other.students.recall(false);
  await one.signIn('12', 'first');
  if (!(await starting)) await other.students.initGuest();
  await settled();
  expect(one.startAnew).not.toHaveBeenCalled();
  expect(await other.session.token()).toBeUndefined();
  // True because the tab shows a guest, whose id differs from the stored '12'. The tab that signed
  // in already has the new token and stays as it is.
  expect(other.startAnew).toHaveBeenCalledExactlyOnceWith(true);
  expect((await one.students.getProfil()).remoteId).toBe('12');
});

test('whoever leaves takes along what the servers have, and the cookies of web pages', async () => {
  const { open, clear, settled } = browser();
  const { signIn, session, storage, start, students } = open();
  await signIn('12', 'first');
  await settled();
  // These keys must outlive the sign-out. The three others must go, '7-lessons' too, although '7'
  // has not signed in here.
  const only = ['12-Config', '12-Sessions', '12-openBooking', '12-badges', 'GUEST-customOffers'];
  for (const key of [...only, '12-payments', '12-cerfa', '7-lessons']) await storage.set(key, 1);
  // The same student once more: the store already names '12', so the cookies stay, and so do the
  // payments.
  await signIn('12', 'second');
  await settled();
  expect(clear).not.toHaveBeenCalled();
  expect(await storage.get('12-payments')).toBe(1);

  // The second sign-in has replaced 'first', so it ends nothing. Without an argument `end` takes
  // the tab's own token, 'second'.
  expect(await session.end('first')).toBe(false);
  expect(await session.end()).toBe(true);
  students.leave();
  await students.forgetAccounts();
  await start();
  await settled();
  expect(clear).toHaveBeenCalledTimes(1);
  // 'Student' is left because `end` puts a guest's record in its place; the token's key is gone.
  expect((await storage.keys()).sort()).toEqual([...only, 'Student'].sort());

  await signIn('12', 'third');
  await settled();
  await storage.set('12-payments', 1);
  // The logger comes from `getInstance` and not from a tab's injector, so a new student would find
  // the entries of the one before.
  const record = EasyDebugLogger.getInstance();
  record.logs = [{ timestamp: '', event: 'Click', path: '' }];
  await signIn('13', 'fourth');
  await settled();
  expect(record.logs).toEqual([]);
  // Once for `end`, and once for '13' following '12' without a sign-out between them. The sign-ins
  // of '12' added none.
  expect(clear).toHaveBeenCalledTimes(2);
  expect(await storage.get('12-payments')).toBeNull();
});
