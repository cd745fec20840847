/*
 * Settles the pre-production values. The three bases in `token_auth_config` come from the one
 * `api` constant, as `zazBase` does, so a change there moves them together.
 */
import { buildValues } from './build-values';
import { shared, type Settings } from './settings';

const api = 'https://api.preprod.quorna.example/api';

export const environment: Settings = {
  ...shared,
  ...buildValues,
  name: 'Preproduction',
  env: 'preproduction',
  cmsBase: 'https://www.preprod.quorna.example',
  zazBase: api,
  legacyBase: 'https://ancien.preprod.quorna.example',
  webApp: 'https://app.preprod.quorna.example',
  token_auth_config: { apiBase: api, secondaryApiBase: api, oAuthBase: api },
};
