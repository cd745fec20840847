/*
 * Chooses, for each of these parts, the variant that suits the run: simulated, browser or real
 * phone. The choice is made when a part is first injected, from the kind and the simulated flag
 * that the platform's providers supply.
 */
import { NoDeepLinks, type DeepLinks } from './deep-links/deep-links';
import { PhoneDeepLinks } from './deep-links/phone-deep-links';
import { SimulatedDeepLinks } from './deep-links/simulated-deep-links';
import { BrowserInAppBrowser } from './in-app-browser/browser-in-app-browser';
import type { InAppBrowser } from './in-app-browser/in-app-browser';
import { PhoneInAppBrowser } from './in-app-browser/phone-in-app-browser';
import { SimulatedInAppBrowser } from './in-app-browser/simulated-in-app-browser';
import { NativeFrame } from './status/native-frame';
import { BrowserFrame, type PhoneFrame } from './status/phone-frame';
import { part } from './part';

// Parts of the outside world that the first page does without: their code comes later.

export const IN_APP_BROWSER = part<InAppBrowser>('in-app browser', ({ kind, simulated }) => {
  // Asked before the kind, since a simulated run can carry a phone's kind and would otherwise get
  // the window that waits for a real phone's plugin.
  if (simulated) return new SimulatedInAppBrowser();
  return kind === 'web' ? new BrowserInAppBrowser() : new PhoneInAppBrowser(kind);
});

export const DEEP_LINKS = part<DeepLinks>('deep links', ({ kind, simulated }) => {
  if (simulated) return new SimulatedDeepLinks();
  return kind === 'web' ? new NoDeepLinks() : new PhoneDeepLinks();
});

export const PHONE_FRAME = part<PhoneFrame>('phone frame', ({ kind, simulated }) =>
  kind === 'web' || simulated ? new BrowserFrame(simulated) : new NativeFrame(),
);
