/*
 * Tells whether any training is owned; a theory exam alone, or no purchase, gives false.
 */
import type { Purchases } from './purchases';

export type Owned = Pick<
  Purchases,
  'isPackPermis' | 'isPackCode' | 'isPackCodePremium' | 'hasHours'
>;

/** Theory training, driving lessons or both. */
export const ownsTraining = (owned: Owned): boolean =>
  owned.isPackPermis() || owned.isPackCode() || owned.isPackCodePremium() || owned.hasHours();
