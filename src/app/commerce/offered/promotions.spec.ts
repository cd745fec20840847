/*
 * Checks which promotion a visitor gets on a given day, feeding the result of runningPromotion
 * into promotionFor.
 */
import { promotionFor, runningPromotion } from './promotions';

describe('dated promotions', () => {
  // The dates carry no zone and are parsed as local time, like the promotions' own, so the cases
  // hold in any zone. Null properties refuse the gift, while an empty object allows it.
  it.each([
    ['2020-12-28T23:59:59', false, '13001', null, 'default'],
    ['2021-01-20T12:00:00', true, null, null, 'happygift'],
    ['2021-01-20T12:00:00', false, '75011', {}, 'happygift'],
    ['2021-01-20T12:00:00', false, '13001', {}, null],
    ['2021-01-20T12:00:00', false, '75011', null, null],
    ['2021-02-22T00:00:00', false, '75011', { declared_registered_in_driving_school: true }, null],
    ['2021-03-11T00:00:00', true, null, null, null],
  ])('on %s (guest: %s, in %s, %j): %s', async (date, isGuest, postalCode, known, template) => {
    const who = { isGuest, postalCode, properties: async () => known };
    expect(await promotionFor(who, runningPromotion('conduite', Date.parse(date)))).toBe(template);
  });

  // Noon on 5 February is before the theory page's end that night, but past 27 January, the last
  // day for "conduite".
  it('keeps the first gift longer on the theory home', () => {
    const day = Date.parse('2021-02-05T12:00:00');
    expect(runningPromotion('code', day)).toBe('happygift');
    expect(runningPromotion('conduite', day)).toBeNull();
  });
});
