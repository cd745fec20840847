import type { Offer, OfferType } from '../../core/records/offer';
import { cheapestOffer, isCampaignOn } from '../../core/records/offer-choice';
import type { Purchases } from '../../core/student/purchases';
import type { DateService } from '../../core/util/date-service';

/** The student's own offers, for their zone and gearbox; the catalogue until those are there. */
export const offersFor = ({ studentCustomOffers, offers }: Purchases): readonly Offer[] =>
  studentCustomOffers.length ? studentCustomOffers : offers;

/** The lowest price of a type; null while there is none. */
export function priceOf(offers: readonly Offer[], type: `${OfferType}`): number | null {
  return cheapestOffer(offers, { type })?.amount ?? null;
}

/** The one promotion that the screens know of. */
const PROMOTION = 'Promo Vadi Zidera';

export const isPromotionOn = (offers: readonly Offer[], dates: DateService): boolean =>
  offers.some(
    (offer) => offer.offer_campaign?.[0]?.name === PROMOTION && isCampaignOn(offer, dates),
  );
