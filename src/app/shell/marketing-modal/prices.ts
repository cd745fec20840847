import type { Offer, OfferType } from '../../core/records/offer';
import type { DateService } from '../../core/util/date-service';

/** The last offer of a type tells its price; null while there is none. */
export function priceOf(offers: readonly Offer[], type: `${OfferType}`): number | null {
  return offers.findLast(({ offer_type }) => offer_type === type)?.amount ?? null;
}

/** The one promotion that the screens know of. */
const PROMOTION = 'Promo Vadi Zidera';

/** An offer's first campaign counts. */
export function isPromotionOn(offers: readonly Offer[], dates: DateService): boolean {
  const now = dates.now().getTime();
  return offers.some(({ offer_campaign }) => {
    const campaign = offer_campaign?.[0];
    if (campaign?.name !== PROMOTION) return false;
    const [start, end] = [campaign.starts_at, campaign.ends_at].map((date) =>
      dates.dateToFormatFr(date).getTime(),
    );
    return start! <= now && now <= end!;
  });
}
