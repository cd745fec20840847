import type { Offer } from '../../core/records/offer';
import { isCampaignOn } from '../../core/records/offer-choice';
import type { Purchases } from '../../core/student/purchases';
import type { DateService } from '../../core/util/date-service';

/** The student's own offers, for their zone and gearbox; the catalogue until those are there. */
export const offersFor = ({ studentCustomOffers, offers }: Purchases): readonly Offer[] =>
  studentCustomOffers.length ? studentCustomOffers : offers;

/** The one promotion that the screens know of. */
const PROMOTION = 'Promo Vadi Zidera';

export const isPromotionOn = (offers: readonly Offer[], dates: DateService): boolean =>
  offers.some(
    (offer) => offer.offer_campaign?.[0]?.name === PROMOTION && isCampaignOn(offer, dates),
  );
