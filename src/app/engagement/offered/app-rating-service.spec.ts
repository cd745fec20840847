/*
 * Tests when a student is asked for an opinion and where each answer leads. `setUp` builds the
 * service on fakes and returns their handles: `check` plays a page that reports a number of
 * sessions, `answer` presses a button of the latest alert, and `review` speaks for the phone's own
 * question. All checks of one set-up share a `config` object, so a step stored by one is seen by
 * the next.
 */
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ConfigUserService, type UserConfig } from '../../core/config/config-user-service';
import { StorePage } from '../../core/outlets/store-page';
import { Student } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';
import { STORE_REVIEW, type ReviewStatus } from '../../platform/review/store-review';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { ScreenCover } from '../../shell/screen-cover';
import { Session } from '../../theory/engine/offered/session';
import { AppRatingService } from './app-rating-service';

interface Alert {
  buttons: { text: string; handler?: () => void }[];
}

function setUp({ email = 'lea@exemple.test', kind = 'ios' } = {}) {
  const config: Partial<UserConfig> = {};
  // Has no `await`, so the change is applied during the call itself. Of two checks started
  // together, the second therefore reads the step that the first has just stored.
  const update = async (_: unknown, change: (now: object) => object) =>
    Object.assign(config, change(config));
  const present = vi.fn();
  const cover = { isCovered: false };
  const create = vi.fn((_: Alert) =>
    Promise.resolve({
      // Stays pending, so the alert counts as open for the whole test and nothing tied to its
      // closing runs.
      onDidDismiss: () => new Promise(() => undefined),
      present,
      remove: () => undefined,
    }),
  );
  const open = vi.fn();
  const openStore = vi.fn();
  const review = new Subject<ReviewStatus>();
  const student = new Student({ remoteId: '12', email });
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ConfigUserService, { update }),
      provide(AlertController, { create }),
      provide(ScreenCover, cover),
      provide(StorePage, { open: openStore }),
      provide(CurrentStudent, { student }),
      provide(Device, { kind, isPhone: kind !== 'web' }),
      provide(STORE_REVIEW, {
        isRatingSupported: () => Promise.resolve(true),
        rating: () => review,
      }),
      provide(NavigationService, { open }),
    ],
  });
  const service = TestBed.inject(AppRatingService);
  const check = (count: number, page = { destroyed: false }) =>
    service.checkRating(
      student,
      Array.from({ length: count }, () => new Session({ state: 'right', type: 'StaticSerie' })),
      page,
    );
  const answer = async (text: string) => {
    create.mock.lastCall![0].buttons.find((button) => button.text === text)!.handler?.();
    // The handler returns no promise to wait for, so this polls for its effect: a navigation, or a
    // subscriber on `review`. `expect.fail()` throws, which makes `waitFor` try again.
    await vi.waitFor(() => open.mock.calls.length || review.observed || expect.fail());
  };
  return { service, check, create, present, cover, answer, open, openStore, review, config };
}

test('the question comes once a step, also when two pages check at once', async () => {
  const { service, check, create, answer, open, config } = setUp();
  await Promise.all([check(7), check(7)]);
  // Seven sessions make step 5 due. The second check finds it stored, so two checks give one
  // alert.
  expect([create.mock.calls.length, config.appRatingStepDone]).toEqual([1, 5]);
  await answer('Je suis déçu-e');
  expect(open).toHaveBeenCalledWith('rating', { forceRoot: true });
  expect(service.launched).toBe(true);
  const screens: number[] = [];
  service.rating$.subscribe((screen) => screens.push(screen));
  // The service keeps the screen in a `BehaviorSubject`, so a late subscriber gets the current one
  // at once: 3 is `DISAPPOINTED`.
  expect(screens).toEqual([3]);
  config.appRatingDone = true;
  await check(20);
  expect(create).toHaveBeenCalledTimes(1);
});

test('over a window, or after its page has gone, the question waits for the next time', async () => {
  const { check, present, cover } = setUp();
  await check(7, { destroyed: true });
  const checking = check(7);
  // Set while the check is suspended at an `await`, so the cover is noticed after the alert has
  // been created but before it is presented.
  cover.isCovered = true;
  await checking;
  expect(present).not.toHaveBeenCalled();
  cover.isCovered = false;
  // Both earlier checks put the stored step back to 0, which is why the same seven sessions can
  // bring the question now.
  await check(7);
  expect(present).toHaveBeenCalledTimes(1);
});

test('a browser never asks', async () => {
  const { check, create } = setUp({ kind: 'web' });
  await check(20);
  expect(create).not.toHaveBeenCalled();
});

test('staff rate in the store, whose page opens when the phone asks nothing', async () => {
  const { service, check, answer, open, openStore, review } = setUp({
    email: `a${environment.staffEmails[0]}`,
  });
  await check(3);
  await answer("J'adore");
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  review.next('requested');
  review.next('shown');
  vi.advanceTimersByTime(6000);
  // 'shown' cleared the timer that 'requested' had started, so 6000 ms, beyond the 5000 of
  // `ASKED_IN_VAIN`, bring nothing. The next 'requested' has no such sequel and opens the store.
  expect(openStore).not.toHaveBeenCalled();
  review.next('requested');
  vi.advanceTimersByTime(6000);
  expect(openStore).toHaveBeenCalledTimes(1);
  // Staff skip the rating page: no navigation took place and `launched` kept its first value.
  expect([open.mock.calls.length, service.launched]).toEqual([0, false]);
});
