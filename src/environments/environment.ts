/*
 * Settles the production values. `films-and-forms.ts` and `outside-sites.ts` read `env` from here:
 * with a value other than 'local' they give the real outside addresses.
 */
import { buildValues } from './build-values';
import { shared, type Settings } from './settings';

const api = 'https://api.quorna.example/api';

export const environment: Settings = {
  ...shared,
  ...buildValues,
  name: 'Production',
  env: 'production',
  cmsBase: 'https://www.quorna.example',
  zazBase: api,
  legacyBase: 'https://ancien.quorna.example',
  webApp: 'https://app.quorna.example',
  token_auth_config: { apiBase: api, secondaryApiBase: api, oAuthBase: api },
};
