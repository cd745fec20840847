import type { StudentPurshases } from '../../core/student/student-purshases';
import type { UserLifeCycle } from '../../core/student/user-life-cycle';

type Owned = Pick<
  StudentPurshases,
  'isPackPermis' | 'isPackCode' | 'isPackCodePremium' | 'hasHours'
>;

/** The page on which a sign-in ends: the dashboard is for students past the registration who own something. */
export function pageAfterSignIn(
  { isUserRegistered }: Pick<UserLifeCycle, 'isUserRegistered'>,
  owned: Owned,
): 'code' | 'dashboard' {
  if (isUserRegistered) return 'code';
  const owns =
    owned.isPackPermis() || owned.isPackCode() || owned.isPackCodePremium() || owned.hasHours();
  return owns ? 'dashboard' : 'code';
}
