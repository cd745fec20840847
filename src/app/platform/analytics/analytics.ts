import { part } from '../part';

export interface AnalyticsEvent {
  name: string;
  params: Record<string, string | null>;
  userProperties: Record<string, unknown>;
}

/** Counts events on phones. */
export interface Analytics {
  log(event: AnalyticsEvent): Promise<void>;
}

/** Silent: the phone projects hold no vendor's kit. Who has an account with one calls it here. */
export const ANALYTICS = part<Analytics>('analytics', () => ({ log: () => Promise.resolve() }));
