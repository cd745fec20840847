/*
 * Checks the pure rules of the funnel: the order of its screens in both directions, how an address
 * is read as a product, and which offer fits as a last resort. No component or service is set up;
 * the functions are called directly with small tables of cases.
 */
import { Offer } from '../../core/records/offer';
import { isProduct } from './last-resort';
import { productOf, screenAfter, screenBefore, screensOf } from './screen-order';
import type { Slug } from './screens';

const screens: Slug[] = ['location', 'already_code', 'no_code', 'already_drive', 'login'];

it('takes the login entries as one screen', () => {
  expect(screensOf([...screens, 'login', 'login'])).toEqual(screens);
});

// With the test passed, index 1 leads to 3, past no_code at 2. In the last row the result equals
// the length of the list, which means the checkout.
it.each<[Slug[], number, boolean, number]>([
  [screens, 1, true, 3],
  [screens, 1, false, 2],
  [screens, 3, true, 4],
  [['already_code', 'already_drive'], 0, true, 1],
  [['already_code', 'no_code'], 0, true, 2],
])('in %j goes from %i, with the test %s, to %i', (list, at, hasCode, to) => {
  expect(screenAfter(list, at, hasCode)).toBe(to);
});

// The last row has no_code at index 0: with nothing before it to go to, it is not skipped.
it.each<[Slug[], number, number]>([
  [screens, 3, 1],
  [screens, 2, 1],
  [screens, 0, -1],
  [['no_code', 'already_drive'], 1, 0],
])('in %j goes back from %i to %i', (list, at, to) => {
  expect(screenBefore(list, at)).toBe(to);
});

// A screen's name in the first segment discards the whole address, and the defaults apply.
it.each([
  [{ offer_type: 'location' }, ['bvm', 'big_pack', null]],
  [{ gearbox_type: 'login', offer_type: 'email' }, ['bvm', 'big_pack', null]],
  [{ offer_type: 'code_premium' }, ['bvm', 'code_premium', null]],
  [{ gearbox_type: 'BVA', offer_type: 'hour', quantity: '0' }, ['BVA', 'hour', '0']],
])('reads the address %j', (params, values) => {
  expect(Object.values(productOf(params))).toEqual(values);
});

// The wanted gearbox is in lower case and the offers' in upper case, so the rows also cover the
// comparison without case.
it.each([
  ['hour_pack', { offer_credit_type: 'BVM', min_quantity: 1 }, true],
  ['hour_pack', { offer_credit_type: 'BVA', min_quantity: 1 }, false],
  ['hour_pack', { offer_credit_type: 'BVM', min_quantity: null }, false],
  ['code_premium', { offer_credit_type: '', min_quantity: null }, true],
  ['code_premium', { offer_credit_type: '', min_quantity: 2 }, false],
])('as a last resort, one %s is %j: %s', (offerType, fields, fits) => {
  const offer = new Offer({ ...fields, offer_type: offerType });
  expect(isProduct(offer, { gearboxType: 'bvm', offerType, quantity: null })).toBe(fits);
});
