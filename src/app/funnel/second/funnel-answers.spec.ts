/*
 * Checks how the student's answers and the values in the address combine into a purchase. Most
 * cases build a `FunnelAnswers` from route values and a function that returns offers, then read
 * `offer`, `quantity`, `criteria` or `hoursSettled`. The others test the wording of the instructor
 * news and of the recap. No server or component is involved.
 */
import { signal } from '@angular/core';
import { availabilityNews, type ActiveMeetingPoint, type Surroundings } from './active-points';
import { FunnelAnswers } from './funnel-answers';
import { routeValues } from './funnel-steps';
import { recapOf } from './recap-step/recap';
import type { DrivingOfferRecommendation as Offer } from './recommendation';

/**
 * `offer_hours` and `quantity` are separate: 25 hours may be one pack of 25 or, as in most 'hour'
 * cases here, 25 times one hour.
 */
const offer = (id: number, offer_type: string, offer_hours: number, quantity = 1): Offer => {
  return { id, name: '', offer_type, offer_amount: 45.25, offer_hours, quantity };
};
const around = (gearboxes: string[], teachers = 0): Surroundings => ({
  points: gearboxes.map(
    (gearbox_type) => ({ gearbox_type, zipcode: '69003' }) as ActiveMeetingPoint,
  ) as never,
  isFar: false,
  teachers,
});

// The gearbox comes from the address, then from the points if they share a single one, then from
// the student. In the second row "all" differs from "bva", so the points settle nothing and the
// student's "bvm" is used.
it.each([
  [undefined, ['BVA', 'bva'], 'bva'],
  [undefined, ['bva', 'all'], 'bvm'],
  [undefined, ['all'], 'bvm'],
  ['BVA', ['all'], 'BVA'],
])('the address says %s, the points %j, the student "bvm": %s', (gearbox_type, points, sold) => {
  // The criteria stay null until the code question is answered, and a "no" counts as an answer.
  const answers = new FunnelAnswers(routeValues({ gearbox_type }), () => []);
  answers.surroundings.set(around(points));
  answers.gearbox.set('bvm');
  expect(answers.criteria).toBeNull();
  answers.hasCode.set(false);
  expect(answers.criteria).toMatchObject({ gearbox_type: sold, has_code: false });
});

it('sells the hours chosen at the price of the newest offers, and nothing without them', () => {
  // A signal rather than a plain array, so that replacing the list makes the computed `offer` run
  // again.
  const offers = signal([offer(1, 'hour', 1, 25), offer(12, 'hour', 1, 5)]);
  const answers = new FunnelAnswers(routeValues({ offer_type: 'hour', quantity: '25' }), offers);
  expect([answers.offer()?.id, answers.hoursSettled()]).toEqual([1, false]);
  // The chosen offer has the id 12 and 5 hours. After the reload both offers have the id 7, so
  // only the hours can tell which one was meant.
  answers.hours.set(offers()[1]!);
  offers.set([]);
  expect(answers.offer()).toBeNull();
  offers.set([offer(7, 'hour', 1, 25), offer(7, 'hour', 1, 5)]);
  expect([answers.offer()?.id, answers.quantity]).toEqual([7, 5]);
});

// An id that matches no offer is ignored: "9" falls back to the whole list and the first offer is
// sold. A licence pack counts as 1 even though the address says 20.
it.each([
  ['big_pack', '2', 2],
  ['big_pack', '9', 1],
  ['hour_pack', '2', 2],
  ['hour_pack', undefined, 1],
])('of two offers of the kind %s, an address that names %s sells %i', (type, offer_id, sold) => {
  const route = routeValues({ offer_type: type, quantity: '20', offer_id });
  const offers = [offer(1, type, 20), offer(2, type, 20)];
  const answers = new FunnelAnswers(route, () => offers);
  expect([answers.offer()?.id, answers.quantity]).toEqual([sold, type === 'big_pack' ? 1 : 20]);
});

// With only a pack of 20 on offer, 15 finds nothing, so the hours still have to be asked.
it.each([
  ['20', true],
  ['15', false],
])('a pack of %s hours in the address settles the hours: %s', (quantity, settled) => {
  const route = routeValues({ offer_type: 'hour_pack', quantity });
  expect(new FunnelAnswers(route, () => [offer(1, 'hour_pack', 20)]).hoursSettled()).toBe(settled);
});

// Below five instructors the sentence gives neither number nor gearbox. "BVM" counts as "bvm",
// whereas adding "all" leaves no single gearbox and both are named.
it.each([
  [['bvm', 'BVM'], 7, 'il y a 7 enseignants en boîte manuelle à cet'],
  [['bva'], 5, 'il y a 5 enseignants en boîte auto à cet'],
  [['bvm', 'all'], 7, 'en boîte manuelle et en boîte auto à cet'],
  [['bvm'], 4, 'il y a bien des enseignants à cet'],
])('tells of %j with %i instructors', (points, teachers, words) => {
  // Relies on the order of the members, start, bold, end, to rebuild the sentence.
  expect(Object.values(availabilityNews(around(points, teachers))!).join('')).toContain(words);
});

it('puts an offer into words', () => {
  // The line break at the end must not produce an empty third entry. The price is 2 × 45.25 =
  // 90.50.
  const given = { title: 'vadi ZIDERA été', key_points: 'Un\r\nDeux\r\n', eligible_coupons: [] };
  expect(recapOf({ ...offer(1, 'hour', 1, 2), ...given })).toMatchObject({
    title: 'Vadi Zidera Été',
    price: '90,50€',
    hours: '2 heures',
    isPack: false,
    contents: ['Un', 'Deux'],
    coupon: null,
  });
});
