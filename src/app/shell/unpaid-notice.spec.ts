/*
 * Checks when a student is reminded of a failed instalment, and which plan is offered for
 * settling. A helper builds the real notice around stubs that share one config object, so the
 * flags written by one call are read by the next, as in a real session. The tests then drive
 * closing the modal and reminding in different orders, and count the toasts.
 */
import { TestBed } from '@angular/core/testing';
import { ConfigUserService, type UserConfig } from '../core/config/config-user-service';
import { Notices } from '../core/ports/notices';
import { PurchasesState } from '../core/student/purchases-state';
import { CurrentStudent } from '../core/student/current-student';
import { ToasterService } from '../ui/toast/toaster-service';
import { InstalmentCheckout } from './checkout/instalment-checkout';
import { UnpaidNotice } from './unpaid-notice';

function unpaid(config: Partial<UserConfig>, payments: unknown[] = []) {
  const toast = vi.fn();
  const isAwaited = vi.fn(async () => false);
  // Merges into the same object the test holds, so it can look at the flags afterwards. An updater
  // function gets a copy: only what it returns counts, not what it changes in its argument.
  const update = (_: unknown, change: object | ((now: object) => object)) =>
    Promise.resolve(
      Object.assign(config, typeof change === 'function' ? change({ ...config }) : change),
    );
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(ConfigUserService, { update }),
      provide(CurrentStudent, { student: { remoteId: '12' } }),
      provide(Notices, { toast }),
      provide(ToasterService, {}),
      provide(InstalmentCheckout, { isAwaited }),
      provide(PurchasesState, {
        whenLoaded: () => Promise.resolve(),
        summary: () => ({ payments }),
      }),
    ],
  });
  return { notice: TestBed.inject(UnpaidNotice), toast, config, isAwaited };
}

test('the toast follows the modal, once', async () => {
  const { notice, toast, config } = unpaid({ outstandingPaymentModalShown: true });
  await notice.remind();
  expect(toast).not.toHaveBeenCalled();
  // The first close finds the flag set, clears it and starts a reminder without awaiting it; the
  // second finds it cleared and starts none. The explicit call below competes with that reminder,
  // and whichever updates the config first makes the other one not due.
  await notice.modalClosed();
  await notice.modalClosed();
  await notice.remind();
  expect(toast).toHaveBeenCalledTimes(1);
  expect(config).toEqual({
    outstandingPaymentModalShown: false,
    impayesStickyToasterShown: true,
    outstandingPayment: true,
  });
});

test('the modal does not wait for the reminder', async () => {
  const { notice, isAwaited } = unpaid({ outstandingPaymentModalShown: true });
  // A promise that never settles: if modalClosed() awaited the reminder, this test would time out.
  isAwaited.mockReturnValueOnce(new Promise(() => undefined));
  await notice.modalClosed();
  // The reminder first imports the checkout code, so the call comes some time after modalClosed()
  // has ended.
  await vi.waitFor(() => expect(isAwaited).toHaveBeenCalled());
});

test('nobody is reminded while a payment is being looked for', async () => {
  const { notice, toast, isAwaited } = unpaid({});
  // With a payment awaited, remind() returns before it touches the config, so the second call
  // still finds the toast due.
  isAwaited.mockResolvedValueOnce(true);
  await notice.remind();
  expect(toast).not.toHaveBeenCalled();
  await notice.remind();
  expect(toast).toHaveBeenCalledTimes(1);
});

test('the last failed plan is to be settled', () => {
  const plan = (status: string, payment_plan_user_id: number | null) => ({
    payment_plan_user: { data: { attributes: { status } } },
    payment_plan_user_id,
  });
  // Plans 1 and 2 pass the filter, the one without an id and the paid one do not; the last that is
  // left is 2.
  const payments = [plan('failed', 1), plan('failed', 2), plan('failed', null), plan('paid', 3)];
  expect(unpaid({}, payments).notice.failedPlan()).toBe(2);
  // The test module can't be configured again once something was injected from it.
  TestBed.resetTestingModule();
  expect(unpaid({}, [plan('paid', 3)]).notice.failedPlan()).toBeNull();
});
