import type { StudentPurshases } from './student-purshases';

export type Owned = Pick<
  StudentPurshases,
  'isPackPermis' | 'isPackCode' | 'isPackCodePremium' | 'hasHours'
>;

/** Theory training, driving lessons or both. */
export const ownsTraining = (owned: Owned): boolean =>
  owned.isPackPermis() || owned.isPackCode() || owned.isPackCodePremium() || owned.hasHours();
