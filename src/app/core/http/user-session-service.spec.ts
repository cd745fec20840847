/*
 * Checks when `UserSessionService` tells the student that the session has ended, and when it keeps
 * quiet. `session` starts the service over fakes and hands them back, so a test plays start-up
 * steps, expiries, page changes and sign-ins by hand. It then reads the calls of `modal`, `send`
 * and `setUser`, and the `sessionExpired` flag in the configuration. The service reacts
 * asynchronously, so `settled` has to be awaited between a step and what is expected of it.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { BehaviorSubject, ReplaySubject, Subject } from 'rxjs';
import { ConfigService } from '../config/config-service';
import { StatsService } from '../outlets/stats-service';
import { WonderPushService } from '../outlets/wonder-push-service';
import { Notices } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import { SessionExpiry } from './session-expiry';
import { SharedSession } from './shared-session';
import { UserSessionService } from './user-session-service';

function session(url: string, { sessionExpired = false, endedBefore = false, token = '' } = {}) {
  const config = { sessionExpired };
  const store = { token };
  // The fake does not navigate: a test sets `url` first and then emits the `NavigationEnd` that
  // belongs to it.
  const router = { url, events: new Subject<unknown>() };
  // Whoever subscribes gets the latest step at once, so start-up counts as unfinished until a test
  // says otherwise.
  const startUp = new BehaviorSubject({ initDone: false });
  // Replays the last page to a late subscriber, as the subject in `SessionExpiry` does.
  const ended = new ReplaySubject<string>(1);
  const close: (() => void)[] = [];
  const modal = vi.fn(() => {
    // The executor runs at once, so `close.at(-1)` is already the resolver of this very notice.
    // `close[0]` is that of the first one opened.
    const closed = new Promise<void>((resolve) => close.push(resolve));
    return { closed, close: close.at(-1)! };
  });
  const send = vi.fn();
  const told = vi.fn();
  const setUser = vi.fn();
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(Router, router),
      provide(AppInitService, { onStepChange: () => startUp }),
      provide(SessionExpiry, { ended, endedBefore, told }),
      provide(SharedSession, { stored: () => Promise.resolve(store.token) }),
      provide(Notices, { modal }),
      provide(StatsService, { send }),
      provide(WonderPushService, { setUser }),
      provide(ConfigService, {
        // A copy, so that the service sees a change only when it asks again, and makes one only
        // through `update`.
        getAppConfig: () => Promise.resolve({ ...config }),
        update: (change: object) => Promise.resolve(Object.assign(config, change)),
      }),
    ],
  });
  const service = TestBed.inject(UserSessionService);
  service.onInit();
  // A second call must not make the service react twice; the exact counts in the tests would show
  // it.
  service.onInit();
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  return { config, store, router, startUp, ended, close, modal, send, setUser, told, settled };
}

test.each(['/splash', '/'])(
  'an expiry during start-up at %s is told on the first page, and once',
  async (url) => {
    const { config, router, startUp, ended, close, modal, send, setUser, settled } = session(url);
    // The session ends before start-up is done. Nothing is sent yet, but the expiry must not be
    // lost.
    ended.next(url);
    await settled();
    expect(send).not.toHaveBeenCalled();

    startUp.next({ initDone: true });
    await settled();
    expect(setUser).toHaveBeenCalledWith(null);
    // Start-up is done, but the page is still the one it began on. The notice waits for the
    // navigation to '/code'.
    expect(modal).not.toHaveBeenCalled();
    router.url = '/code?x=1';
    router.events.next(new NavigationEnd(1, '/code', '/code'));
    await settled();
    expect(modal.mock.calls).toEqual([['sessionExpired']]);
    expect(config.sessionExpired).toBe(true);

    // A second expiry while the notice is open: it is sent to the statistics again, hence two
    // calls, but opens no second notice.
    ended.next(url);
    await settled();
    expect(send).toHaveBeenCalledTimes(2);
    expect(modal).toHaveBeenCalledTimes(1);

    // Closing resets the flag, and from then on a new expiry is told again.
    close[0]!();
    await settled();
    expect(config.sessionExpired).toBe(false);
    ended.next(url);
    await settled();
    expect(modal).toHaveBeenCalledTimes(2);
  },
);

test.each([
  ['on the sign-in page', '/login/signIn', false],
  ['while another window tells it', '/code', true],
])('nothing is said %s', async (_, url, elsewhere) => {
  // With the flag set from the start and `endedBefore` false, the notice is taken to be open in
  // another window. The logout is still sent in both cases.
  const { startUp, ended, modal, send, settled } = session(url, { sessionExpired: elsewhere });
  startUp.next({ initDone: true });
  ended.next(url);
  await settled();
  expect(send).toHaveBeenCalledWith({ name: 'user:logout' });
  expect(modal).not.toHaveBeenCalled();
});

test('it is told also when the way from the first page to the login was quicker', async () => {
  const { startUp, ended, modal, settled } = session('/login');
  // The expiry names '/profil' although the router is at '/login' by now. The notice is expected
  // all the same.
  ended.next('/profil');
  startUp.next({ initDone: true });
  await settled();
  expect(modal.mock.calls).toEqual([['sessionExpired']]);
});

test.each([true, false])(
  'whoever a link has signed in since hears nothing of the session before (another tab: %s)',
  async (endedBefore) => {
    const { store, startUp, ended, modal, settled } = session('/code', {
      endedBefore,
      token: 'new',
    });
    // With `endedBefore` the news is there from the start, so this variant needs no event.
    if (!endedBefore) ended.next('/');
    startUp.next({ initDone: true });
    await settled();
    expect(modal).not.toHaveBeenCalled();

    store.token = '';
    // The earlier silence must not last: an expiry after that sign-in is told.
    ended.next('/code');
    await settled();
    expect(modal).toHaveBeenCalledOnce();
  },
);

test('the notice makes way for whom a link signs in beneath it', async () => {
  const { config, store, startUp, ended, modal, settled } = session('/code');
  startUp.next({ initDone: true });
  ended.next('/code');
  await settled();
  // The step comes again without a new token: the open notice stays, and no second one is added.
  startUp.next({ initDone: true });
  await settled();
  expect(modal).toHaveBeenCalledOnce();
  expect(config.sessionExpired).toBe(true);
  store.token = 'new';
  startUp.next({ initDone: true });
  await settled();
  // The flag shows that the notice has gone, as nobody in this test has called `close`.
  expect(config.sessionExpired).toBe(false);
});

test('a tab that has started anew since tells it too, on its first page', async () => {
  // The flag alone would mean that another window tells it. Together with `endedBefore` it must
  // not silence this tab.
  const elsewhere = { endedBefore: true, sessionExpired: true };
  const { router, startUp, modal, send, settled } = session('/splash', elsewhere);
  startUp.next({ initDone: true });
  await settled();
  expect(modal).not.toHaveBeenCalled();
  router.url = '/code';
  router.events.next(new NavigationEnd(1, '/code', '/code'));
  await settled();
  expect(modal.mock.calls).toEqual([['sessionExpired']]);
  // The expiry was not this run's own, so no logout is sent for it here.
  expect(send).not.toHaveBeenCalled();
});
