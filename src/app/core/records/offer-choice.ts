import type { GearType } from './gearbox';
import type { Student } from '../student/student';
import type { DateService } from '../util/date-service';
import type { Offer, OfferType } from './offer';

/** What a pitch names while no offer is known, in euros: for the licence pack, its hours, and one hour alone. */
export const USUAL_PACK_PRICE = 749;
export const USUAL_PACK_HOURS = 17;
export const USUAL_HOUR_PRICE = 37;

export interface OfferWish {
  type: `${OfferType}`;
  gearbox?: GearType;
  /** Equal to `min_quantity`. */
  quantity?: number | string;
}

/** A wish, or any other test. */
export type Wanted = OfferWish | ((offer: Offer) => boolean);

type Buyer = Pick<Student, 'driving_department'> | null | undefined;

export const hasPricingZone = (student: Buyer): boolean =>
  Boolean(student?.driving_department?.pricing_zone_id);

function matching(offers: readonly Offer[], wanted: Wanted): Offer[] {
  if (typeof wanted === 'function') return offers.filter(wanted);
  const { type, gearbox, quantity } = wanted;
  return offers.filter(
    (offer) =>
      offer.offer_type === type &&
      (!gearbox || offer.offer_credit_type?.toUpperCase() === gearbox) &&
      (quantity === undefined || String(offer.min_quantity) === String(quantity)),
  );
}

/** Only an offer's first campaign counts, from its first instant to its last. */
export function isCampaignOn(offer: Offer, dates: DateService, now: Date = dates.now()): boolean {
  const { starts_at, ends_at } = offer.offer_campaign?.[0] ?? {};
  if (!starts_at || !ends_at) return false;
  return dates.dateToFormatFr(starts_at) <= now && now <= dates.dateToFormatFr(ends_at);
}

/** What an offer costs now, in euros: less while its campaign runs. 0 without an offer. */
export function presentPrice(offer: Offer | null, dates: DateService, now?: Date): number {
  if (!offer) return 0;
  return offer.amount - ((isCampaignOn(offer, dates, now) && offer.discount) || 0);
}

/** Of equal amounts, the later one. */
export function cheapestOffer(offers: readonly Offer[], wanted: Wanted): Offer | null {
  return matching(offers, wanted).reduce<Offer | null>(
    (best, offer) => (best && Number(best.amount) < Number(offer.amount) ? best : offer),
    null,
  );
}

/** What a student is sold: the first of their own offers in a pricing zone, else the catalogue's cheapest. */
export function chooseOffer(
  student: Buyer,
  lists: { offers: readonly Offer[]; studentCustomOffers: readonly Offer[] },
  wanted: Wanted,
): Offer | null {
  return hasPricingZone(student)
    ? (matching(lists.studentCustomOffers, wanted)[0] ?? null)
    : cheapestOffer(lists.offers, wanted);
}
