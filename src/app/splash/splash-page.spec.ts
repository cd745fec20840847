/*
 * Plays one slow start-up on a fake clock, from the first percentage to the opening of the chosen
 * page. The steps of start-up are pushed by hand through a subject, while the page's own timers
 * run as the clock is moved on. It checks that sentences, report and navigation come at their
 * times and that the last two happen only once.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { NetworkService } from '../core/network/network-service';
import { StatsService } from '../core/outlets/stats-service';
import { Notices } from '../core/ports/notices';
import { AppInitService } from '../core/start-up/app-init-service';
import { NavigationService } from '../shell/navigation/navigation-service';
import { FirstScreenService } from './first-screen-service';
import { SplashPage } from './splash-page';

afterEach(() => vi.useRealTimers());

test('a slow start is reported once, and ends once', async () => {
  // Must come before the page is created, since its timers start with its fields.
  vi.useFakeTimers();
  const steps = new BehaviorSubject({ init: 1, stepDone: true, initDone: false });
  const open = vi.fn();
  const reportSlowStart = vi.fn();
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provide(AppInitService, { done: false, onStepChange: () => steps }),
      provide(StatsService, { send: vi.fn() }),
      provide(Notices, {}),
      provide(NetworkService, { isOffline: () => false }),
      provide(NavigationService, {
        timestamp: null,
        lastLink: null,
        universalLink: null,
        checkStorageLock: async () => false,
        open,
      }),
      provide(FirstScreenService, { choose: async () => ({ link: 'conduite' }), reportSlowStart }),
    ],
  });
  const fixture = TestBed.createComponent(SplashPage);
  const pass = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time);
    // The page imports its service on demand, which moving the clock alone does not wait for.
    await vi.dynamicImportSettled();
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  expect(await pass(0)).toContain('28%');
  await pass(14_000);
  expect(reportSlowStart).not.toHaveBeenCalled();
  // The clock stands at 18 s, past the limit of 15 s: the first long sentence is showing. The next
  // comes 4 s after it, before the 22 s of the check below.
  expect(await pass(4000)).toContain('on fait chauffer le moteur');
  expect(await pass(4000)).toContain('Comme au feu rouge');
  expect(reportSlowStart).toHaveBeenCalledOnce();

  // The page loads after step 2, which stops the sentences and starts the 1200 ms of the launch.
  steps.next({ init: 2, stepDone: true, initDone: false });
  expect(await pass(0)).toContain('Lancement de l’application');
  steps.next({ init: 3, stepDone: true, initDone: false });
  expect(await pass(1100)).toContain('100%');
  // Only 1100 ms of the launch have passed; the 100 ms below complete it.
  expect(open).not.toHaveBeenCalled();
  await pass(100);
  await pass(20_000);
  // Compares the links alone, whatever else is passed with them; the long wait before shows that
  // no second opening follows.
  expect(open.mock.calls.map(([link]) => link)).toEqual(['conduite']);
  expect(reportSlowStart).toHaveBeenCalledOnce();
});
