/*
 * Builds the analytics record of the funnel and draws from it the values that the checkout needs.
 * `dataLayerOf` merges what the address asked for with the offer now recommended, if there is one.
 * `visitValues` then combines such a record with the server's. Both are pure functions: they read
 * nothing but their arguments.
 */
import type { Gearbox } from '../../core/records/gearbox';
import type { DeviceKind } from '../../platform/where';
import type { TunnelDataLayer } from '../tunnel-contract';
import type { ActiveMeetingPoint } from './active-points';
import type { RouteValues } from './funnel-steps';
import { GEARBOXES } from './gearboxes';
import type { DrivingOfferRecommendation } from './recommendation';

export interface Known {
  route: RouteValues;
  /** The address of the page before. */
  origin: string | null;
  device: DeviceKind;
  referer: string;
  department?: ActiveMeetingPoint['departement'];
  offer: DrivingOfferRecommendation | null;
  guestUid: string | null;
}

/**
 * A quantity of 0 means none was given, so truthiness is enough there. `hasCode` is compared with
 * null because false is a real answer and makes the request 'specific'.
 */
const tunnelRequest = ({ gearboxType, offerType, quantity, hasCode }: RouteValues) =>
  gearboxType || offerType || quantity || hasCode !== null ? 'specific' : 'generic';

/** What the analytics hear of the funnel as it stands. */
export function dataLayerOf(known: Known): TunnelDataLayer {
  const { route, origin, device, referer, department, offer, guestUid } = known;
  // The address may have "BVA" while the keys of `GEARBOXES` are lower case; "BVA" thus gives the
  // training type 'automatique'.
  const gearbox = route.gearboxType?.toLowerCase() as Gearbox | undefined;
  const training_type = gearbox && GEARBOXES[gearbox].training;
  const asked = {
    tunnel_request: tunnelRequest(route),
    origin,
    quantity: route.quantity,
    offer_type: route.offerType,
    ...(training_type && { training_type }),
  };
  // Stays null without an offer, and spreading null below adds nothing.
  const offered = offer && {
    sku: `OFFER#${offer.id}`,
    currency: 'EUR',
    price: offer.offer_amount,
    quantity: offer.quantity,
    offer_content: offer.offer_content,
    training_type: offer.training_type,
    offer_id: offer.id,
    offer_type: offer.offer_type,
    offer_name: offer.name,
    pricing_zone_id: department?.pricing_zone_id,
  };
  // The order of the spreads matters: the offer's quantity, offer type and training type replace
  // those asked for, while `tunnel_request` and `origin` remain. Department and guest are left out
  // altogether when unknown.
  return {
    products_info: [{ ...asked, ...offered }],
    user_environement: device === 'web' ? 'web_app' : device,
    referer,
    ...(department && { driving_department: department }),
    ...(guestUid && { guest_uid: guestUid }),
  };
}

/** The checkout's three values about the visit; the server's data layer, if it sent one, goes first. */
export function visitValues(own: TunnelDataLayer, servers: TunnelDataLayer | null) {
  // The fallback works value by value: if the server's product has an origin but no
  // `tunnel_request`, the latter still comes from our own.
  const product = (name: string) =>
    servers?.products_info?.[0]?.[name] ?? own.products_info?.[0]?.[name];
  return {
    tunnelOrigin: product('origin') ?? '',
    tunnelRequest: product('tunnel_request'),
    guestUid: servers?.['guest_uid'] ?? own['guest_uid'] ?? null,
  };
}
