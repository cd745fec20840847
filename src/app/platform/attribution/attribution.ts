import { part } from '../part';
import { PhoneAttribution, SimulatedAttribution } from './phone-attribution';

/** The advertising ids that a phone can be asked for. */
export type AdIdentifier = 'idfa' | 'adid' | 'googleAdId';

/** What the student said to being followed by other applications. */
export enum TrackingStatus {
  NotDetermined = 0,
  Restricted = 1,
  Denied = 2,
  Authorized = 3,
}

/** Tells which advertisement brought a student. Only phones have it; nothing is read without a token. */
export interface Attribution {
  start(appToken: string, environment: 'production' | 'sandbox'): Promise<void>;
  identifier(kind: AdIdentifier): Promise<string>;
  track(eventToken: string, parameters: Record<string, string>): Promise<void>;
  /** Asks the student, if the phone has not done so yet. */
  requestTracking(): Promise<TrackingStatus>;
  trackingStatus(): Promise<TrackingStatus>;
}

class NoAttribution implements Attribution {
  start = () => Promise.resolve();
  identifier = () => Promise.reject<string>(new Error('Only phones have advertising ids'));
  track = () => Promise.resolve();
  requestTracking = () => Promise.resolve(TrackingStatus.Restricted);
  trackingStatus = () => Promise.resolve(TrackingStatus.Restricted);
}

export const ATTRIBUTION = part<Attribution>('attribution', ({ kind, simulated }) => {
  if (kind === 'web') return new NoAttribution();
  return simulated ? new SimulatedAttribution() : new PhoneAttribution();
});
