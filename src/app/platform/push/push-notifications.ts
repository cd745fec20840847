import { part } from '../part';
import { PhonePush, SimulatedPush } from './phone-push';

/** The service that sends notifications to phones. */
export interface PushNotifications {
  /** Whose notifications the phone receives; null: nobody's. */
  setUser(remoteId: string | null): Promise<void>;
  /** Asks the student, if the phone has not done so yet, and subscribes it. */
  subscribe(): Promise<void>;
  setConsent(given: boolean): Promise<void>;
  isSubscribed(): Promise<boolean>;
}

const missing = <T>() => Promise.reject<T>(new Error('Only phones receive notifications'));

class NoPush implements PushNotifications {
  setUser = () => Promise.resolve();
  subscribe = () => missing<void>();
  setConsent = () => missing<void>();
  isSubscribed = () => missing<boolean>();
}

export const PUSH = part<PushNotifications>('push notifications', ({ kind, simulated }) => {
  if (kind === 'web') return new NoPush();
  return simulated ? new SimulatedPush() : new PhonePush(kind);
});
