import type { DeviceKind } from '../where';
import type { PushNotifications } from './push-notifications';

/** `npm run phone` sets it where the Android project has its `google-services.json`. */
declare const QRN_ANDROID_PUSH: boolean | undefined;

/** The phone's own permission and registration. Who is who is a vendor's business: silent here. */
export class PhonePush implements PushNotifications {
  constructor(private readonly kind: DeviceKind) {}

  setUser = () => Promise.resolve();
  setConsent = () => Promise.resolve();

  async subscribe(): Promise<void> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    const { receive } = await PushNotifications.requestPermissions();
    // Without that file, registering would end the application.
    const mayRegister = this.kind === 'ios' || typeof QRN_ANDROID_PUSH === 'boolean';
    if (receive === 'granted' && mayRegister) await PushNotifications.register();
  }

  async isSubscribed(): Promise<boolean> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    return (await PushNotifications.checkPermissions()).receive === 'granted';
  }
}

/** `window.push` tells what the phone was asked; `window.push.refused = true`: the student refuses. */
export class SimulatedPush implements PushNotifications {
  readonly #state = {
    user: null as string | null,
    subscribed: false,
    consent: false,
    refused: false,
  };

  constructor() {
    Object.assign(globalThis, { push: this.#state });
  }

  setUser(remoteId: string | null): Promise<void> {
    this.#state.user = remoteId;
    return Promise.resolve();
  }
  subscribe(): Promise<void> {
    this.#state.subscribed = !this.#state.refused;
    return Promise.resolve();
  }
  setConsent(given: boolean): Promise<void> {
    this.#state.consent = given;
    return Promise.resolve();
  }
  isSubscribed(): Promise<boolean> {
    return Promise.resolve(this.#state.subscribed);
  }
}
