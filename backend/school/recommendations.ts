/*
 * Works out which offers suit a wish and in what amounts. basketsFor turns the postal code into a
 * pricing zone, filters the stored offers by zone and wish, and pairs each with its units; the
 * pack helpers classify an offer by its type and title.
 */
import { type Department, departmentOf } from './places.ts';
import { type Offer, offers } from '../resources/offers.ts';
import type { School } from './school.ts';

export interface Wish {
  zipcode: string;
  offerType: string;
  gearbox: string;
  hasCode: boolean;
}

/** So many units of an offer. */
export interface Basket {
  offer: Offer;
  units: number;
}

/** Typed at the checkout, it takes so many euros off a licence pack. */
export const WELCOME_COUPON = { name: 'BIENVENUE', discount: 30 };

const SINGLE_HOURS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20];
const CHEAPEST_ZONE = 3;

type Named = Pick<Offer['attributes'], 'title' | 'offer_type'>;

/**
 * Goes by the wording of the title, in lower case, so rewording an offer can change who gets to
 * see it.
 */
const isWithoutTheory = ({ title }: Named) => title.includes('sans code');

export const isLicencePack = (offer: Named): boolean =>
  offer.offer_type === 'big_pack' || isWithoutTheory(offer);

export const hoursIn = ({ offer, units }: Basket): number => offer.attributes.credits * units;

export const zoneName = (department: Department | null): string | null =>
  department?.pricing_zone_id === 1 ? 'Île-de-France' : (department?.department ?? null);

/** What can be bought for this wish, at the prices of its zone, the smallest first. */
export function basketsFor(school: School, wish: Wish): Basket[] {
  // A postal code without a known department gets the prices of zone 3.
  const zone = departmentOf(wish.zipcode)?.pricing_zone_id ?? CHEAPEST_ZONE;
  const fits = (offer: Offer['attributes']): boolean => {
    // An offer with an empty credit type suits either gearbox.
    if (!['', wish.gearbox.toUpperCase()].includes(offer.offer_credit_type)) return false;
    if (!isLicencePack(offer)) return offer.offer_type === wish.offerType;
    // Whoever has the theory gets only packs without it, and the others only packs that include
    // it.
    return wish.offerType === 'big_pack' && isWithoutTheory(offer) === wish.hasCode;
  };
  return school
    .list(offers)
    .all()
    .filter((one) => (one.zone ?? zone) === zone && !one.offer.attributes.name.startsWith('Sample'))
    .filter(({ offer }) => fits(offer.attributes))
    .flatMap(({ offer }) =>
      (wish.offerType === 'hour' ? SINGLE_HOURS : [1]).map((units) => ({ offer, units })),
    )
    .sort((a, b) => hoursIn(a) - hoursIn(b));
}
