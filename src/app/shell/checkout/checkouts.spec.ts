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
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { GUEST_ID } from '../../core/student/student';
import { StudentStore } from '../../core/student/student-store';
import { provideStudent } from '../../core/student/testing';
import { HOUR, MINUTE } from '../../core/util/durations';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { Checkouts, PAID } from './checkouts';
import type { Sold } from './open-checkouts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const pass = (time = 0) => vi.advanceTimersByTimeAsync(time);

/** A phone of a student who has bought hours before, and the school's list of payments. */
function setUp() {
  const paid = (id: string, offer_type: string, ago = 0) =>
    new Payment({ id, offer_type, created_at: new Date(Date.now() - ago).toISOString() });
  const school = { payments: [paid('1', 'hour', HOUR), paid('2', 'code', HOUR)] };
  const known = [...school.payments];
  const store = new Map<string, unknown>();
  const sites = { opened: 0, isShowing: false };
  const back = new Subject<{ isSentBack: boolean }>();
  const answers: (boolean | null)[] = [];
  const toast = vi.fn();
  const runLightInit = vi.fn(async () => undefined);
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12', status: 'registered' }),
      provide(AppInitService, { runLightInit }),
      provide(SessionService, {}),
      provide(Device, { isPhone: true }),
      provide(NetworkService, { isOffline: () => false }),
      provide(NavigationService, { closedIframeObs$: back, route: 'offres' }),
      provide(SiteOpener, sites),
      provide(Notices, {
        toast,
        modal: () => {
          checkouts.answer = answers.shift() ?? null;
          return { closed: Promise.resolve() };
        },
      }),
      provide(PaymentsService, {
        paymentsRecord: {
          known: () => true,
          list: () => (TestBed.inject(CurrentStudent).isGuest() ? [] : known),
          whenLoaded: async () => success(known),
          isHeld: async (isIt: (one: Payment) => boolean) => success(school.payments.some(isIt)),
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
  const pay = async (sold: Sold = 'theoryPack') => {
    const end = checkouts.pay({ sold, isNeedless, open });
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
  const buy = (offer_type: string) => school.payments.push(paid('3', offer_type));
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

test('a payment that comes soon shows, however the student came back', async () => {
  const { toast, pay, comeBack, buy } = setUp();
  await pay('hours');
  await comeBack(false);
  buy('hour_pack');
  await pass(MINUTE);
  expect(toast.mock.calls).toEqual([[PAID]]);
});

test('hours are sold again at once', async () => {
  const { open, pay, comeBack } = setUp();
  await pay('hours');
  await comeBack(true);
  expect(await pay('hours')).toBe('opened');
  expect(open).toHaveBeenCalledTimes(2);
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
