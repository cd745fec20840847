/*
 * Settles the values of the development build. Later entries win, so a key written here replaces
 * the same key from `shared` or `buildValues`.
 */
import { buildValues } from './build-values';
import { shared, type Settings } from './settings';

const api = 'https://api.dev.quorna.example/api';

export const environment: Settings = {
  ...shared,
  ...buildValues,
  name: 'Development',
  env: 'development',
  cmsBase: 'https://www.dev.quorna.example',
  zazBase: api,
  legacyBase: 'https://ancien.dev.quorna.example',
  webApp: 'https://app.preprod.quorna.example',
  token_auth_config: { apiBase: api, secondaryApiBase: api, oAuthBase: api },
};
