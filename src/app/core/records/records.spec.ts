/*
 * Feeds hand-made server answers to the builders of offers, payments, coupons and subscriptions,
 * and checks the records that come out. The cases turn on shapes that vary: a list or a single
 * object, numbers sent as strings, nested data that is null.
 */
import { buildCouponsFromRawData } from './coupon';
import { buildCPFSubscriptionsFromRawData } from './cpf-subscription';
import { buildOffersFromRawData } from './offer';
import { buildPaymentsFromRawData } from './payment';

test('offers for the school’s own tests never reach a list', () => {
  // Only the exact spelling "Sample hour" is dropped; the same words in lower case stay.
  const names = ['Sample hour', 'sample hour', 'Pack'];
  const data = names.map((name, id) => ({ id, type: 'offer', attributes: { name } }));
  const offers = buildOffersFromRawData({ data });
  expect(offers.map(({ name }) => name)).toEqual(['sample hour', 'Pack']);
});

// A single refund becomes a list of one, "45" becomes the number 45, and null gives an empty list,
// so callers can add up without checks.
test.each([
  [
    [{ amount: 30 }, { amount: '15' }],
    [30, 15],
  ],
  [{ amount: 45 }, [45]],
  [{ total_amount: '45' }, [45]],
  [null, []],
])('refunds sent as %j', (refunds, amounts) => {
  const [payment] = buildPaymentsFromRawData({ data: [{ id: 1, attributes: { refunds } }] });
  expect(payment?.refunds.map(({ amount }) => amount)).toEqual(amounts);
});

test('a coupon comes out of its usage, without what it does not give', () => {
  // The zero discount and the empty message are both expected as null, while the 2 free credits
  // stay.
  const coupon = { discount: 0, free_credits: 2, name: 'AMI', offer_type: 'hour', message: '' };
  const usage = (offer: unknown) => ({
    id: '5',
    type: 'coupon_usage',
    attributes: { coupon: { data: { id: '71', type: 'coupon', attributes: coupon } }, offer },
  });
  const [bare, full] = buildCouponsFromRawData({
    data: [usage(null), usage({ data: { attributes: { name: 'Pack' } } })],
  });
  expect(bare).toMatchObject({
    id: '71',
    coupon_usage_id: '5',
    discount: null,
    message: null,
    free_credits: 2,
    offer_associated: null,
  });
  expect(full?.offer_associated).toEqual({ name: 'Pack' });
});

test('a subscription keeps its own number apart from that of its offer', () => {
  const offer = { data: { id: '81', attributes: { external_id: 'B-20', credits: 20 } } };
  const build = (cpf_offer: unknown) =>
    buildCPFSubscriptionsFromRawData({
      data: [{ id: '801', attributes: { external_id: '726', cpf_offer } }],
    });
  expect(build(offer)[0]).toMatchObject({
    id: '801',
    offer_id: '81',
    external_id: '726',
    offer_external_id: 'B-20',
    credits: 20,
  });
  // A subscription without its offer is refused with an error, not built with gaps.
  expect(() => build(null)).toThrow('has no offer');
});
