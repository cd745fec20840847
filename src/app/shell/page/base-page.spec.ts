/*
 * Two small pages built on BasePage check when a visit may act. One starts three kinds of wait and
 * is either kept or destroyed before they end; the other asks for step 4 of a start-up that is
 * over before the page exists.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom, Subject } from 'rxjs';
import { StatsService } from '../../core/outlets/stats-service';
import { Notices } from '../../core/ports/notices';
import { AppInitService, START_UP } from '../../core/start-up/app-init-service';
import { NavigationService } from '../navigation/navigation-service';
import { BasePage } from './base-page';

const word = new Subject<void>();

/** Goes on after a wait, with each word from elsewhere, and after a time. */
@Component({ template: '' })
class WaitingPage extends BasePage {
  protected override readonly loadsAfter = 'nothing';

  /**
   * Each way leads to the same link once, so a visit that lasts counts 3 openings: from the
   * promise, from the subscription and from the timer.
   */
  protected load(): void {
    const goOn = () => void this.openLink('conduite');
    void this.whileHere(firstValueFrom(word)).then(goOn);
    this.follow(word.subscribe(goOn));
    this.after(1000, goOn);
  }
}

test.each([
  ['goes on', false, 3],
  ['that was left pulls nobody back', true, 0],
])('a page %s', async (_, isLeft, opened) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const open = vi.fn();
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provide(AppInitService, { done: true }),
      provide(StatsService, {}),
      provide(Notices, {}),
      provide(NavigationService, { timestamp: 0, checkStorageLock: async () => false, open }),
    ],
  });
  const page = TestBed.createComponent(WaitingPage);
  page.detectChanges();
  if (isLeft) page.destroy();
  word.next();
  // The async form also lets promises settle, which openLink needs: it awaits checkStorageLock
  // before it calls open. At 1000 ms the page's own timer falls due.
  await vi.advanceTimersByTimeAsync(1000);
  expect(open).toHaveBeenCalledTimes(opened);
});

@Component({ template: '' })
class LatePage extends BasePage {
  protected override readonly loadsAfter = 4;
  readonly load = vi.fn();
}

test('a page that waits for a late step opens after a shorter run too', async () => {
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provide(START_UP, async () => []),
      provide(StatsService, { send: () => undefined }),
      provide(Notices, {}),
      provide(NavigationService, { timestamp: 0 }),
    ],
  });
  const startUp = TestBed.inject(AppInitService);
  await startUp.run();
  await startUp.runLightInit();
  // Created only after both runs, the page learns of their end when it subscribes, and initDone
  // lets it load even where init is below 4.
  const page = TestBed.createComponent(LatePage);
  page.detectChanges();
  expect(page.componentInstance.load).toHaveBeenCalledOnce();
});
