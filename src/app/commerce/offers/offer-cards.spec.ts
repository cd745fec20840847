/*
 * Checks the way from an offer to its card and on to the link a tap opens: whether a campaign
 * runs, which prices are shown, how offers are grouped and thinned out, and which address
 * purchaseLink builds. Every case starts from the same hour pack and changes the fields it is
 * about.
 */
import { Offer } from '../../core/records/offer';
import { isCampaignOn } from '../../core/records/offer-choice';
import { DateService } from '../../core/util/date-service';
import { buildOfferCards, offerCard, onceEach } from './offer-cards';
import { purchaseLink } from './purchase-link';

/**
 * Ten hours for 400, so 40 an hour, for the manual gearbox. The given fields are spread last and
 * therefore win.
 */
const offer = (given: Record<string, unknown> = {}) =>
  new Offer({
    id: '1',
    title: 'Heures',
    offer_type: 'hour_pack',
    offer_credit_type: 'BVM',
    display_offer_type: 'conduite',
    displayable: true,
    amount: 400,
    discount: 0,
    min_quantity: 10,
    ...given,
  });

describe('a promotion', () => {
  // Paris is two hours ahead of UTC in July, so this is noon there.
  const now = new Date('2026-07-01T10:00:00Z');
  // Bounds without a zone count as Paris time and are both included: an end at 12:00:00 still
  // runs, one at 11:59:59 does not. A campaign with no end does not run.
  it.each([
    ['2026-06-01', '2026-07-01T12:00:00', true],
    ['2026-06-01', '2026-07-01T11:59:59', false],
    ['2026-07-01T12:00:00', '2026-08-01', true],
    ['2026-07-01T10:00:01Z', '2026-08-01', false],
    ['2026-06-01', null, false],
  ])('from %s to %s runs at noon in Paris: %s', (starts_at, ends_at, runs) => {
    // This one covers the whole period, so a false result shows that a later campaign does not
    // stand in for the first.
    const always = { starts_at: '2020-01-01', ends_at: '2040-01-01' };
    const sold = offer({ offer_campaign: [{ starts_at, ends_at }, always] });
    expect(isCampaignOn(sold, new DateService(), now)).toBe(runs);
  });

  // 49.9 − 12.4 gives 37,50€, with the full price as the former one. When no promotion runs, the
  // discount is left out altogether. Without a discount, price_desc supplies the former price and
  // there is no badge.
  it.each([
    [{ amount: 990, discount: 50 }, true, ['940€', '990€', '-50€']],
    [{ amount: 49.9, discount: 12.4 }, true, ['37,50€', '49,90€', '-12,40€']],
    [{ amount: 990, discount: 50 }, false, ['990€', '', '']],
    [{ amount: 990, price_desc: '1090€' }, true, ['990€', '1090€', '']],
  ])('shows %j (running: %s) as %j', (given, runs, shown) => {
    const card = offerCard(offer(given), runs);
    expect([card.transformed_amount, card.transformed_price_desc, card.badge]).toEqual(shown);
  });
});

it('sorts the offers under their gearbox', () => {
  // A special offer needs the exact gearbox, so "best of neither" appears nowhere, whereas an
  // ordinary offer without gearbox, like "theory", appears under both. "other" is of a kind that
  // has no list.
  const offers = [
    offer({ id: 'manual' }),
    offer({ id: 'hidden', special_offer: true, displayable: false }),
    offer({ id: 'without a price', amount: null }),
    offer({ id: 'best', special_offer: true, offer_credit_type: 'BVA' }),
    offer({ id: 'best of neither', special_offer: true, offer_credit_type: '' }),
    offer({ id: 'theory', display_offer_type: 'code', offer_credit_type: null }),
    offer({ id: 'other', display_offer_type: 'goodies' }),
  ];
  const ids = (gearbox: 'BVM' | 'BVA') => {
    const group = buildOfferCards(offers, gearbox, () => false);
    const lists = [group.specialOffers, group.codeOffers, group.drivingOffers];
    return lists.map((cards) => cards.map((card) => card.offer.id));
  };
  expect(ids('BVM')).toEqual([[], ['theory'], ['manual']]);
  expect(ids('BVA')).toEqual([['best'], ['theory'], []]);
});

// The first takes min(400 / 10, 225 / 5) = 40, the second (400 − 25) / 10 = 37.5. An amount of 0
// gets no card and a quantity of 0 divides to Infinity, so nothing is left to show.
it.each([
  [[{}, { amount: 225, min_quantity: 5 }], 'à partir de 40€'],
  [[{ discount: 25 }], 'à partir de 37,50€'],
  [[{ amount: 0 }, { min_quantity: 0 }], ''],
])('gives the lowest price of an hour among %j', (given, text) => {
  expect(buildOfferCards(given.map(offer), 'BVM', () => true).drivingSubTitle).toBe(text);
});

it('keeps the cheapest of an offer that each zone has', () => {
  // The first two differ only in id and price, so 380 beats 400. The third has another quantity
  // and counts as an offer of its own.
  const offers = [offer(), offer({ id: '2', amount: 380 }), offer({ id: '3', min_quantity: 5 })];
  expect(onceEach(offers).map(({ id }) => id)).toEqual(['2', '3']);
});

describe('a tap on a card', () => {
  const zoned = { driving_department: { number: '69', department: 'Rhône', pricing_zone_id: 2 } };
  const pack = { offer_type: 'big_pack', min_quantity: 1 };
  const hour = { offer_type: 'hour', min_quantity: 1 };
  const noCode = { title: 'Permis sans code' };

  // The title "Permis sans code" turns the last part of the link to true, and even an hour pack
  // with it opens as a single big_pack. An offer without gearbox takes the one passed in. A single
  // hour loses its quantity once the student has a driving department.
  it.each([
    [pack, null, 'tunnelpaiementv2/BVM/big_pack/1/false'],
    [{ ...pack, ...noCode }, zoned, 'tunnelpaiementv2/BVM/big_pack/1/true'],
    [{}, null, 'tunnelpaiementv2/BVM/hour_pack/10'],
    [{ offer_credit_type: '' }, zoned, 'tunnelpaiementv2/BVM/hour_pack/10'],
    [noCode, zoned, 'tunnelpaiementv2/BVM/big_pack/1/true'],
    [hour, null, 'tunnelpaiementv2/BVM/hour/1'],
    [hour, zoned, 'tunnelpaiementv2/BVM/hour'],
    [{ offer_type: 'code_exam' }, null, 'reservation-examen-code'],
    [{ offer_type: 'code' }, null, 'tunnelOffer'],
  ])('on %j, by %j, opens %s', (given, student, link) => {
    expect(purchaseLink(offer(given), [offer(given)], 'BVM', student).link).toBe(link);
  });

  // The id is added only beside another licence pack of the same gearbox and with the same theory
  // part, where the link alone would fit both.
  it.each([
    [pack, '?offer_id=7'],
    [{ ...pack, offer_credit_type: 'BVA' }, ''],
    [{ ...pack, ...noCode }, ''],
    [{ offer_type: 'code' }, ''],
  ])('beside %j a licence pack’s link ends in "%s"', (other, end) => {
    const tapped = offer({ ...pack, id: '7' });
    // The tapped offer comes second in the list, so the id in the link has to be its own and not
    // that of the first match.
    const { link } = purchaseLink(tapped, [offer({ ...other, id: '8' }), tapped], 'BVM', null);
    expect(link).toBe(`tunnelpaiementv2/BVM/big_pack/1/false${end}`);
  });
});
