import { type GearType, type Offer, OfferType } from '../../core/records/offer';
import { hasPricingZone } from '../../core/records/offer-choice';
import type { Student } from '../../core/student/student';
import { funnelPath } from '../../funnel/offered/funnel-path';
import { type OfferLink, ownLinkOf } from '../offer-link';

const { BigPack, Hour, HourPack } = OfferType;

export const isHours = ({ offer_type }: Offer): boolean =>
  offer_type === Hour || offer_type === HourPack;

/** Where this very offer is sold, and not another of its kind at another price. */
export function purchaseLink(
  offer: Offer,
  gearbox: GearType,
  student: Pick<Student, 'driving_department'> | null,
): OfferLink {
  const offerType = offer.offer_type;
  if (offerType !== BigPack && !isHours(offer)) return ownLinkOf(offer);
  const hasCode = Boolean(offer.title?.includes('sans code'));
  if (offerType === BigPack || (offerType === HourPack && hasCode)) {
    return { link: funnelPath({ gearbox, offerType: BigPack, quantity: 1, hasCode }) };
  }
  // Without a quantity the funnel asks how many.
  const quantity = offerType === Hour && hasPricingZone(student) ? null : offer.min_quantity;
  return { link: funnelPath({ gearbox, offerType, quantity }) };
}
