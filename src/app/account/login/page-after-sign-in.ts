import { ownsTraining, type Owned } from '../../core/student/owns-training';
import type { UserLifeCycle } from '../../core/student/user-life-cycle';

/** The page on which a sign-in ends: the dashboard is for students past the registration who own something. */
export function pageAfterSignIn(
  { isUserRegistered }: Pick<UserLifeCycle, 'isUserRegistered'>,
  owned: Owned,
): 'code' | 'dashboard' {
  if (isUserRegistered) return 'code';
  return ownsTraining(owned) ? 'dashboard' : 'code';
}
