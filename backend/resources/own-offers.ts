/*
 * Picks the offers that fit one account, and the gearbox type to show it first. The pricing zone,
 * earlier payments and remaining driving credits decide. Both routes also answer callers without
 * an account, who count as owning nothing.
 */
import { quantityOf, stockOf } from '../school/credits.ts';
import { isLicencePack } from '../school/recommendations.ts';
import type { Call, Resource } from '../server/api.ts';
import { type Contract, GEARBOX_OR_ALL, optional } from '../server/contract.ts';
import { type Offer, offersOfZone } from './offers.ts';
import { payments } from './payments.ts';

const CHEAPEST_ZONE = 3;
const BY_GEARBOX: Contract = {
  attached: ['gearbox_type'],
  query: { gearbox_type: optional(GEARBOX_OR_ALL) },
};

/**
 * A pack with any refund no longer counts, so the account is offered packs again.
 */
function ownsPack({ school, student }: Call): boolean {
  const own = student ? school.list(payments, student.id).all() : [];
  return own.some(({ attributes: { offer_name: title, offer_type, refunds } }) => {
    return isLicencePack({ offer_type, title }) && !refunds.length;
  });
}

/** What the school offers this account. */
export const ownOffersResource: Resource = (routes) => {
  /** The manual gearbox first. A licence pack is sold once. */
  routes.anyone('GET /v1/offers/user_custom_offers', BY_GEARBOX, (call) => {
    const zone = call.student?.driving_department?.pricing_zone_id ?? CHEAPEST_ZONE;
    const gearbox = (call.query['gearbox_type'] ?? 'all').toUpperCase();
    const hasPack = ownsPack(call);
    // An offer with an empty gearbox type suits both: "bva" becomes BVA and keeps offers marked
    // BVA or left empty, but not BVM.
    const fits = ({ attributes }: Offer): boolean =>
      (gearbox === 'ALL' || ['', gearbox].includes(attributes.offer_credit_type)) &&
      !(hasPack && isLicencePack(attributes));
    return { data: offersOfZone(call, zone).filter(fits) };
  });

  routes.anyone('GET /v1/offers/user_custom_info', ({ school, student }) => {
    const owns = (kind: 'manual_driving' | 'automatic_driving'): boolean =>
      student !== null && quantityOf(stockOf(school, student.id, kind)) > 0;
    // Credits for both gearboxes, or for neither, give BVM.
    const isAutomatic = owns('automatic_driving') && !owns('manual_driving');
    return { default_offer_credit_type: isAutomatic ? 'BVA' : 'BVM' };
  });
};
