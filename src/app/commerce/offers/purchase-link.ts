import type { GearType } from '../../core/records/gearbox';
import { type Offer, OfferType } from '../../core/records/offer';
import { hasPricingZone } from '../../core/records/offer-choice';
import type { Student } from '../../core/student/student';
import { funnelPath, type FunnelWish } from '../../shell/navigation/funnel-path';
import { type OfferLink, ownLinkOf } from '../offer-link';

const { BigPack, Hour, HourPack } = OfferType;

export const isHours = ({ offer_type }: Offer): boolean =>
  offer_type === Hour || offer_type === HourPack;

type Buyer = Pick<Student, 'driving_department'> | null;

/** Null for what the funnel does not sell. */
function wishFor(offer: Offer, shown: GearType, student: Buyer): FunnelWish | null {
  const offerType = offer.offer_type;
  if (offerType !== BigPack && !isHours(offer)) return null;
  const gearbox = offer.offer_credit_type || shown;
  const hasCode = Boolean(offer.title?.includes('sans code'));
  if (offerType === BigPack || (offerType === HourPack && hasCode)) {
    return { gearbox, offerType: BigPack, quantity: 1, hasCode };
  }
  // Without a quantity the funnel asks how many.
  const quantity = offerType === Hour && hasPricingZone(student) ? null : offer.min_quantity;
  return { gearbox, offerType, quantity };
}

/** Where this very offer is sold: the link names it when another of `all` would have the same. */
export function purchaseLink(
  offer: Offer,
  all: readonly Offer[],
  gearbox: GearType,
  student: Buyer,
): OfferLink {
  const wish = wishFor(offer, gearbox, student);
  if (!wish) return ownLinkOf(offer);
  const link = funnelPath(wish);
  const hasTwin = all.some(
    (other) =>
      other.id !== offer.id && funnelPath(wishFor(other, gearbox, student) ?? undefined) === link,
  );
  return { link: hasTwin ? funnelPath({ ...wish, offerId: offer.id }) : link };
}
