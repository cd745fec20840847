import { absolute } from '../../../core/http/own-servers';
import { isSchoolSite, linkAddress, namedLink } from '../../../shell/navigation/link-address';

export const isFramed = (): boolean => window.self !== window.top;

/** A route of this application, as an address for the whole window. */
export const applicationAddress = (route: string): string => absolute(route).href;

/** The public site's page about the licence. */
export const licencePage = (): string => linkAddress(namedLink('permis')!);

/**
 * Sends the whole window there. A page that frames us is replaced only when it is the school's own:
 * any other stays, and the address opens beside it.
 */
export function sendTopWindow(address: string): void {
  if (!isFramed()) return location.assign(address);
  const top = [...(location.ancestorOrigins ?? [])].at(-1) ?? document.referrer;
  window.open(address, isSchoolSite(top) ? '_top' : '_blank', 'noopener');
}
