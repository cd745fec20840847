/*
 * Plays whole payments against the real Checkout, with a fake clock, a fake school and pages that
 * sell something. Pages made by one `setUp` share the store, the student and the school, as tabs
 * of one browser would, while each has its own `open` and `settled`. A test pays or looks, moves
 * the clock with `pass`, and reads the state: "checking", "late", or null when nothing is awaited.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ServiceError } from '../../core/errors/service-error';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';
import { PaymentsService } from '../../core/records/payments-service';
import { failure, success } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { Checkout, type CheckoutOptions } from './checkout';

// The waits under test last up to ten minutes, so time moves only when a test says so.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** A school that counts what was paid once `arrive` has been called, and pages that sell it. */
function setUp() {
  // `has` answers for whatever is sold, and `isDown` makes the question itself fail.
  const school = { has: false, isDown: false };
  const store = new Map<string, unknown>();
  const remoteId = signal('12');
  // A getter over the signal, so that a computed state that reads the id follows a change of
  // student at once.
  const student = {
    get remoteId() {
      return remoteId();
    },
  };
  // `opened` counts the windows of a checkout. An `open` that leaves it unchanged plays a checkout
  // that did not open.
  const sites = { opened: 0, isShowing: false };
  const back = new Subject<void>();
  const toast = vi.fn();
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(CurrentStudent, student),
      provide(Notices, { toast }),
      provide(NetworkService, { isOffline: () => false }),
      provide(NavigationService, { closedIframeObs$: back }),
      provide(SiteOpener, sites),
      provide(PaymentsService, { paymentsRecord: { known: () => false } }),
      provide(StorageService, {
        // A key that was never written gives null, not undefined.
        get: async (key: string) => store.get(key) ?? null,
        set: async (key: string, value: unknown) => store.set(key, value),
        // Runs the work straight away, so these tests say nothing about tabs that exclude each
        // other.
        alone: <T>(work: () => Promise<T>) => work(),
      }),
    ],
  });
  const page = (sold: CheckoutOptions['sold'] = 'examCredits') => {
    const settled = vi.fn();
    const open = vi.fn(async (_isHere: () => boolean) => void sites.opened++);
    const checkout = TestBed.runInInjectionContext(
      () =>
        new Checkout({
          sold,
          isSettled: async () =>
            school.isDown
              ? failure(new ServiceError('E301', 'Down', undefined, 500))
              : success(school.has),
          settled,
        }),
    );
    // The payment is not awaited, since it may be waiting for the clock. Moving that by 0 ms lets
    // the pending promises run.
    const pay = async () => {
      void checkout.pay(open);
      await vi.advanceTimersByTimeAsync(0);
    };
    return { checkout, settled, open, pay };
  };
  return { school, remoteId, sites, back, toast, page };
}
const pass = (time: number) => vi.advanceTimersByTimeAsync(time);

test('a payment that is late is looked for, and nobody pays again before it is there', async () => {
  const { school, page } = setUp();
  const first = page();
  await first.pay();
  expect(first.open).toHaveBeenCalledTimes(1);

  // A browser comes back with a fresh page; another tab asks for the same money.
  const [next, tab] = [page(), page()];
  void next.checkout.look();
  await tab.pay();
  expect([next.checkout.state(), tab.checkout.state()]).toEqual(['checking', 'checking']);
  expect(tab.open).not.toHaveBeenCalled();
  // More than the minute after which a payment counts as late.
  await pass(70_000);
  expect(next.checkout.state()).toBe('late');
  void next.checkout.lookAgain();
  await pass(0);
  expect(next.checkout.state()).toBe('checking');

  school.has = true;
  await pass(10_000);
  expect([next.checkout.state(), tab.checkout.state()]).toEqual([null, null]);
  // Each page hears of it exactly once, the one that was refused a second checkout included.
  expect([next.settled.mock.calls, tab.settled.mock.calls]).toEqual([[[true]], [[true]]]);
});

test('who gave it up pays after one question, and after ten minutes without any', async () => {
  const { page } = setUp();
  const { checkout, open, pay } = page();
  await pay();
  await pay();
  // The second attempt opened nothing, as the first payment is still being looked for.
  expect([open.mock.calls.length, checkout.state()]).toEqual([1, 'checking']);
  await checkout.forget();
  expect(checkout.state()).toBeNull();
  await pay();
  expect(open).toHaveBeenCalledTimes(2);
  void checkout.look();
  // Ten minutes and twenty seconds: the payment is no longer awaited, and the next attempt opens a
  // checkout without `forget`.
  await pass(620_000);
  expect(checkout.state()).toBeNull();
  await pay();
  expect(open).toHaveBeenCalledTimes(3);
});

test('what is there already, or can’t be known, is not sold', async () => {
  const { school, toast, page } = setUp();
  const { open, pay, settled } = page();
  // With no answer from the school the student gets a toast and no checkout, as a purchase that is
  // there already could be paid twice.
  school.isDown = true;
  await pay();
  expect(toast).toHaveBeenCalledTimes(1);
  Object.assign(school, { isDown: false, has: true });
  await pay();
  // False stands for what was there before paying; a payment that was waited for gives true, as in
  // the first test.
  expect(settled.mock.calls).toEqual([[false]]);
  expect(open).not.toHaveBeenCalled();
});

test('a checkout that did not open holds nobody up, and the next student hears nothing', async () => {
  const { remoteId, back, page } = setUp();
  const { checkout, pay, open } = page();
  // Does not raise `opened`, so coming back leaves nothing to look for, and the next attempt is
  // free to open.
  open.mockImplementationOnce(async () => undefined);
  await pay();
  back.next();
  await pass(0);
  expect(checkout.state()).toBeNull();
  await pay();
  back.next();
  await pass(0);
  expect(checkout.state()).toBe('checking');
  remoteId.set('13');
  // No time has passed: the state belongs to the student who paid, and goes with the change of id.
  expect(checkout.state()).toBeNull();
  await pass(5000);
  expect(checkout.state()).toBeNull();
  // `isHere` turns false as soon as the student changes, even while the checkout is still being
  // opened.
  open.mockImplementationOnce(async (isHere) => {
    expect(isHere()).toBe(true);
    remoteId.set('12');
    expect(isHere()).toBe(false);
  });
  await pay();
  expect(open).toHaveBeenCalledTimes(3);
});

test('hours are sold again at once, and a page of purchases looks for each that was paid', async () => {
  const { school, remoteId, page } = setUp();
  const { checkout, open, pay } = page('hours');
  // A guest signs in at the checkout.
  remoteId.set('GUEST');
  await pay();
  remoteId.set('12');
  await page('theoryPack').pay();
  const purchases = page('anything');
  // Hours whose checkout does not open say nothing of the pack.
  purchases.open.mockImplementationOnce(async () => undefined);
  await purchases.pay();
  await pay();
  // Unlike the exam credits above, hours already paid for neither block the second checkout nor
  // put this page into a waiting state.
  expect([open.mock.calls.length, checkout.state()]).toEqual([2, null]);

  void purchases.checkout.look();
  await pass(0);
  expect(purchases.checkout.state()).toBe('checking');
  school.has = true;
  await pass(3000);
  expect(purchases.settled).toHaveBeenCalledTimes(1);
  void purchases.checkout.look();
  await pass(3000);
  // Every look settles one awaited purchase. After two of them nothing is left, so the third
  // changes nothing.
  expect(purchases.settled).toHaveBeenCalledTimes(2);
  void purchases.checkout.look();
  await pass(3000);
  expect(purchases.settled).toHaveBeenCalledTimes(2);
});

test('a checkout that was given up is not taken for the next one, of another tab', async () => {
  const { page } = setUp();
  const [first, tab] = [page(), page()];
  await first.pay();
  void first.checkout.look();
  await pass(0);
  expect(first.checkout.isOwn()).toBe(true);
  // Both pages of this test use the same sessionStorage, where real tabs have one each. The copy
  // keeps what the first tab holds, before the second one writes.
  const own = { ...sessionStorage };

  await tab.checkout.forget();
  await pass(500);
  await tab.pay();
  expect(tab.open).toHaveBeenCalledTimes(1);
  // Gives the first tab its own storage back. It still sees a payment being awaited, now that of
  // the other tab, and must not take it for its own.
  Object.assign(sessionStorage, own);
  await pass(5000);
  expect([first.checkout.state(), first.checkout.isOwn()]).toEqual(['checking', false]);
});

test('the minute begins once the window of the checkout has closed', async () => {
  const { sites, page } = setUp();
  const { checkout, pay } = page();
  await pay();
  sites.isShowing = true;
  // Back from the bank's application, to the payment.
  void checkout.look();
  await pass(70_000);
  // 70 seconds with the window open don't count. Only the 70 after it has closed make the payment
  // late.
  expect(checkout.state()).toBe('checking');
  sites.isShowing = false;
  await pass(70_000);
  expect(checkout.state()).toBe('late');
});
