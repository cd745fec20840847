import type { Settings } from '../../../environments/settings';
import { inSchoolDomain, urlOf } from '../http/own-servers';

const THIS_MACHINE = /^(.+\.)?localhost$|^127\.0\.0\.1$|^\[::1\]$/;

/** Outside production, a browser's address may name other servers. */
export function applyStartParameters(settings: Settings, search: string, inPhone: boolean): void {
  if (settings.env === 'production' || inPhone) return;
  const given = new URLSearchParams(search);
  const api = serverIn(given.get('apiEndpoint'));
  const site = serverIn(given.get('baseEndpoint'));
  if (api) {
    settings.zazBase = api;
    settings.token_auth_config = { apiBase: api, secondaryApiBase: api, oAuthBase: api };
  }
  if (site) settings.legacyBase = site;
}

/** Anybody can write a link, and the student's token goes to these servers. */
function serverIn(address: string | null): string | null {
  const url = urlOf(address ?? '');
  return url && (inSchoolDomain(url) || THIS_MACHINE.test(url.hostname)) ? address : null;
}
