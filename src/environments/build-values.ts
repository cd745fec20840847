/**
 * Values that a deployment gives when it builds, each in a variable of this name; none is kept in the
 * repository. Without the first two nothing is built; what needs another one stays silent without it.
 */
declare const QRN_SECRET_API: string | undefined;
declare const QRN_SECRET_WORD: string | undefined;
declare const QRN_SENTRY_ADDR: string | undefined;
declare const QRN_GTM_ID: string | undefined;
declare const QRN_WEB_ANALYTICS_ID: string | undefined;
declare const QRN_ZENDESK_KEY: string | undefined;
declare const QRN_IOS_APP_ID: string | undefined;
declare const QRN_SPEED_IMAGE: string | undefined;
/** Origins: `["https://…"]`. */
declare const QRN_SCHOOL_SITES: string[] | undefined;
/** `{"app":"…","login":"…"}`. */
declare const QRN_ADJUST: AttributionTokens | undefined;
/** `{"experiment":1,"variation":2}`. */
declare const QRN_NEW_TUNNEL_TEST: { experiment: number; variation: number } | undefined;

/** Of the application, and of each event that is told. */
export type AttributionTokens = Partial<
  Record<
    | 'app'
    | 'login'
    | 'cpfDisplay'
    | 'cpfStart'
    | 'codeExamBooked'
    | 'bigPackCart'
    | 'bigPackCheckout'
    | 'hoursCheckout',
    string
  >
>;

export const buildValues = {
  qrnSecretApi: typeof QRN_SECRET_API === 'string' ? QRN_SECRET_API : '',
  qrnSecretWord: typeof QRN_SECRET_WORD === 'string' ? QRN_SECRET_WORD : '',
  sentryAddr: typeof QRN_SENTRY_ADDR === 'string' ? QRN_SENTRY_ADDR : '',
  gtmId: typeof QRN_GTM_ID === 'string' ? QRN_GTM_ID : '',
  webAnalyticsId: typeof QRN_WEB_ANALYTICS_ID === 'string' ? QRN_WEB_ANALYTICS_ID : '',
  zendesk: {
    zendeskMessagingWidgetKey: typeof QRN_ZENDESK_KEY === 'string' ? QRN_ZENDESK_KEY : '',
  },
  iosAppId: typeof QRN_IOS_APP_ID === 'string' ? QRN_IOS_APP_ID : '',
  schoolSites: typeof QRN_SCHOOL_SITES === 'object' ? QRN_SCHOOL_SITES : [],
  speedImage: typeof QRN_SPEED_IMAGE === 'string' ? QRN_SPEED_IMAGE : '',
  adjustTokens: typeof QRN_ADJUST === 'object' ? QRN_ADJUST : {},
  newTunnelTest: typeof QRN_NEW_TUNNEL_TEST === 'object' ? QRN_NEW_TUNNEL_TEST : null,
};
