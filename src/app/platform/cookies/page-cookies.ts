import { environment } from '../../../environments/environment';
import { part } from '../part';

/** By what the web pages that a phone shows over the application know their visitor. */
export interface PageCookies {
  clear(): Promise<void>;
}

/** An iPhone forgets them at each new window; Android, which has frames, only so. */
class PhoneCookies implements PageCookies {
  async clear(): Promise<void> {
    const { CapacitorCookies } = await import('@capacitor/core');
    await CapacitorCookies.clearAllCookies();
  }
}

/** A tab may not touch the cookies of other sites: the school's end their session themselves. */
class SimulatedCookies implements PageCookies {
  async clear(): Promise<void> {
    const address = `${environment.cmsBase}/user/delete_session`;
    await fetch(address, { mode: 'no-cors', credentials: 'include' });
  }
}

/** A browser's pages stand beside the application: the school's site signs out there. */
const NO_COOKIES: PageCookies = { clear: () => Promise.resolve() };

export const PAGE_COOKIES = part<PageCookies>('cookies of web pages', ({ kind, simulated }) => {
  if (kind === 'web') return NO_COOKIES;
  return simulated ? new SimulatedCookies() : new PhoneCookies();
});
