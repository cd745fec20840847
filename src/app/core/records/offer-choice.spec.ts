/*
 * Checks which offer a student is sold and at what price, with tables of cases. Both lists hold
 * the same rows under different id prefixes, so an id such as 'own0' tells the list as well as the
 * row.
 */
import { Student } from '../student/student';
import { DateService } from '../util/date-service';
import { Offer } from './offer';
import { chooseOffer, presentPrice, type Wanted } from './offer-choice';

const list = (name: string) =>
  [
    ['big_pack', 809, 'BVA', 1],
    ['big_pack', 749, 'BVM', 1],
    ['big_pack', 749, 'BVM', 1],
    ['hour_pack', 400, 'BVM', 10],
    ['hour_pack', 1110, 'BVM', 30],
  ].map(
    ([offer_type, amount, offer_credit_type, min_quantity], i) =>
      new Offer({ id: name + i, offer_type, amount, offer_credit_type, min_quantity }),
  );
const lists = { offers: list('public'), studentCustomOffers: list('own') };

// Without a zone the cheapest wins, and of equals the later: rows 1 and 2 both cost 749, hence
// 'public2'. In a zone the first match wins whatever its price, hence 'own0' at 809.
it.each<[number | null, Wanted, string | undefined]>([
  [null, { type: 'big_pack' }, 'public2'],
  [null, { type: 'big_pack', gearbox: 'BVA' }, 'public0'],
  [null, { type: 'hour_pack', quantity: '30' }, 'public4'],
  [3, { type: 'big_pack' }, 'own0'],
  [3, ({ amount }) => amount < 500, 'own3'],
  [3, { type: 'hour' }, undefined],
])('in zone %s, %j gives %s', (pricing_zone_id, wanted, id) => {
  const student = new Student({ driving_department: { pricing_zone_id } });
  expect(chooseOffer(student, lists, wanted)?.id).toBe(id);
});

// While the campaign runs, 809 - 50 = 759; without a discount, or once it has ended, the full 809
// holds. The real clock decides, so the far end date must stay in the future.
it.each([
  ['2040-01-01', 50, 759],
  ['2040-01-01', null, 809],
  ['2020-02-01', 50, 809],
])('with a campaign until %s and a discount of %s, 809 € are %i €', (ends_at, discount, price) => {
  const offer_campaign = [{ name: 'Promo', starts_at: '2020-01-01', ends_at }];
  const dates = new DateService();
  expect(presentPrice(new Offer({ amount: 809, discount, offer_campaign }), dates)).toBe(price);
  expect(presentPrice(null, dates)).toBe(0);
});
