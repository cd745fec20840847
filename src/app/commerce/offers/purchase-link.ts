import { type GearType, type Offer, OfferType } from '../../core/records/offer';
import { chooseOffer, hasPricingZone } from '../../core/records/offer-choice';
import type { Student } from '../../core/student/student';
import { funnelPath } from '../../funnel/offered/funnel-path';
import { type OfferLink, ownLinkOf } from '../offer-link';
import { suits } from './offer-cards';

const { BigPack, Hour, HourPack } = OfferType;

export const isHours = ({ offer_type }: Offer): boolean =>
  offer_type === Hour || offer_type === HourPack;

export interface Shop {
  student: Pick<Student, 'driving_department'> | null;
  offers: readonly Offer[];
  gearbox: GearType;
}

/** What a tap on an offer's card opens; null when it is no longer sold. */
export function purchaseLink(tapped: Offer, { student, offers, gearbox }: Shop): OfferLink | null {
  const offerType = tapped.offer_type;
  if (offerType !== BigPack && !isHours(tapped)) {
    return offers.some(({ id }) => id === tapped.id) ? ownLinkOf(tapped) : null;
  }
  const offer = chooseOffer(
    student,
    { offers, studentCustomOffers: offers },
    (it) =>
      it.offer_type === offerType &&
      suits(it, gearbox) &&
      (offerType === BigPack || it.min_quantity === tapped.min_quantity),
  );
  if (!offer) return null;
  const hasCode = Boolean(offer.title?.includes('sans code'));
  if (offerType === BigPack || (offerType === HourPack && hasCode)) {
    return { link: funnelPath({ gearbox, offerType: BigPack, quantity: 1, hasCode }) };
  }
  // Without a quantity the funnel asks how many.
  const quantity = offerType === Hour && hasPricingZone(student) ? null : offer.min_quantity;
  return { link: funnelPath({ gearbox, offerType, quantity }) };
}
