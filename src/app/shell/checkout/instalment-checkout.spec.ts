/*
 * Runs InstalmentCheckout in Angular's test injector, with plain objects in place of the services
 * around it. The stubbed storage holds one instalment checkout of student 12, and the test waits
 * until that counts as paid. The student signal then changes twice, to tell a repeated reading of
 * one account from a change of student.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';
import { PaymentsService } from '../../core/records/payments-service';
import { success } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { NavigationService } from '../navigation/navigation-service';
import { PendingLink } from '../navigation/pending-link';
import { SiteOpener } from '../navigation/site-opener';
import { UnpaidNotice } from '../unpaid-notice';
import { InstalmentCheckout } from './instalment-checkout';

test('who has paid is remembered while their account is read again, and not for another student', async () => {
  const student = signal({ remoteId: '12' });
  // OpenCheckouts lists a checkout for its buyer and for less than an hour, hence the matching id
  // and the present time.
  const open = { sold: 'instalment', buyer: '12', openedAt: Date.now(), payments: null };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(CurrentStudent, {
        owes: false,
        // A getter, so that each access reads the signal and sees the latest student.
        get remoteId() {
          return student().remoteId;
        },
      }),
      provide(StorageService, {
        // Any key gives this one checkout, and what is set is dropped.
        get: async () => [open],
        set: async () => undefined,
        alone: <T>(work: () => Promise<T>) => work(),
      }),
      provide(PaymentsService, { paymentsRecord: { reload: async () => success([]) } }),
      provide(SessionService, { isSignedInHard: async () => true }),
      provide(UnpaidNotice, { clearReminders: async () => undefined }),
      provide(NavigationService, { closedIframeObs$: NEVER }),
      provide(NetworkService, { isOffline: () => false }),
      provide(SiteOpener, {}),
      provide(PendingLink, {}),
      provide(ConfigUserService, {}),
      provide(Notices, {}),
    ],
  });
  const { checkout, hasPaid } = TestBed.inject(InstalmentCheckout);
  await checkout.look();
  // Polls until the answer is true, and fails the test if that takes too long.
  await vi.waitUntil(hasPaid);
  // Signals compare objects by identity, so this counts as a change although the id is still 12.
  student.set({ remoteId: '12' });
  expect(hasPaid()).toBe(true);
  student.set({ remoteId: '13' });
  expect(hasPaid()).toBe(false);
});
