/*
 * Builds the catalogue of offers: theory offers and an internal one without a zone, then ten
 * driving offers for each zone and gearbox. `theoryOffers` and `drivingOffers` give just what sets
 * an offer apart, and the inner `add` of `seedOffers` completes it with defaults and saves it. Ids
 * follow from the position in the list, and other seeds buy by id, so the order of the offers
 * matters.
 */
import { type Gearbox, gearboxes, type GearType } from '../../src/app/core/records/gearbox.ts';
import { theoryTest } from '../../src/environments/exam-rules.ts';
import { type Offer, type OfferType, offers, type ZoneOffer } from '../resources/offers.ts';
import type { School } from '../school/school.ts';
import { isoDay } from './days.ts';

/**
 * Type and title are required because `add` has no default for them.
 */
type Given = Partial<Offer['attributes']> & { offer_type: OfferType; title: string };

/** `more`: what an hour costs beyond the price of its zone. */
const GEARBOXES: Record<Gearbox, { label: string; more: number }> = {
  bvm: { label: 'boîte manuelle', more: 0 },
  bva: { label: 'boîte automatique', more: 3 },
};
/** The price of an hour in each zone, the cheapest zone first. */
const ZONES = [
  { zone: 3, hour: 39 },
  { zone: 2, hour: 42 },
  { zone: 1, hour: 45 },
];
/** The funnel's explanation of the licence pack names this number. */
const PACK_HOURS = 17;
/**
 * Shared by the licence packs with and without the theory.
 */
const PACK_DRIVING = [
  `${PACK_HOURS} heures de conduite`,
  'Inscription et accompagnement à l’examen',
  'Livret d’apprentissage dans l’application',
];

function theoryOffers(): [string, Given][] {
  // Spread first in each offer, so that the theory exam can set `code` back to false.
  const shared = { display_offer_type: 'code', code: true } as const;
  return [
    [
      '1',
      {
        ...shared,
        offer_type: 'code',
        title: 'Pack Code',
        description: 'Toutes les séries et tous les cours, pendant 6 mois',
        amount: 19,
        key_points: ['Plus de 1000 questions', 'Examens blancs illimités', 'Suivi de tes erreurs'],
      },
    ],
    [
      '2',
      {
        ...shared,
        offer_type: 'code_premium',
        title: 'Pack Code Premium',
        description: 'Le Pack Code, avec l’aide d’un enseignant',
        amount: 39,
        key_points: ['Tout le Pack Code', 'Un enseignant répond à tes questions', 'Accès d’un an'],
      },
    ],
    [
      '3',
      {
        ...shared,
        offer_type: 'code_exam',
        code: false,
        title: 'Examen du code',
        description: 'Ta place à l’examen, près de chez toi',
        amount: theoryTest.fee,
        code_exam_credits: 1,
      },
    ],
  ];
}

/**
 * `perHour` already includes what the gearbox costs extra.
 */
function drivingOffers(now: Date, perHour: number, gearbox: GearType, label: string): Given[] {
  // `price` is for one hour and `amount` for the whole pack: ten hours at 38 come to 380.
  const pack = (hours: number, price: number): Given => ({
    offer_type: 'hour_pack',
    title: `${hours} heures de conduite`,
    description: `En ${label}`,
    amount: hours * price,
    min_quantity: hours,
    credits: hours,
  });
  // For the manual gearbox in zone 3, at 39 an hour, this is 20 * 39 - 31 = 749; the pack without
  // theory is 30 less, 719.
  const packPrice = 20 * perHour - 31;
  const bigPack: Given = {
    offer_type: 'big_pack',
    title: 'Vadi Zidera',
    description: `Le permis de A à Z, en ${label}`,
    text: 'Payable en plusieurs fois',
    amount: packPrice,
    credits: PACK_HOURS,
    code: true,
    key_points: ['Code en ligne illimité', ...PACK_DRIVING],
    special_offer: true,
    // A promotion that is over.
    offer_campaign: [
      { name: 'Promo Vadi Zidera', starts_at: isoDay(now, -60), ends_at: isoDay(now, -30) },
    ],
    discount: 50,
  };
  // Started three days ago and runs for 27 more, so it is open when the data is made, unlike the
  // one of the big pack.
  const campaign = { name: 'Promo conduite', starts_at: isoDay(now, -3), ends_at: isoDay(now, 27) };
  const hour: Given = {
    offer_type: 'hour',
    title: 'Heure de conduite',
    description: `À l’unité, en ${label}`,
    amount: perHour,
    max_quantity: 20,
    credits: 1,
  };
  // Spread first in the offers below, which replace what differs: the pack of 10 hours has its own
  // amount and credits, the evaluation keeps one credit at the price of an hour.
  const hidden = { displayable: false, credits: 1, amount: perHour };
  // The position here becomes the last digit of the id: the big pack is 210 in zone 2 and the five
  // hours are 212, which other seeds buy. Inserting or sorting would change what those ids mean,
  // and an eleventh offer would run into the ids of the next gearbox, as 210 + 10 is 220.
  const all: Given[] = [
    bigPack,
    hour,
    pack(5, perHour),
    { ...pack(10, perHour - 1), offer_campaign: [campaign], discount: 20 },
    pack(30, perHour - 2),
    pack(20, perHour - 1),
    {
      ...hidden,
      offer_type: 'small_pack',
      title: 'Pack 10 heures',
      amount: 10 * perHour,
      credits: 10,
    },
    { ...hidden, offer_type: 'eval', title: 'Évaluation de départ' },
    {
      ...hidden,
      offer_type: 'driving_exam',
      title: 'Accompagnement à l’examen',
      amount: 2 * perHour,
    },
    {
      ...pack(PACK_HOURS, perHour),
      title: 'Vadi Zidera sans code',
      description: 'Tu as déjà ton code',
      amount: packPrice - 30,
      key_points: PACK_DRIVING,
    },
  ];
  return all.map((offer) => ({ ...offer, offer_credit_type: gearbox }));
}

export function seedOffers(school: School): void {
  const now = school.now();
  const created_at = isoDay(now, -400);
  const add = (zone: number | null, id: string, given: Given): void => {
    // The given attributes come last and replace the defaults. `name` follows the title unless it
    // is given, and `ranking` is the id without its zone, so 215 ranks 15.
    const attributes: Offer['attributes'] = {
      amount: 0,
      max_quantity: 1,
      min_quantity: 1,
      discount: 0,
      offer_campaign: [],
      name: given.title,
      credits: 0,
      code: false,
      code_exam_credits: 0,
      active: true,
      offer_credit_type: '',
      description: '',
      text: '',
      display_offer_type: 'conduite',
      price_desc: null,
      ranking: Number(id) % 100,
      key_points: null,
      displayable: true,
      special_offer: false,
      created_at,
      updated_at: created_at,
      ...given,
    };
    const record: ZoneOffer = { id, zone, offer: { id, type: 'offer', attributes } };
    school.list(offers).save(record);
  };

  for (const [id, given] of theoryOffers()) add(null, id, given);
  // Internal offers are in the catalogue of the school too.
  add(null, '9', { offer_type: 'hour', title: 'Test interne', name: 'Sample hour', amount: 1 });
  // Ids: the zone times 100, plus 10 to 19 for the manual gearbox, 20 to 29 for the automatic one.
  for (const { zone, hour } of ZONES) {
    // The ids rely on `gearboxes` having the manual one first, as `box` is the position in that
    // list.
    gearboxes.forEach((one, box) => {
      const { label, more } = GEARBOXES[one];
      const given = drivingOffers(now, hour + more, one.toUpperCase() as GearType, label);
      // The fourth offer for the automatic gearbox in zone 2 has place 3 and box 1: 200 + 10 + 10
      // + 3 = 223.
      given.forEach((it, place) => add(zone, String(zone * 100 + 10 + 10 * box + place), it));
    });
  }
}
