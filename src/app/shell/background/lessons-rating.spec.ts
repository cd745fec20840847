/*
 * Runs `LessonsRating` against one situation per row and counts the modals it opens. Each row
 * overrides a few defaults that would otherwise lead to an invitation, and the services around it
 * are plain objects built from that row. `check` is called twice on the same instance, so a row
 * that expects an invitation also proves that the second call is held back by the date the first
 * one stored.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ConfigUserService } from '../../core/config/config-user-service';
import { NetworkService } from '../../core/network/network-service';
import { LessonsToRate } from '../../core/ports/lessons-to-rate';
import { Notices } from '../../core/ports/notices';
import { Student } from '../../core/student/student';
import { provideStudent } from '../../core/student/testing';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { LessonsRating } from './lessons-rating';

/**
 * Taken when the table is built. For 60 minutes that is 3,600,000 ms back, and time has only moved
 * on by the time of the check, so the row meets the inclusive bound of an hour.
 */
const minutesAgo = (minutes: number) => Date.now() - minutes * 60_000;
const driver = { isAllowedToStartDriving: true };

// The refusals from the rating page downwards set `force`, so that the hour cannot be what holds
// them back: only the route, the network, the cover, the count or the student's standing can.
test.each([
  ['never asked', {}, true],
  ['asked an hour ago', { last: minutesAgo(60) }, true],
  ['asked a minute ago', { last: minutesAgo(1) }, false],
  ['asked a minute ago, on a phone that starts', { last: minutesAgo(1), force: true }, true],
  ['on the rating page', { route: 'notation', force: true }, false],
  ['there by a link in a mail', { route: 'notation?utm_source=mail', force: true }, false],
  ['on a map', { route: 'gmap-new', force: true }, false],
  ['offline', { offline: true, force: true }, false],
  ['beneath a checkout', { isShowing: true, force: true }, false],
  ['no lesson left', { count: 0, force: true }, false],
  ['may not drive yet', { student: { status: 'registered' }, force: true }, false],
])('%s', async (_, given, asked) => {
  const {
    last = null,
    force = false,
    route = 'code',
    offline = false,
    isShowing = false,
    count = 2,
    student = driver,
  } = given as Partial<Record<string, never>>;
  // Reassigned by `update`, so the second check reads what the first one wrote.
  let config = { notationModalShownLastDate: last as number | null };
  const modal = vi.fn();
  // A row's `student` replaces `driver` as a whole: the one with `status` loses the permission to
  // drive.
  const stored = new Student({ remoteId: '12', ...(student as object) });
  const update = (_: Student, change: (now: typeof config) => object) =>
    Promise.resolve((config = { ...config, ...change(config) }));
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(Router, {}),
      provide(LessonsToRate, { count, load: () => Promise.resolve() }),
      provide(ConfigUserService, { update }),
      provide(NetworkService, { isOffline: () => offline }),
      provide(NavigationService, { route }),
      provide(SiteOpener, { isShowing }),
      provide(Notices, { modal }),
      provideStudent(stored),
    ],
  });
  const rating = TestBed.inject(LessonsRating);
  await rating.check(force);
  await rating.check();
  // The unforced second call must add nothing: one modal in all, or none.
  expect(modal).toHaveBeenCalledTimes(asked ? 1 : 0);
  if (asked)
    expect(modal.mock.calls[0]).toMatchObject(['modalNotationLessons', { nbGoodAnswers: '2' }]);
});
