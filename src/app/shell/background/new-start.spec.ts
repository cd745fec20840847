/*
 * Drives `NewStart` through real DOM events, a router made of a subject and a fake clock, and
 * takes a call of `reload` as the sign that the application has begun anew. `lyingOpen` builds the
 * situation and returns the levers: time passing, a tab opening, the line and the servers failing.
 * The tests then tell apart a start at once, one put off until the next tab, and none. `Arrival`
 * is the real service, so what is handed over can be read back.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { BehaviorSubject, Subject } from 'rxjs';
import { HttpService } from '../../core/http/http-service';
import { NetworkService } from '../../core/network/network-service';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { Arrival } from '../../core/student/arrival';
import { LinkEntrance } from '../../core/student/link-entrance';
import { HOUR, MINUTE } from '../../core/util/durations';
import { TABS } from '../../platform/tabs/tabs';
import { NavigationService } from '../navigation/navigation-service';
import { ScreenCover } from '../screen-cover';
import { NewStart } from './new-start';

/** An application that lies open; `comeBack` and `openTab` tell whether it has begun anew. */
function lyingOpen({ route = 'lecons', typed = '', hasWindow = false, isLasting = true } = {}) {
  // Before the service is made, so that the time it starts from and the later jumps belong to the
  // same clock.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const events = new Subject<unknown>();
  const line = new BehaviorSubject(true);
  // Kept as objects that the tests change in place: `get` copies `servers` at each request, and
  // the service reads `navigation` and `cover` anew each time.
  const servers = { ok: true };
  const reload = vi.fn();
  const navigation = { route, userNavigation: [{ link: 'conduite' }, { link: route }] };
  const cover = { hasWindow };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  vi.stubGlobal('fetch', () => Promise.resolve({ ok: true }));
  onTestFinished(() => void vi.unstubAllGlobals());
  TestBed.configureTestingModule({
    providers: [
      provide(Router, { events, currentNavigation: () => null }),
      provide(NavigationService, navigation),
      provide(HttpService, { get: async () => ({ ...servers }) }),
      provide(NetworkService, { isOffline: () => !line.value, networkStatusObs$: line }),
      provide(StorageService, { isLasting }),
      provide(AppInitService, { running: false }),
      provide(LinkEntrance, { isFollowing: false }),
      provide(ScreenCover, cover),
      provide(TABS, { reload }),
    ],
  });
  // Before anything is typed, since the service only knows fields whose `input` event it has
  // heard.
  TestBed.inject(NewStart).init();
  const field = document.body.appendChild(document.createElement('textarea'));
  onTestFinished(() => field.remove());
  if (typed) {
    field.value = typed;
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
  const hasBegun = async () => {
    // Long enough for the answers and the 50 ms pauses, yet shorter than the 3 seconds between two
    // looks, so one call does not by itself reach the next attempt. The calls of `reload` add up:
    // once true, it stays true.
    await vi.advanceTimersByTimeAsync(1000);
    return reload.mock.calls.length > 0;
  };
  return {
    servers,
    line,
    reload,
    hasBegun,
    comeBack(after: number, sign = 'visibilitychange') {
      // Moves the clock without running timers, as on a device that slept.
      vi.setSystemTime(Date.now() + after);
      document.dispatchEvent(new Event(sign, { bubbles: true }));
      return hasBegun();
    },
    /** Which leaves all that was open. */
    openTab(link = 'code') {
      // The order is the router's: the start is told while the old page is still open. The service
      // looks for the servers before it weighs what is unfinished, and by then the route, the
      // window and the field below have changed.
      events.next(new NavigationStart(1, `/${link}`));
      navigation.route = link;
      cover.hasWindow = false;
      field.remove();
      events.next(new NavigationEnd(1, `/${link}`, `/${link}`));
      return hasBegun();
    },
  };
}

// The routes sit on both sides of the patterns: `series/examens/2/7/12` has a question's number in
// fourth place and waits, while `series/examens/buffer` ends before that and does not.
test.each([
  ['after a minute', MINUTE, {}, 'never'],
  ['after an hour', HOUR, {}, 'at once'],
  ['with a question open', HOUR, { route: 'series/examens/2/7/12' }, 'at the next tab'],
  ['with a purchase begun', HOUR, { route: 'tunnelpaiementv2/BVM' }, 'at the next tab'],
  ['with the corrections open', HOUR, { route: 'series/examens/2/results/12' }, 'at the next tab'],
  ['with a choice of series open', HOUR, { route: 'series/examens/buffer' }, 'at once'],
  ['with something typed', HOUR, { typed: 'Bonjour' }, 'at the next tab'],
  ['with a window open', HOUR, { hasWindow: true }, 'at the next tab'],
  ['where nothing is kept', HOUR, { isLasting: false }, 'never'],
])('who comes back %s', async (_, after, given, begins) => {
  const it = lyingOpen(given);
  expect(await it.comeBack(after)).toBe(begins === 'at once');
  // A minute later the hour is not reached again, yet a start that was put off must stay put off.
  expect(await it.comeBack(MINUTE)).toBe(begins === 'at once');
  if (begins === 'at once') return;
  // A page below a tab is no tab, so it releases nothing, though it has left the unfinished page
  // behind.
  expect(await it.openTab('lecons/12')).toBe(false);
  expect(await it.openTab()).toBe(begins === 'at the next tab');
});

test('a device that slept with the application in front wakes at a touch', async () => {
  // `pointermove` shows that somebody is there but is no act, so the start stays due now.
  expect(await lyingOpen().comeBack(HOUR, 'pointermove')).toBe(true);
});

/** What the next run knows. */
const handedOver = () => TestBed.resetTestingModule().inject(Arrival).visits;

test.each(['keydown', 'wheel'])('what a %s asks for comes first', async (sign) => {
  const it = lyingOpen();
  // The same event reports the return and is an act: the start becomes due and is put off in one
  // go.
  expect(await it.comeBack(HOUR, sign)).toBe(false);
  expect(await it.openTab()).toBe(true);
  // The new page is still on its way.
  await it.comeBack(MINUTE, 'keydown');
  // The key pressed during the loading calls it off, and the list of visits already handed over is
  // taken back.
  expect(handedOver()).toBeNull();
});

test('it begins once the servers have answered, and knows the way back', async () => {
  const it = lyingOpen();
  it.servers.ok = false;
  expect(await it.comeBack(HOUR)).toBe(false);
  // Now the line is what fails: the looks of the next minute find it offline although the servers
  // would answer.
  it.line.next(false);
  it.servers.ok = true;
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(await it.hasBegun()).toBe(false);
  // The line's return sets off a look by itself, without waiting for the timer.
  it.line.next(true);
  expect(await it.hasBegun()).toBe(true);
  expect(handedOver()).toEqual(['conduite', 'lecons']);
});

test('who has begun to read before the line wakes up goes on until the next tab', async () => {
  const it = lyingOpen();
  it.servers.ok = false;
  await it.comeBack(HOUR);
  // No time passes: the wheel alone turns the waiting start into one for the next tab, and the
  // timer still pending then finds nothing to do.
  await it.comeBack(0, 'wheel');
  it.servers.ok = true;
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(await it.hasBegun()).toBe(false);
  expect(await it.openTab()).toBe(true);
});
