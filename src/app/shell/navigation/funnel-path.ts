/** The screens of the second funnel, and its route. */
export const TunnelPaiementSteps = {
  LOCATION: 'locationv2',
  ALREADY_CODE: 'already_codev2',
  ALREADY_DRIVE: 'already_drivev2',
  GEARBOX_TYPE: 'select_gearbox',
  DRIVING_HOURS: 'select_hourv2',
  RECAP: 'recap',
  TUNNEL: 'tunnelpaiementv2',
} as const;

/** What is known already; the funnel does not ask it again. */
export interface FunnelWish {
  gearbox?: string | null;
  offerType: string;
  /** Only with a gearbox. */
  quantity?: number | string | null;
  /** Only with a quantity. */
  hasCode?: boolean;
  /** Which one, where several offers fit all the rest. */
  offerId?: string;
}

/** The link into the second funnel, such as "tunnelpaiementv2/BVM/big_pack/1/false". */
export function funnelPath(wish?: FunnelWish): string {
  if (!wish) return TunnelPaiementSteps.TUNNEL;
  const { gearbox, offerType, quantity, hasCode, offerId } = wish;
  const counted = quantity ? [quantity, ...(hasCode === undefined ? [] : [hasCode])] : [];
  const values = gearbox ? [gearbox, offerType, ...counted] : [offerType];
  const path = [TunnelPaiementSteps.TUNNEL, ...values].map(encodeURIComponent).join('/');
  return offerId ? `${path}?offer_id=${encodeURIComponent(offerId)}` : path;
}
