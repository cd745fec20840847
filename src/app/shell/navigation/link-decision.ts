import type { NavigationOptions } from '../../core/ports/links';
import type { DeviceKind } from '../../platform/where';
import { linkAddress, namedLink, opensInBrowser, signsOut } from './link-address';
import { frozenWhitelistRoutes, neededWhenFrozen } from './named-links';

/** What decides how a link opens. */
export interface Asked {
  link: string;
  options: NavigationOptions;
  device: DeviceKind;
  offline: boolean;
  /** The present page. */
  route: string;
  /** The account is frozen and an instalment failed. */
  owes: boolean;
}

export type Decision =
  /** Fetch a token for the help centre, then open its contact page. */
  | { do: 'contact' }
  /** One of our pages. */
  | { do: 'show'; link: string }
  /** Try again once there is a connection. */
  | { do: 'keep'; link: string; options: NavigationOptions }
  /** A web page over ours. */
  | { do: 'embed'; link: string; options: NavigationOptions }
  /** A web page in place of ours, in the browser inside the application, or in the device's own. */
  | { do: 'leave'; link: string; options: NavigationOptions };

export function decide({ link, options, device, offline, route, owes }: Asked): Decision {
  if (options['isDirectUrl']) {
    return { do: 'leave', link, options: { ...options, forceOutLink: true } };
  }
  if (link === 'zendesk') return { do: 'contact' };
  // A link from outside doesn't say which instalment: the page about it knows, and looks first.
  if (link === 'regulariserPayment' && !options['ppu']) return { do: 'show', link: 'impayes' };
  const isAllowed = frozenWhitelistRoutes.includes(link) || neededWhenFrozen.includes(link);
  if (owes && route !== 'gmap' && !isAllowed && !options.forceOutLink) {
    return { do: 'show', link: 'impayes' };
  }
  const named = options.forceOutLink ? null : namedLink(link);
  if (!named && !options.forceOutLink) return { do: 'show', link };

  const address = named ? linkAddress(named) : link;
  const target = named && opensInBrowser(address) ? '_system' : options.target;
  const outside = { link, options: { ...options, ...(target ? { target } : {}) } };
  if (offline) return { do: 'keep', ...outside };
  const embedded = device === 'android' && target !== '_system' && !signsOut(address);
  return { do: embedded ? 'embed' : 'leave', ...outside };
}
