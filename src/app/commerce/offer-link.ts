import type { NavigationOptions } from '../core/ports/links';
import type { ToasterOptions } from '../core/ports/notices';
import { type Offer, OfferType } from '../core/records/offer';

export interface OfferLink {
  link: string;
  options?: NavigationOptions;
}

/** For what the funnel does not sell: the theory test has its wizard, the rest a page of the shop. */
export function ownLinkOf({ id, offer_type }: Pick<Offer, 'id' | 'offer_type'>): OfferLink {
  return offer_type === OfferType.CodeExam
    ? { link: 'reservation-examen-code' }
    : { link: 'tunnelOffer', options: { offerId: encodeURIComponent(id) } };
}

export const OFFERS_FAILED: ToasterOptions = {
  text: 'Erreur lors de la récupération des offres',
  kind: 'failed',
};
export const OFFER_GONE: ToasterOptions = {
  text: 'Cette offre n’est plus disponible',
  kind: 'told',
};
export const PRICE_CHANGED: ToasterOptions = {
  text: 'Le prix de cette offre vient de changer',
  kind: 'told',
};
