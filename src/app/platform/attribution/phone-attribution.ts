import { phonePlugin } from '../phone-plugin';
import type { AdIdentifier, Attribution, TrackingStatus } from './attribution';

/** What we need of the phone's side. */
interface AttributionPlugin {
  start(options: { appToken: string; environment: string }): Promise<void>;
  identifier(options: { kind: AdIdentifier }): Promise<{ value: string }>;
  track(event: { token: string; parameters: Record<string, string> }): Promise<void>;
  requestTracking(): Promise<{ status: TrackingStatus }>;
  trackingStatus(): Promise<{ status: TrackingStatus }>;
}

export class PhoneAttribution implements Attribution {
  async start(appToken: string, environment: string): Promise<void> {
    await (await this.#plugin()).plugin.start({ appToken, environment });
  }
  async identifier(kind: AdIdentifier): Promise<string> {
    return (await (await this.#plugin()).plugin.identifier({ kind })).value;
  }
  async track(token: string, parameters: Record<string, string>): Promise<void> {
    await (await this.#plugin()).plugin.track({ token, parameters });
  }
  async requestTracking(): Promise<TrackingStatus> {
    return (await (await this.#plugin()).plugin.requestTracking()).status;
  }
  async trackingStatus(): Promise<TrackingStatus> {
    return (await (await this.#plugin()).plugin.trackingStatus()).status;
  }

  #plugin() {
    return phonePlugin<AttributionPlugin>('Attribution');
  }
}

/** `window.tracking = 2` before the question: the student refuses. */
export class SimulatedAttribution implements Attribution {
  readonly #page = globalThis as { tracking?: TrackingStatus };
  #status: TrackingStatus = 0;

  start(): Promise<void> {
    return Promise.resolve();
  }
  identifier(kind: AdIdentifier): Promise<string> {
    return Promise.resolve(`simulated-${kind.toLowerCase()}`);
  }
  track(): Promise<void> {
    return Promise.resolve();
  }
  requestTracking(): Promise<TrackingStatus> {
    this.#status = this.#page.tracking ?? 3;
    return this.trackingStatus();
  }
  trackingStatus(): Promise<TrackingStatus> {
    return Promise.resolve(this.#status);
  }
}
