import { environment } from '../../../environments/environment';
import { outsideSites } from '../../../environments/outside-sites';
import { absolute, inSchoolDomain, liesIn, urlOf } from '../../core/http/own-servers';
import type { CommandToken } from '../../core/http/token-service';
import { plainPath } from '../../core/util/plain-path';
import { linksToUrl, placeholders, type NamedLink } from './named-links';

export type LinkValues = Record<string, unknown>;

const PLACEHOLDER = new RegExp(`\\b(${placeholders.join('|')})\\b`, 'g');
/** They always open in the device's own browser. */
const browserSites = [
  outsideSites.help,
  outsideSites.forms,
  outsideSites.documents,
  outsideSites.teachers,
  outsideSites.drive,
  outsideSites.maps,
  outsideSites.notes,
  outsideSites.officialJournal,
  outsideSites.publisher,
  outsideSites.videos,
  outsideSites.shortVideos,
];
const FUNDING_PAGE = '/demarches-et-informations/cpf-permis';

export function namedLink(name: string): NamedLink | null {
  return Object.hasOwn(linksToUrl, name) ? (linksToUrl[name] ?? null) : null;
}

/** The page or link that an address names, also as the phone writes it: "/ul/code". */
export const routeOf = (address: string): string =>
  plainPath(urlOf(address, document.baseURI)?.pathname ?? '').slice(1);

/** It leads to a web page, not to one of ours. */
export const leadsOut = (link: string): boolean => link === 'zendesk' || namedLink(link) !== null;

/** The address as the table has it, with the values that the caller gives for its placeholders. */
export function linkAddress({ base, path }: NamedLink, values: LinkValues = {}): string {
  const filled = path.replace(PLACEHOLDER, (word) =>
    values[word] === undefined ? word : String(values[word]),
  );
  return baseAddress(base) + filled;
}

export function baseAddress(base: NamedLink['base']): string {
  if (!base) return '';
  return base === 'cms' ? environment.cmsBase : environment.legacyBase;
}

/** Tells one opening from another. */
export const linkName = (link: string, values: LinkValues): string =>
  JSON.stringify([link, values]);

/** What may be opened outside the application: the web, the stores, telephone and mail. */
const OUTSIDE = ['https:', 'http:', 'market:', 'itms-apps:', 'tel:', 'mailto:'];

/** An address that a server or another site gave, complete; null when it isn't one to open. */
export function outsideAddress(given: string): string | null {
  const url = given ? urlOf(given, document.baseURI) : null;
  if (!url || !OUTSIDE.includes(url.protocol)) return null;
  return urlOf(given) ? given : url.href;
}

/** Adds to the query, which ends where the fragment begins. */
export function withQuery(address: string, pair: string): string {
  const [, page = '', fragment = ''] = /^([^#]*)(.*)$/s.exec(address) ?? [];
  return page + (page.includes('?') ? '&' : '?') + pair + fragment;
}

/** The page about funding is told whose account it is for. */
export function withAccount(address: string, remoteId: string | null | undefined): string {
  if (!remoteId || !address.includes(FUNDING_PAGE) || address.includes('user_id=')) return address;
  return withQuery(address, `user_id=${encodeURIComponent(remoteId)}`);
}

/** Signs the student in on the legacy site, once, and leads to the page. */
export function sessionLink(
  address: string,
  remoteId: string,
  { token, created_at }: Partial<CommandToken>,
): string | null {
  if (!address || !remoteId || !token || !created_at) return null;
  const { legacyBase } = environment;
  const folder = legacyBase.includes('api/v1') ? '' : '/api/v1';
  const path = encodeURIComponent(address);
  return `${legacyBase}${folder}/session/new?token=${token}&uid=${remoteId}&client_id=${remoteId}&path=${path}&created_at=${created_at}`;
}

/** It opens in the device's own browser and never knows who the student is. */
export function opensInBrowser(address: string): boolean {
  const url = urlOf(address);
  return !!url && browserSites.some((site) => liesIn(url, site));
}

/** A page of the school's own sites, or a secure one of its domain; not what only looks like them. */
export function isSchoolSite(address: string): boolean {
  const url = urlOf(address);
  if (!url) return false;
  const { cmsBase, legacyBase, schoolSites } = environment;
  const sites = [cmsBase, legacyBase, ...schoolSites];
  return inSchoolDomain(url) || sites.some((base) => absolute(base).origin === url.origin);
}

/** The link with which a student leaves the school's sites. */
export const signsOut = (address: string): boolean => address.includes('delete_session');
