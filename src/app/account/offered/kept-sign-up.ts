import type { Town } from '../../core/places/postal-code-service';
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
  try {
    const kept = JSON.parse(sessionStorage.getItem(KEY) ?? 'null') as
      (KeptSignUp & { at: number }) | null;
    return kept && Date.now() - kept.at < KEPT_FOR ? kept : null;
  } catch {
    return null;
  }
}

export function keepSignUp(kept: KeptSignUp): void {
  try {
    sessionStorage.setItem(KEY, JSON.stringify({ ...kept, at: Date.now() }));
  } catch {
    // A browser that keeps nothing: the student types it again.
  }
}

export function forgetSignUp(): void {
  try {
    sessionStorage.removeItem(KEY);
  } catch {
    // There was nothing.
  }
}
