import type { Params } from '@angular/router';
import type { Product } from '../tunnel-contract';
import { isScreen, type Slug } from './screens';

const HOURS = ['hour', 'hour_pack'];

/** An address that the funnel wrote itself names a screen; opened, it begins the funnel again. */
export function productOf(params: Params): Product {
  const isOurs = isScreen(params['gearbox_type'] ?? params['offer_type']);
  const { gearbox_type = 'bvm', offer_type = 'big_pack', quantity = null } = isOurs ? {} : params;
  return { gearboxType: gearbox_type, offerType: offer_type, quantity };
}

/** The same again, for an address that names a screen. */
export const wishFor = ({ gearboxType, offerType, quantity }: Product): Params => ({
  gearbox_type: gearboxType,
  offer_type: offerType,
  quantity,
});

/** How many the checkout is asked for: the hours picked. An address counts hours only, and no packs. */
export const boughtAtOnce = (
  { offerType, quantity }: Product,
  picked: number | null,
): string | number => picked || (HOURS.includes(offerType ?? '') && quantity) || 1;

/**
 * The login entries count as one screen, which has an order of its own within. What is new to this
 * application is passed over.
 */
export const screensOf = (slugs: readonly string[]): Slug[] => [...new Set(slugs)].filter(isScreen);

/** Who has the theory test is not told to pass it. Beyond the last screen lies the checkout. */
export function screenAfter(screens: readonly Slug[], at: number, hasCode?: boolean): number {
  return screens[at + 1] === 'no_code' && hasCode ? at + 2 : at + 1;
}

/** Going back leads to questions only; -1 leaves the funnel. */
export function screenBefore(screens: readonly Slug[], at: number): number {
  return screens[at - 1] === 'no_code' && at > 1 ? at - 2 : at - 1;
}
