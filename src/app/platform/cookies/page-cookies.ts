import { environment } from '../../../environments/environment';
import { part } from '../part';

/** By what the school's web pages know their visitor: the next one must not buy as the last. */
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
class SchoolsCookies implements PageCookies {
  async clear(): Promise<void> {
    const address = `${environment.cmsBase}/user/delete_session`;
    const options = { mode: 'no-cors', credentials: 'include', keepalive: true } as const;
    await fetch(address, options).catch(() => undefined);
  }
}

export const PAGE_COOKIES = part<PageCookies>('cookies of web pages', ({ kind, simulated }) =>
  kind === 'web' || simulated ? new SchoolsCookies() : new PhoneCookies(),
);
