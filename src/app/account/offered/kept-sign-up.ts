import type { Town } from '../../core/places/postal-code-service';

/** A sign-up that is not finished, as this tab keeps it until it is closed. */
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

export function keptSignUp(): KeptSignUp | null {
  try {
    return JSON.parse(sessionStorage.getItem(KEY) ?? 'null') as KeptSignUp | null;
  } catch {
    return null;
  }
}

export function keepSignUp(kept: KeptSignUp): void {
  try {
    sessionStorage.setItem(KEY, JSON.stringify(kept));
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
