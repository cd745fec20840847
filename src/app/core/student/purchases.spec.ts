/*
 * Pins down what `Purchases` concludes from what a student has bought or been given. Short field
 * lists are wrapped into the nested shape that the record builders read, so the tests run through
 * those builders too; gifts alone are constructed directly. Two tables then check the yes-or-no
 * answers and the offers already covered, and two longer tests check the links between records and
 * the count of hours.
 */
import { buildCouponsFromRawData } from '../records/coupon';
import { buildCPFSubscriptionsFromRawData } from '../records/cpf-subscription';
import { Gift } from '../records/gift-service';
import { buildOffersFromRawData, OfferType } from '../records/offer';
import { buildPaymentsFromRawData } from '../records/payment';
import { Purchases } from './purchases';

type Fields = Record<string, unknown>;
interface Given {
  payments?: Fields[];
  coupons?: Fields[];
  gifts?: Fields[];
  subscriptions?: Fields[];
  offers?: Fields[];
}

/**
 * An entry without an `id` gets its place in the list, counted from 1: the fourth payment becomes
 * "4", which the expected console message of the last test relies on. `attributes` lets a caller
 * nest the fields deeper.
 */
const data = (list: Fields[] = [], attributes = (fields: Fields): Fields => fields) => ({
  data: list.map((fields, i) => ({
    id: String(fields['id'] ?? i + 1),
    attributes: attributes(fields),
  })),
});

/**
 * A coupon's own id lies in the inner record and stays undefined unless the row gives one; the
 * outer id is filled in by `data` regardless.
 */
function purchases({ payments, coupons, gifts = [], subscriptions, offers }: Given) {
  return new Purchases({
    payments: buildPaymentsFromRawData(data(payments)),
    coupons: buildCouponsFromRawData(
      data(coupons, (fields) => ({ coupon: { data: { id: fields['id'], attributes: fields } } })),
    ),
    gifts: gifts.map((fields) => new Gift(fields)),
    cpfSubscriptions: buildCPFSubscriptionsFromRawData(
      data(subscriptions, (fields) => ({ cpf_offer: { data: { attributes: fields } } })),
    ),
    offers: buildOffersFromRawData(data(offers)),
    studentCustomOffers: [],
  });
}

/**
 * The order here is the order of the words in the expected strings of the first table. `as const`
 * keeps the literal names, so that `owned[answer]()` type-checks.
 */
const ANSWERS = [
  'hasHours',
  'isHourOnly',
  'isPackCode',
  'isPackCodePremium',
  'isPackPermis',
  'anyPurchases',
  'canZendesk',
] as const;
/**
 * The amount of 30 makes a refund of 30 a full one and 15 a half. `more` is spread last, so a row
 * can override the amount.
 */
const paid = (offer_type: string, more: Fields = {}) => ({ offer_type, amount: 30, ...more });

// The last column names each answer that is yes; an empty string means that all are no. A licence
// pack beside hours turns `isHourOnly` off, and half a refund changes nothing. In the row with
// refunds in parts, 0.1 + 0.2 gives 0.30000000000000004 rather than 0.3, yet the payment must
// count as refunded.
test.each<[string, Given, string]>([
  ['nothing', {}, ''],
  [
    'a licence pack',
    { payments: [paid('big_pack')] },
    'hasHours isPackPermis anyPurchases canZendesk',
  ],
  ['hours', { payments: [paid('hour')] }, 'hasHours isHourOnly anyPurchases canZendesk'],
  [
    'a pack of hours',
    { payments: [paid('hour_pack')] },
    'hasHours isHourOnly anyPurchases canZendesk',
  ],
  ['the theory', { payments: [paid('code')] }, 'isPackCode anyPurchases canZendesk'],
  [
    'the premium theory',
    { payments: [paid('code_premium')] },
    'isPackCodePremium anyPurchases canZendesk',
  ],
  ['an exam', { payments: [paid('code_exam')] }, 'anyPurchases'],
  [
    'a coupon for hours',
    { coupons: [{ offer_type: 'hour' }] },
    'hasHours isHourOnly anyPurchases canZendesk',
  ],
  [
    'hours and a licence pack',
    { payments: [paid('hour')], coupons: [{ offer_type: 'big_pack' }] },
    'hasHours isPackPermis anyPurchases canZendesk',
  ],
  [
    'hours from the training account',
    { subscriptions: [{ offer_type: 'pack_hours' }] },
    'hasHours isPackPermis anyPurchases canZendesk',
  ],
  [
    'hours and theory from the training account',
    { subscriptions: [{ offer_type: 'etg_pack_hours' }] },
    'hasHours isPackCodePremium isPackPermis anyPurchases canZendesk',
  ],
  [
    'a gift of theory',
    { gifts: [{ credits: 0, code: true }] },
    'isPackCode anyPurchases canZendesk',
  ],
  ['a gift of hours', { gifts: [{ credits: 1 }] }, 'hasHours anyPurchases canZendesk'],
  ['refunded', { payments: [paid('hour', { refunds: [{ amount: 30 }] })] }, ''],
  [
    'refunded in parts that add up only on paper',
    { payments: [paid('hour', { amount: 0.3, refunds: [{ amount: 0.1 }, { amount: 0.2 }] })] },
    '',
  ],
  [
    'refunded by half',
    { payments: [paid('hour', { refunds: [{ amount: 15 }] })] },
    'hasHours isHourOnly anyPurchases canZendesk',
  ],
])('%s', (_, given, expected) => {
  const owned = purchases(given);
  // Comparing one joined string makes a failing row show by name which answers differ.
  expect(ANSWERS.filter((answer) => owned[answer]()).join(' ')).toBe(expected);
});

// The last column lists the offers whose whole content is owned already. The plain theory does not
// cover the premium one, which also gives access to the experts, whereas premium covers both. The
// name "Sans code" takes the theory out of a pack in spite of its type.
test.each<[string, Given, string]>([
  ['the theory', { payments: [paid('code')] }, 'code'],
  ['the premium theory', { payments: [paid('code_premium')] }, 'code code_premium'],
  ['a licence pack', { payments: [paid('big_pack')] }, 'code code_premium'],
  ['one without the theory', { payments: [paid('big_pack', { offer_name: 'Sans code' })] }, ''],
  ['a funded training', { subscriptions: [{ offer_type: 'etg_pack_hours' }] }, 'code code_premium'],
  ['funded hours', { subscriptions: [{ offer_type: 'pack_hours' }] }, ''],
  ['a gift of theory', { gifts: [{ code: true }] }, 'code'],
  ['a refunded pack', { payments: [paid('code', { refunds: [{ amount: 30 }] })] }, ''],
  ['hours', { payments: [paid('hour')] }, ''],
])('who has %s is not sold it again', (_, given, contained) => {
  const owned = purchases(given);
  // Hours and the exam are asked for in each row and expected in none: they give no theory
  // content, so owning hours does not stop their sale.
  const offers = [OfferType.Code, OfferType.CodePremium, OfferType.Hour, OfferType.CodeExam];
  expect(offers.filter((offer) => owned.contains(offer)).join(' ')).toBe(contained);
});

// Ids are given as numbers and as text on purpose: offer 12 must find "12", and coupon 7 must use
// up "7".
test('a payment has its offer, and uses its coupon up: that of its plan first', () => {
  const owned = purchases({
    payments: [
      paid('hour', { offer_id: 12, coupons: { id: 7 } }),
      paid('hour', {
        offer_id: 99,
        coupons: { id: '8' },
        payment_plan_user: { data: { attributes: { coupons: { id: '9' } } } },
      }),
    ],
    coupons: [{ id: '7' }, { id: '8' }, { id: '9' }],
    offers: [{ id: '12', name: 'Hour' }],
  })
    .linkOffersToPayments()
    .removeCouponsIfPresentInPayments();
  // Offer 99 is not in the list, so the second payment is left without one.
  expect(owned.payments.map((payment) => payment.offer_associated?.id)).toEqual(['12', undefined]);
  // The second payment names coupon 8 itself and 9 through its plan. The plan's goes first, so 9
  // is used up and 8 remains.
  expect(owned.coupons.map(({ id }) => id)).toEqual(['8']);
  // Removing used coupons again must change nothing: 8 is not taken in a second round.
  expect(owned.removeCouponsIfPresentInPayments()).toEqual(owned);
});

test('driving hours are counted from every source', () => {
  // Silences the expected messages and records them for the check below.
  const unknown = vi.spyOn(console, 'error').mockReturnValue();
  // Restores the console even when an expectation fails, so that later tests are not muted.
  onTestFinished(() => unknown.mockRestore());
  const owned = purchases({
    payments: [
      paid('big_pack', { offer_id: 1 }),
      paid('hour', { quantity: 3, refunds: [{ amount: 30 }] }),
      paid('hour_pack', { offer_id: 2, quantity: 2 }),
      paid('code', { offer_id: 1 }),
      paid('eval'),
    ],
    gifts: [{ credits: 1 }, {}],
    coupons: [{ free_credits: 2 }, { free_credits: 0 }],
    subscriptions: [{ credits: 4 }],
    offers: [
      { id: 1, name: 'Pack', offer_type: 'big_pack', credits: 20 },
      { id: 2, name: 'Hours', offer_type: 'hour_pack', min_quantity: 5 },
    ],
  });
  // The pack gives the 20 credits of its offer, the hour payment its quantity of 3, refund
  // notwithstanding, and the pack of hours 2 × 5 by the offer's minimum quantity. Theory and
  // evaluation add none.
  expect(owned.nbPaidHours).toBe(20 + 3 + 10);
  // The theory payment points to offer 1, a licence pack: the mismatch is reported and its 20
  // credits are not counted twice. The order of the messages matters too.
  expect(unknown.mock.calls).toEqual([
    ['Bought offer type big_pack (id: 1) does not match payment offer type code (id: 4)'],
    ['Eval offer not implemented'],
  ]);
  // On top of the 33 paid hours come 1 from the gift, 2 from the coupon and 4 from the
  // subscription, 40 in all; the gift without credits adds nothing.
  expect(owned.nbHoursBought).toBe(33 + 1 + 2 + 4);
});
