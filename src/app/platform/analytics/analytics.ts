import { part } from '../part';
import { phonePlugin } from '../phone-plugin';

export interface AnalyticsEvent {
  name: string;
  params: Record<string, string | null>;
  userProperties: Record<string, unknown>;
}

/** Counts events on phones. */
export interface Analytics {
  log(event: AnalyticsEvent): Promise<void>;
}

interface AnalyticsPlugin {
  logEvent(event: AnalyticsEvent): Promise<void>;
}

class PhoneAnalytics implements Analytics {
  async log(event: AnalyticsEvent): Promise<void> {
    const { plugin } = await phonePlugin<AnalyticsPlugin>('Analytics');
    await plugin.logEvent(event);
  }
}

const silent: Analytics = { log: () => Promise.resolve() };

export const ANALYTICS = part<Analytics>('analytics', ({ kind, simulated }) =>
  kind === 'web' || simulated ? silent : new PhoneAnalytics(),
);
