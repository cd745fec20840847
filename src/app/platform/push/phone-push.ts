import { phonePlugin } from '../phone-plugin';
import type { PushNotifications } from './push-notifications';

/** What we need of the phone's side. */
interface PushPlugin {
  setUserId(options: { userId: string | null }): Promise<void>;
  subscribeToNotifications(): Promise<void>;
  setUserConsent(options: { consent: boolean }): Promise<void>;
  isSubscribedToNotifications(): Promise<{ value: boolean }>;
}

export class PhonePush implements PushNotifications {
  async setUser(userId: string | null): Promise<void> {
    await (await this.#plugin()).plugin.setUserId({ userId });
  }
  async subscribe(): Promise<void> {
    await (await this.#plugin()).plugin.subscribeToNotifications();
  }
  async setConsent(consent: boolean): Promise<void> {
    await (await this.#plugin()).plugin.setUserConsent({ consent });
  }
  async isSubscribed(): Promise<boolean> {
    return (await (await this.#plugin()).plugin.isSubscribedToNotifications()).value;
  }

  #plugin() {
    return phonePlugin<PushPlugin>('Push');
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
