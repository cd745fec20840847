import { DeepLinks } from './deep-links';

interface PhoneWindow {
  /** Set before the application starts, it is the link that started it. */
  launchLink?: string;
  openLink?: (address: string) => void;
}

/** `window.openLink('https://…/ul/code')` is a tap on a link outside the application. */
export class SimulatedDeepLinks extends DeepLinks {
  start(): Promise<string | null> {
    const page = globalThis as PhoneWindow;
    page.openLink = (address) => this.arrived(address);
    return Promise.resolve(page.launchLink ?? null);
  }
}
