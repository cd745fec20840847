/** An offer as the server recommends it for a postcode. */
export interface DrivingOfferRecommendation {
  id: string | number;
  name: string;
  title?: string | null;
  offer_type: string;
  /** In euros, for one unit. */
  offer_amount: number;
  /** Units, each of `offer_hours`. */
  quantity: number;
  offer_hours: number;
  offer_content?: string | null;
  training_type?: string | null;
  department?: string | null;
  /** One a line. */
  key_points?: string | null;
  eligible_coupons?: readonly { name: string; discount: number }[] | null;
}

type Offer = DrivingOfferRecommendation;

/** What the checkout calls its quantity. */
export const countOf = (offer: Offer): number =>
  (offer.offer_type === 'hour_pack' && offer.offer_hours) || offer.quantity;

export const hoursOf = (offer: Offer): number => offer.offer_hours * offer.quantity;

export const hourLabel = (offer: Offer): string =>
  offer.offer_type === 'hour_pack' ? offer.name : `Heures ${offer.title} x${hoursOf(offer)}`;

export const offerOf = (offers: readonly Offer[], type: string | null, count: number) =>
  offers.find((offer) => offer.offer_type === type && countOf(offer) === count) ?? null;

/** The student's choice among these offers: at another address the same hours have another price. */
export const sameHours = (offers: readonly Offer[], chosen: Offer): Offer | null =>
  offers.includes(chosen) ? chosen : offerOf(offers, chosen.offer_type, countOf(chosen));

export const titleCase = (title?: string | null): string =>
  (title ?? '').replace(
    /[\p{L}\d]+/gu,
    (word) => word[0]!.toUpperCase() + word.slice(1).toLowerCase(),
  );
