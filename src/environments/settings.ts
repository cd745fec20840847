import type { AttributionTokens } from './build-values';
import { phoneApp } from './phone-app';
import { schoolDomain } from './trusted-sites';

/** What a build knows of its surroundings. */
export interface Settings {
  name: string;
  env: 'production' | 'preproduction' | 'development' | 'local';
  version: string;
  apiVersion: string;
  apiOptiVersion: string;
  /** The public web site. */
  cmsBase: string;
  /** Theory content, versions, flags and support reports. */
  zazBase: string;
  /** The legacy web site. */
  legacyBase: string;
  /** This application, for pages that open beside it. */
  webApp: string;
  /** Its secure pages, and those of its subdomains, may say what the application does. */
  schoolDomain: string;
  /** Other origins from which the school serves pages: they too may say what the application does. */
  schoolSites: string[];
  token_auth_config: { apiBase: string; secondaryApiBase: string; oAuthBase: string };
  /** Version of the store's layout: a device with an older one starts afresh. */
  dbVersion: number;
  zendesk: { zendeskMessagingWidgetKey: string };
  /** Signs every request to our servers, together with the word that they share with us. */
  qrnSecretApi: string;
  qrnSecretWord: string;
  sentryAddr: string;
  iosAppId: string;
  packageName: string;
  gtmId: string;
  /** The property for which a tracker is created where the page has none. */
  webAnalyticsId: string;
  adjustTokens: AttributionTokens;
  newTunnelTest: { experiment: number; variation: number } | null;
  /** A picture of 367,000 bytes: how long it takes to come tells how fast the line is. */
  speedImage: string;
  callCenterPhone: string;
  /** The Christmas promotion's sentence, and the code with which it ends. */
  promoOffer: string;
  promoCoupon: string;
  /** `tiles` holds `{z}`, `{x}` and `{y}`; `credit` names who drew them. */
  maps: { tiles: string; credit: string; geocoder: string; streetPictures: string };
  /** Parts of the addresses of the school's own people, who rate the application in the store. */
  staffEmails: readonly string[];
}

/** What all builds have in common. */
export const shared = {
  schoolDomain,
  version: '6.1.0',
  apiVersion: '1',
  apiOptiVersion: '2',
  dbVersion: 14,
  packageName: phoneApp.id,
  callCenterPhone: '01 00 00 00 00',
  promoOffer: '50\u00a0€ de réduction sur le Vadi Zidera avec le code',
  promoCoupon: 'NOEL50',
  staffEmails: ['@quorna.example', 'essais@ecole.example'],
  maps: {
    tiles:
      'https://data.geopf.fr/wmts?SERVICE=WMTS&REQUEST=GetTile&VERSION=1.0.0&LAYER=GEOGRAPHICALGRIDSYSTEMS.PLANIGNV2&STYLE=normal&TILEMATRIXSET=PM&FORMAT=image/png&TILEMATRIX={z}&TILEROW={y}&TILECOL={x}',
    credit: '© IGN',
    geocoder: 'https://data.geopf.fr/geocodage',
    streetPictures: 'https://api.panoramax.xyz/api',
  },
} as const;
