/*
 * Holds the two phone versions of `Attribution`: one that puts the tracking question through the
 * phone's plugin, and one that plays the answers in a browser. Both give the status as a plain
 * number of `TrackingStatus`. The enum is imported as a type only, because its file itself loads
 * these classes.
 */
import type { AppTrackingStatus } from 'capacitor-plugin-app-tracking-transparency';
import type { AdIdentifier, Attribution, TrackingStatus } from './attribution';

/**
 * The numbers must stay equal to those of the enum; a status name missing here fails to compile.
 */
const STATUSES: Record<AppTrackingStatus, TrackingStatus> = {
  notDetermined: 0,
  restricted: 1,
  denied: 2,
  authorized: 3,
};

/** The iPhone's question is real. Ids and events need a vendor's kit, and are silent without. */
export class PhoneAttribution implements Attribution {
  start = () => Promise.resolve();
  /**
   * Resolves to an empty text where the web version rejects, so a caller has to check for it.
   */
  identifier = () => Promise.resolve('');
  track = () => Promise.resolve();

  async requestTracking(): Promise<TrackingStatus> {
    const { AppTrackingTransparency } = await import('capacitor-plugin-app-tracking-transparency');
    return STATUSES[(await AppTrackingTransparency.requestPermission()).status];
  }
  async trackingStatus(): Promise<TrackingStatus> {
    const { AppTrackingTransparency } = await import('capacitor-plugin-app-tracking-transparency');
    return STATUSES[(await AppTrackingTransparency.getStatus()).status];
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
    // Read at the time of the question, so a later change of the page's value still counts. `??`
    // lets 0 through as an answer; only an unset value becomes 3, authorized.
    this.#status = this.#page.tracking ?? 3;
    return this.trackingStatus();
  }
  trackingStatus(): Promise<TrackingStatus> {
    return Promise.resolve(this.#status);
  }
}
