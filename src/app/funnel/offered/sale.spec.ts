/*
 * Checks two answers about payments: whether an offer is needless for a student, and whether the
 * purchase of a checkout has arrived. Both run against a stub whose record reads a plain list.
 */
import { TestBed } from '@angular/core/testing';
import { Payment } from '../../core/records/payment';
import { PaymentsService } from '../../core/records/payments-service';
import { success } from '../../core/result';
import { DAY } from '../../core/util/durations';
import type { OpenCheckout } from '../../shell/checkout/open-checkouts';
import { PackEligibilityService } from '../pack-eligibility';
import { purchaseCheck, saleOf } from './sale';

function setUp(payments: Payment[]) {
  // Always gives a reason, so the licence pack is needless below even with no payment.
  const checkPackEligibility = vi.fn(async () => success('cpf_formation'));
  const paymentsRecord = {
    reload: async () => success(payments),
    isHeld: async (isIt: (one: Payment) => boolean) => success(payments.some(isIt)),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PaymentsService, useValue: { paymentsRecord } },
      { provide: PackEligibilityService, useValue: { checkPackEligibility } },
    ],
  });
}
/**
 * The amount is 39, so a refund of 39 takes back the whole payment.
 */
const paid = (offer_type: string, daysAgo = 0, refunds: object[] = []) => {
  const created_at = new Date(Date.now() - daysAgo * DAY).toISOString();
  return new Payment({ offer_type, amount: 39, created_at, refunds });
};
const opened = (sold: OpenCheckout['sold'], payments: number | null = 1): OpenCheckout => ({
  sold,
  payments,
  buyer: '12',
  openedAt: Date.now(),
});

// A code pack just paid makes another needless; one 200 days old or fully refunded does not. The
// plain pack does not stand in for the premium one, and paid hours never make more hours needless.
it.each([
  ['code', [paid('code')], true],
  ['code', [paid('code', 200)], false],
  ['code', [paid('code', 0, [{ amount: 39 }])], false],
  ['code_premium', [paid('code')], false],
  ['code_premium', [paid('code_premium', 30)], true],
  ['hour', [paid('hour')], false],
  ['hour_pack', [paid('hour_pack')], false],
  // Not only its payment says that a licence pack is needless.
  ['big_pack', [], true],
  [null, [], true],
])('who wants "%s" and has paid %j needs no other: %s', async (offerType, payments, isNeedless) => {
  setUp(payments);
  // Only the creation needs the injection context; the check itself can run after it.
  const { isSettled } = TestBed.runInInjectionContext(() => saleOf(offerType));
  expect(await isSettled(null)).toEqual(success(isNeedless));
});

// A payment for something else proves nothing. The checkout notes one earlier payment, so a single
// one for hours is the old one and only a second shows that the purchase has arrived.
it.each([
  ['licencePack', [paid('hour'), paid('code')], false],
  ['licencePack', [paid('big_pack')], true],
  ['premiumTheoryPack', [paid('code')], false],
  ['hours', [paid('hour')], false],
  ['hours', [paid('hour'), paid('hour')], true],
] as const)('after a checkout for %s, %j has arrived: %s', async (sold, payments, isThere) => {
  setUp([...payments]);
  const check = TestBed.runInInjectionContext(purchaseCheck);
  expect(await check(opened(sold))).toEqual(success(isThere));
});

// With null for the earlier payments, the date has to decide: yesterday's payment is older than
// the checkout, while one made at about the moment of opening counts as its own.
it.each([
  [1, false],
  [0, true],
])('without the earlier payments, one of %i days ago is the new one: %s', async (days, isThere) => {
  setUp([paid('hour', days)]);
  const check = TestBed.runInInjectionContext(purchaseCheck);
  expect(await check(opened('hours', null))).toEqual(success(isThere));
});
