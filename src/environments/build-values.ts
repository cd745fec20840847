/**
 * Values that a deployment gives when it builds, each as `--define NAME='"value"'`; none is kept
 * in the repository. A value that is not given is empty, and what needs it stays silent.
 */
declare const QRN_SECRET_API: string | undefined;
declare const QRN_SECRET_WORD: string | undefined;
declare const QRN_SENTRY_ADDR: string | undefined;
declare const QRN_GTM_ID: string | undefined;
declare const QRN_ZENDESK_KEY: string | undefined;
declare const QRN_IOS_APP_ID: string | undefined;

export const buildValues = {
  qrnSecretApi: typeof QRN_SECRET_API === 'string' ? QRN_SECRET_API : '',
  qrnSecretWord: typeof QRN_SECRET_WORD === 'string' ? QRN_SECRET_WORD : '',
  sentryAddr: typeof QRN_SENTRY_ADDR === 'string' ? QRN_SENTRY_ADDR : '',
  gtmId: typeof QRN_GTM_ID === 'string' ? QRN_GTM_ID : '',
  zendesk: {
    zendeskMessagingWidgetKey: typeof QRN_ZENDESK_KEY === 'string' ? QRN_ZENDESK_KEY : '',
  },
  iosAppId: typeof QRN_IOS_APP_ID === 'string' ? QRN_IOS_APP_ID : '',
  packageName: 'fr.quorna.eleve',
  callCenterPhone: '01 00 00 00 00',
};
