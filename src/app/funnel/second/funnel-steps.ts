import type { Params } from '@angular/router';
import type { TunnelPaiementSteps } from '../../shell/navigation/funnel-path';
import { type GearboxValue, isGearbox } from './gearboxes';

type Named = typeof TunnelPaiementSteps;
export type Step = Exclude<Named[keyof Named], Named['TUNNEL']> | 'login';

/** What the funnel's address says already. */
export interface RouteValues {
  gearboxType: GearboxValue | null;
  offerType: 'big_pack' | 'hour' | 'hour_pack' | null;
  quantity: number;
  hasCode: boolean | null;
  /** It only chooses among the offers that the server recommends. */
  offerId: string | null;
}

const ORDER: readonly Step[] = [
  'locationv2',
  'already_codev2',
  'already_drivev2',
  'select_gearbox',
  'select_hourv2',
  'recap',
  'login',
];

/** What is not one of our values counts as not given, the names of the screens included. */
export function routeValues(params: Params): RouteValues {
  const { gearbox_type, offer_type, quantity, has_code, offer_id } = params;
  const count = Number(quantity);
  return {
    gearboxType: isGearbox(gearbox_type) ? gearbox_type : null,
    offerType: ['big_pack', 'hour', 'hour_pack'].includes(offer_type) ? offer_type : null,
    quantity: Number.isSafeInteger(count) && count > 0 ? count : 0,
    hasCode: has_code === undefined ? null : has_code === 'true',
    offerId: typeof offer_id === 'string' ? offer_id : null,
  };
}

export const sellsPack = ({ offerType }: RouteValues): boolean =>
  (offerType ?? 'big_pack') === 'big_pack';

/** What was settled on the way, without a question. */
export interface Settled {
  /** The meeting points have one gearbox only. */
  gearbox: boolean;
  /** The pack of hours that the address names is on offer. */
  hours: boolean;
  signedIn: boolean;
}

export function stepsFor(route: RouteValues, settled: Settled): Step[] {
  const needless: Partial<Record<Step, boolean>> = {
    already_codev2: route.hasCode !== null,
    select_gearbox: route.gearboxType !== null || settled.gearbox,
    select_hourv2: sellsPack(route) || settled.hours,
    login: settled.signedIn,
  };
  return ORDER.filter((step) => !needless[step]);
}

/** Null after the last: the checkout comes. `step` need not be among the steps any more. */
export const stepAfter = (steps: readonly Step[], step: Step): Step | null =>
  steps.find((other) => ORDER.indexOf(other) > ORDER.indexOf(step)) ?? null;

export const stepBefore = (steps: readonly Step[], step: Step): Step | null =>
  steps.findLast((other) => ORDER.indexOf(other) < ORDER.indexOf(step)) ?? null;

/** Where the cross leads: to the page before, but never into a funnel again. */
export function wayOut(cameFrom: string, firstPage: string): string {
  const isOutside = (url: string) => url !== '' && !/^\/tunnel-?paiement/.test(url);
  return [cameFrom, firstPage].find(isOutside)?.slice(1) || 'code';
}
