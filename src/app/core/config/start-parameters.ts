import type { Settings } from '../../../environments/settings';

/** Outside production, a browser's address may name other servers. */
export function applyStartParameters(settings: Settings, search: string, inPhone: boolean): void {
  if (settings.env === 'production' || inPhone) return;
  const given = new URLSearchParams(search);
  const api = given.get('apiEndpoint');
  const site = given.get('baseEndpoint');
  if (api) {
    settings.zazBase = api;
    settings.token_auth_config = { apiBase: api, secondaryApiBase: api, oAuthBase: api };
  }
  if (site) settings.legacyBase = site;
}
