/*
 * Builds the settings of a developer's machine from the address of the page itself. It reads
 * `location` as soon as it is imported, so it needs a browser page.
 */
import { buildValues } from './build-values';
import { shared, type Settings } from './settings';

const { protocol, port, origin } = location;
/**
 * With port 4200, `site('ecole')` ends in `ecole.localhost:4200`; an empty `port` adds no colon.
 */
const site = (name: string) => `${protocol}//${name}.localhost${port && `:${port}`}`;
const api = `${origin}/api`;

/** The build for a developer's machine: everything comes from the stand-in that serves the page. */
export const environment: Settings = {
  ...shared,
  ...buildValues,
  name: 'Local',
  env: 'local',
  cmsBase: site('ecole'),
  zazBase: api,
  legacyBase: site('ancien'),
  webApp: origin,
  token_auth_config: { apiBase: api, secondaryApiBase: api, oAuthBase: api },
  qrnSecretApi: '00112233445566778899aabbccddeeff00112233445566778899aabbccddeeff',
  qrnSecretWord: 'ecole-de-dev',
  maps: {
    tiles: `${origin}/geo/tiles/{z}/{x}/{y}.svg`,
    credit: 'Rues fictives · GeoNames, Natural Earth',
    geocoder: `${origin}/geo/geocodage`,
    streetPictures: `${origin}/geo/pictures`,
  },
};
