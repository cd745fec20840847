import type { GearType } from '../../src/app/core/records/gearbox.ts';
import type { Call, Resource } from '../server/api.ts';
import { departmentOf } from '../school/places.ts';
import { type Stored, table } from '../server/store.ts';

export type OfferType =
  | 'big_pack'
  | 'small_pack'
  | 'hour'
  | 'eval'
  | 'code'
  | 'code_premium'
  | 'code_exam'
  | 'driving_exam'
  | 'hour_pack';

export interface Offer {
  id: string;
  type: 'offer';
  attributes: {
    offer_type: OfferType;
    /** In euros, like the discount, which holds during the campaign. */
    amount: number;
    max_quantity: number;
    min_quantity: number;
    discount: number;
    offer_campaign: { name: string; starts_at: string; ends_at: string }[];
    name: string;
    credits: number;
    code: boolean;
    code_exam_credits: number;
    active: boolean;
    offer_credit_type: GearType | '';
    title: string;
    description: string;
    text: string;
    display_offer_type: 'code' | 'conduite';
    price_desc: string | null;
    ranking: number;
    key_points: string[] | null;
    displayable: boolean;
    special_offer: boolean;
    created_at: string;
    updated_at: string;
  };
}

/** An offer of one pricing zone, or of all of them. */
export interface ZoneOffer extends Stored {
  zone: number | null;
  offer: Offer;
}

export const offers = table<ZoneOffer>('offers');

/** What one of it costs: less while its first campaign runs. */
export function priceAt(
  { amount, discount, offer_campaign }: Offer['attributes'],
  at: Date,
): number {
  const [campaign] = offer_campaign;
  const runs = campaign && new Date(campaign.starts_at) <= at && at <= new Date(campaign.ends_at);
  return runs ? amount - discount : amount;
}

export function offersOfZone({ school }: Call, zone: number): Offer[] {
  return school
    .list(offers)
    .all()
    .filter((one) => one.zone === null || one.zone === zone)
    .map(({ offer }) => offer);
}

export const offersResource: Resource = (routes) => {
  /**
   * Without a postal code the offers of all zones. The cheapest zone comes last, the manual gearbox
   * after the automatic one: who shows a single price takes the last one.
   */
  routes.anyone('GET /v1/offers', (call) => {
    const postalCode = call.query['postal_code'];
    if (postalCode) {
      const zone = departmentOf(postalCode)?.pricing_zone_id;
      return call.forms.list(zone ? offersOfZone(call, zone) : []);
    }
    const all = call.school.list(offers).all();
    return { data: all.reverse().map(({ offer }) => offer) };
  });
};
