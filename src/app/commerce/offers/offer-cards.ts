import type { GearType } from '../../core/records/gearbox';
import { type Offer, OfferType } from '../../core/records/offer';
import { cheapestOffer } from '../../core/records/offer-choice';
import { euros, offerPrice } from '../../core/util/money';

/** What a card shows; also those that have no offer behind them. */
export interface CardFace {
  title: string;
  description?: string;
  text?: string;
  transformed_amount?: string;
  /** The former price. */
  transformed_price_desc?: string;
  promo?: boolean;
  badge?: string;
  /** It fills its row. */
  forceWidth100: boolean;
}

export interface OfferCard extends CardFace {
  offer: Offer;
  /** What is to be paid now. */
  amount: number;
  key_points: readonly string[];
}

export interface OfferCardGroup {
  specialOffers: readonly OfferCard[];
  codeOffers: readonly OfferCard[];
  drivingOffers: readonly OfferCard[];
  drivingSubTitle: string;
}

export const cardWhichOfferVideo: CardFace = {
  title: 'Quelle offre est faite pour moi ?',
  forceWidth100: true,
};

const DRIVING_CLIENTS: unknown[] = ['pack_permis', 'pack_cpf', 'hours', 'pack_hours'];

/** `properties`: the student's; null for a guest, and when they did not come. */
export function fundingCard(
  properties: Record<string, unknown> | null,
): CardFace & { link: string } {
  const card = { title: 'Financement CPF', forceWidth100: true, link: 'cpf' };
  if (!properties) return { ...card, description: 'Passez le permis pour 100€ à peine' };
  return DRIVING_CLIENTS.includes(properties['client_type'])
    ? { ...card, description: 'Prends des heures complémentaires', link: 'infos-cpf' }
    : { ...card, description: 'Et si tu y avais droit ?' };
}

/** An offer without gearbox is for both. */
const suits = ({ offer_credit_type }: Offer, gearbox: GearType): boolean =>
  !offer_credit_type || offer_credit_type === gearbox;

export function offerCard(offer: Offer, promo: boolean): OfferCard {
  const { title, description, text, offer_type, key_points } = offer;
  const discount = promo && offer.discount > 0 ? offer.discount : 0;
  const amount = discount ? offer.amount - discount : offer.amount;
  return {
    offer,
    title,
    description,
    text,
    amount,
    promo,
    transformed_amount: offerPrice(amount),
    transformed_price_desc: offerPrice(discount ? offer.amount : offer.price_desc),
    badge: discount ? `-${euros(discount)}` : '',
    key_points: Array.isArray(key_points) ? key_points : [],
    forceWidth100: offer_type === OfferType.BigPack || offer_type === OfferType.CodeExam,
  };
}

/** The cards of one gearbox, in the server's order. Nobody is sold what has no price. */
export function buildOfferCards(
  offers: readonly Offer[],
  gearbox: GearType,
  isOnPromotion: (offer: Offer) => boolean,
): OfferCardGroup {
  const cards = (wanted: (offer: Offer) => boolean) =>
    offers
      .filter((offer) => offer.displayable && offer.amount > 0 && wanted(offer))
      .map((offer) => offerCard(offer, isOnPromotion(offer)));
  const ordinary = (kind: Offer['display_offer_type']) =>
    cards((it) => !it.special_offer && suits(it, gearbox) && it.display_offer_type === kind);
  const drivingOffers = ordinary('conduite');
  return {
    specialOffers: cards((it) => it.special_offer && it.offer_credit_type === gearbox),
    codeOffers: ordinary('code'),
    drivingOffers,
    drivingSubTitle: lowestHourlyPrice(drivingOffers),
  };
}

function lowestHourlyPrice(cards: readonly OfferCard[]): string {
  const prices = cards
    .map(({ amount, offer }) => amount / offer.min_quantity)
    .filter((price) => price > 0 && Number.isFinite(price));
  return prices.length ? `à partir de ${offerPrice(Math.min(...prices))}` : '';
}

/** Without a postal code the catalogue holds an offer once for each zone: its lowest price stays. */
export function onceEach(offers: readonly Offer[]): Offer[] {
  const name = (it: Offer) =>
    [it.offer_type, it.offer_credit_type, it.min_quantity, it.title, it.displayable].join();
  return offers.filter((one) => one === cheapestOffer(offers, (it) => name(it) === name(one)));
}
