import type { Params } from '@angular/router';
import type { Product, TunnelEntry } from '../tunnel-contract';

/** The addresses that the funnel writes itself; opened, they begin it again. */
const SCREEN_PATHS = [
  'select_hour',
  'already_code',
  'no_code',
  'location',
  'already_drive',
  'login',
];

const HOURS = ['hour', 'hour_pack'];

export function productOf(params: Params): Product {
  const isScreen = SCREEN_PATHS.includes(params['gearbox_type'] ?? params['offer_type']);
  const { gearbox_type = 'bvm', offer_type = 'big_pack', quantity = null } = isScreen ? {} : params;
  return { gearboxType: gearbox_type, offerType: offer_type, quantity };
}

/** The same again, for an address that names a screen. */
export const wishFor = ({ gearboxType, offerType, quantity }: Product): Params => ({
  gearbox_type: gearboxType,
  offer_type: offerType,
  quantity,
});

/** How many the checkout is asked for: only hours are counted, a pack is bought once. */
export const boughtAtOnce = ({ offerType, quantity }: Product): string | number =>
  (HOURS.includes(offerType ?? '') && quantity) || 1;

/** The login entries count as one screen, which has an order of its own within. */
export function screensOf(entries: readonly TunnelEntry[]): string[] {
  const slugs = entries.map(({ slug }) => String(slug));
  return slugs.filter((slug, i) => slug !== 'login' || slugs.indexOf(slug) === i);
}

/** Who has the theory test is not told to pass it. Beyond the last screen lies the checkout. */
export function screenAfter(screens: readonly string[], at: number, hasCode?: boolean): number {
  return screens[at + 1] === 'no_code' && hasCode ? at + 2 : at + 1;
}

/** Going back leads to questions only; -1 leaves the funnel. */
export function screenBefore(screens: readonly string[], at: number): number {
  return screens[at - 1] === 'no_code' && at > 1 ? at - 2 : at - 1;
}
