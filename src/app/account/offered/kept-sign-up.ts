import type { Town } from '../../core/places/postal-code-service';
import { tabStorage } from '../../core/store/tab-storage';
import { MINUTE } from '../../core/util/durations';

/** A sign-up that is not finished, as this tab keeps it for a while. */
export interface KeptSignUp {
  values: {
    firstName: string;
    lastName: string;
    town: Town | null;
    phone: string;
    email: string;
    drivingSchool: string;
    motivation: string;
  };
  step: number;
  newsletter: boolean;
}

const KEY = 'sign-up';
/** Who comes back later than that may be somebody else. */
const KEPT_FOR = 15 * MINUTE;

export function keptSignUp(): KeptSignUp | null {
  const kept = tabStorage.get<KeptSignUp & { at: number }>(KEY);
  return kept && Date.now() - kept.at < KEPT_FOR ? kept : null;
}

export function keepSignUp(kept: KeptSignUp): void {
  tabStorage.set(KEY, { ...kept, at: Date.now() });
}

export function forgetSignUp(): void {
  tabStorage.remove(KEY);
}
