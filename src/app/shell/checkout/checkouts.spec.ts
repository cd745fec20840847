import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ServiceError } from '../../core/errors/service-error';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';
import { Payment } from '../../core/records/payment';
import { PaymentsService } from '../../core/records/payments-service';
import { failure, success } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import type { CreditStocks } from '../../core/student/credit-stock';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { GUEST_ID } from '../../core/student/student';
import { StudentStore } from '../../core/student/student-store';
import { provideStudent } from '../../core/student/testing';
import { HOUR, MINUTE } from '../../core/util/durations';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { Checkouts, PAID, TO_BOOK } from './checkouts';
import type { Sold } from './open-checkouts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const pass = (time = 0) => vi.advanceTimersByTimeAsync(time);

/** A phone of a student who has bought hours before, and the school's list of payments. */
function setUp() {
  const paid = (id: string, offer_type: string, ago = 0) =>
    new Payment({ id, offer_type, created_at: new Date(Date.now() - ago).toISOString() });
  const school = {
    payments: [paid('1', 'hour', HOUR), paid('2', 'code', HOUR)],
    credits: {} as CreditStocks,
  };
  let known = [...school.payments];
  const store = new Map<string, unknown>();
  const sites = { opened: 0, isShowing: false, isCheckout: false, isOutside: false };
  const back = new Subject<{ isSentBack: boolean }>();
  /** What is answered to "As-tu déjà payé ?"; "late": the question stays open. */
  const answers: (boolean | null | 'late')[] = [];
  const toast = vi.fn();
  const runLightInit = vi.fn(async () => undefined);
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12', status: 'registered' }),
      provide(AppInitService, { runLightInit }),
      provide(SessionService, {
        isSignedInHard: () => TestBed.inject(StudentStore).change({ creditStocks: school.credits }),
      }),
      provide(CreditStocksService, { progress: { whenLoaded: async () => undefined } }),
      provide(Device, { isPhone: true }),
      provide(NetworkService, { isOffline: () => false }),
      provide(NavigationService, { closedIframeObs$: back, route: 'offres' }),
      provide(SiteOpener, sites),
      provide(Notices, {
        toast,
        modal: () => {
          const answer = answers.shift() ?? null;
          if (answer !== 'late') checkouts.answer = answer;
          let close: (value?: unknown) => void = () => undefined;
          const closed = new Promise((resolve) => (close = resolve));
          if (answer !== 'late') close();
          return { closed, close };
        },
      }),
      provide(PaymentsService, {
        paymentsRecord: {
          known: () => true,
          list: () => (TestBed.inject(CurrentStudent).isGuest() ? [] : known),
          whenLoaded: async () => success(known),
          reload: async () => success((known = [...school.payments])),
        },
      }),
      provide(StorageService, {
        get: async (key: string) => store.get(key) ?? null,
        set: async (key: string, value: unknown) => store.set(key, value),
        alone: <T>(work: () => Promise<T>) => work(),
      }),
    ],
  });
  const checkouts = TestBed.inject(Checkouts);
  const open = vi.fn(async () => void sites.opened++);
  const isNeedless = vi.fn(async () => success(false));
  const pay = async (sold: Sold = 'theoryPack', offer?: string) => {
    const end = checkouts.pay({ sold, offer, isNeedless, open });
    await pass();
    return end;
  };
  const comeBack = async (isSentBack: boolean) => {
    back.next({ isSentBack });
    await pass();
  };
  const become = (remoteId: string) =>
    TestBed.inject(StudentStore).change({
      remoteId,
      status: remoteId === GUEST_ID ? 'guest' : 'registered',
    });
  const buy = (offer_type: string, ago = 0) =>
    school.payments.push(paid(String(school.payments.length + 1), offer_type, ago));
  return {
    checkouts,
    school,
    become,
    sites,
    answers,
    toast,
    open,
    isNeedless,
    pay,
    comeBack,
    buy,
  };
}

test('who has only looked reads nothing, and is asked once, before the same opens again', async () => {
  const { checkouts, answers, toast, open, pay, comeBack } = setUp();
  expect(await pay()).toBe('opened');
  await comeBack(false);
  await pass(2 * MINUTE);
  expect(checkouts.isAwaited()).toBe(false);
  expect(toast).not.toHaveBeenCalled();
  expect(await pay('premiumTheoryPack')).toBe('opened');
  answers.push(null, false);
  expect([await pay(), await pay()]).toEqual(['stopped', 'opened']);
  await comeBack(false);
  await pass(11 * MINUTE);
  expect(await pay()).toBe('opened');
  expect(answers).toEqual([]);
  expect(open).toHaveBeenCalledTimes(4);
});

test('a second tap while the shop’s page loads asks nothing, and the checkout stays known', async () => {
  const { checkouts, answers, open, pay, comeBack } = setUp();
  await pay();
  open.mockResolvedValueOnce(undefined);
  expect(await pay()).toBe('opened');
  await comeBack(true);
  expect(checkouts.isAwaited('theoryPack')).toBe(true);
  answers.push(false);
  await pay();
  expect(answers).toEqual([]);
});

test('who was sent back by the shop has paid: that is checked until it shows', async () => {
  const { checkouts, school, answers, toast, pay, comeBack, buy } = setUp();
  await pay();
  // The bank takes its time, and another purchase is no sign of this one.
  await pass(HOUR / 2);
  school.payments.push(new Payment({ id: '9', offer_type: 'hour' }));
  await comeBack(true);
  expect(checkouts.isAwaited('theoryPack')).toBe(true);
  expect(checkouts.isAwaited('licencePack')).toBe(false);
  answers.push(true);
  expect(await pay()).toBe('awaited');
  buy('code');
  await pass(MINUTE);
  expect(checkouts.isAwaited()).toBe(false);
  expect(toast.mock.calls).toEqual([[PAID]]);
});

test('a payment that comes shows, however the student came back, and however late', async () => {
  const { checkouts, toast, pay, comeBack, buy } = setUp();
  await pay('hours');
  await comeBack(false);
  await pass(MINUTE / 2);
  buy('hour_pack');
  await pass(3000);
  expect(toast.mock.calls).toEqual([[PAID]]);
  await pay();
  await comeBack(false);
  await pass(5 * MINUTE);
  buy('code');
  await pass(MINUTE);
  expect(toast).toHaveBeenCalledTimes(1);
  await checkouts.look();
  expect(toast).toHaveBeenCalledTimes(2);
});

test('a credit that has come is the fee of the theory test; a booked test that stood there is not', async () => {
  const { checkouts, school, toast, pay, comeBack } = setUp();
  const arrived = vi.fn();
  checkouts.arrived.subscribe(arrived);
  await TestBed.inject(StudentStore).change({ hasCodeBooked: true });
  await pay('codeExam');
  await comeBack(false);
  await pass(MINUTE / 2);
  expect(arrived).not.toHaveBeenCalled();
  school.credits = { codeExam: { quantity: 1 } } as never;
  await pass(3000);
  expect(arrived).toHaveBeenCalledTimes(1);
  expect(toast.mock.calls).toMatchObject([[{ ...TO_BOOK, ctaText: 'RÉSERVER' }]]);
  // A new start may have taken the notice away.
  const startAgain = () => TestBed.runInInjectionContext(() => new Checkouts()).look();
  const close = vi.fn();
  toast.mockReturnValue({ close });
  await startAgain();
  expect(toast).toHaveBeenCalledTimes(2);
  TestBed.tick();
  expect(close).not.toHaveBeenCalled();
  await TestBed.inject(StudentStore).change({ creditStocks: {} });
  TestBed.tick();
  expect(close).toHaveBeenCalledOnce();
  await startAgain();
  expect(toast).toHaveBeenCalledTimes(2);
});

test('the shop’s link counts after a look and a glance, for the checkout that was opened last', async () => {
  const { checkouts, sites, pay, comeBack } = setUp();
  await pay();
  document.dispatchEvent(new Event('visibilitychange'));
  await pay('premiumTheoryPack');
  await comeBack(false);
  expect(checkouts.isAwaited()).toBe(false);
  await comeBack(true);
  expect(checkouts.awaited()).toMatchObject([{ sold: 'premiumTheoryPack' }]);
  await pass(11 * MINUTE);
  expect(checkouts.isAwaited()).toBe(false);

  await pay('licencePack');
  await comeBack(false);
  // Another page of that site, such as the invoices.
  sites.isCheckout = false;
  await comeBack(true);
  expect(checkouts.isAwaited()).toBe(false);
});

test('a Back out of the browser’s memory is no payment', async () => {
  const { checkouts, toast, answers, pay } = setUp();
  await pay();
  dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
  await pass(MINUTE);
  expect(checkouts.isAwaited()).toBe(false);
  expect(toast).not.toHaveBeenCalled();
  // The student is known to be back from it.
  answers.push(false);
  await pay();
  expect(answers).toEqual([]);
});

test('who comes back from a shop in a tab of its own, or after a reload, is asked', async () => {
  const { sites, answers, pay } = setUp();
  await pay();
  sites.isOutside = true;
  document.dispatchEvent(new Event('visibilitychange'));
  await pass();
  answers.push(false);
  await pay();
  expect(answers).toEqual([]);
  // The same device, and a service that has just begun.
  const again = TestBed.runInInjectionContext(() => new Checkouts());
  const isAsked = vi.spyOn(TestBed.inject(Notices), 'modal');
  void again.pay({ sold: 'theoryPack', open: async () => undefined });
  await pass();
  expect(isAsked).toHaveBeenCalledOnce();
});

test('the same hours are asked about once, others and paid ones not', async () => {
  const { answers, open, pay, comeBack, buy } = setUp();
  const look = async (offer: string) => {
    const end = await pay('hours', offer);
    await comeBack(false);
    return end;
  };
  await look('10');
  await look('20');
  answers.push(false);
  expect(await look('10')).toBe('opened');
  expect(answers).toEqual([]);
  buy('hour_pack');
  await pass(3000);
  expect(await look('10')).toBe('opened');
  expect(open).toHaveBeenCalledTimes(4);
});

test('hours that were bought on another device before the checkout opened are no payment', async () => {
  const { toast, pay, comeBack, buy } = setUp();
  buy('hour_pack');
  await pay('hours');
  await comeBack(false);
  await pass(MINUTE);
  expect(toast).not.toHaveBeenCalled();
});

test('each of two payments of the same hours is waited for', async () => {
  const { checkouts, answers, toast, pay, comeBack, buy } = setUp();
  await pay('hours', '10');
  await comeBack(true);
  await pass(MINUTE);
  answers.push(false);
  await pay('hours', '10');
  await comeBack(true);
  buy('hour_pack');
  await pass(3000);
  expect(toast.mock.calls).toEqual([[PAID]]);
  expect(checkouts.awaited()).toHaveLength(1);
  buy('hour_pack');
  await pass(MINUTE);
  expect(toast.mock.calls).toEqual([[PAID], [PAID]]);
  expect(checkouts.isAwaited()).toBe(false);
});

test('the question closes, and nothing opens, once the payment has come', async () => {
  const { answers, toast, open, pay, comeBack, buy } = setUp();
  await pay('hours', '10');
  await comeBack(false);
  await pass(5 * MINUTE);
  answers.push('late');
  const end = pay('hours', '10');
  await pass(MINUTE);
  buy('hour_pack');
  await pass(3000);
  expect(await end).toBe('awaited');
  expect(toast.mock.calls).toEqual([[PAID]]);
  expect(open).toHaveBeenCalledTimes(1);
});

test('a guest who signs in and pays at the shop is thanked', async () => {
  const { checkouts, become, toast, pay, comeBack, buy } = setUp();
  await become(GUEST_ID);
  await pay();
  // The device's clock is ahead of the school's.
  buy('code', MINUTE);
  await comeBack(true);
  await become('12');
  await checkouts.look();
  expect(checkouts.isAwaited()).toBe(false);
  expect(toast.mock.calls).toEqual([[PAID]]);
});

test('a guest’s checkout is over when somebody signs in, unless they have paid', async () => {
  const { checkouts, become, answers, toast, pay, comeBack } = setUp();
  await become(GUEST_ID);
  await pay();
  await comeBack(false);
  await become('12');
  await checkouts.look();
  await pass(MINUTE);
  expect(toast).not.toHaveBeenCalled();
  expect(await pay()).toBe('opened');
  await become(GUEST_ID);
  answers.push(false);
  await pass(HOUR);
  await pay();
  await comeBack(true);
  await become('12');
  await checkouts.look();
  expect(checkouts.isAwaited('theoryPack')).toBe(true);
  await become('13');
  expect(checkouts.isAwaited()).toBe(false);
});

test('what is there already, or can’t be known, is not sold; a checkout that did not open is none', async () => {
  const { isNeedless, open, toast, pay } = setUp();
  isNeedless.mockResolvedValueOnce(success(true));
  expect(await pay()).toBe('needless');
  isNeedless.mockResolvedValueOnce(failure(new ServiceError('E301', 'Down')) as never);
  expect(await pay()).toBe('stopped');
  expect(toast).toHaveBeenCalledTimes(1);
  open.mockResolvedValueOnce(undefined);
  expect(await pay()).toBe('stopped');
  expect(await pay()).toBe('opened');
});
