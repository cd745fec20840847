/*
 * Tells the newest version of the application and orders phones below the oldest supported one to
 * update. Other callers get an empty list.
 */
import type { Resource } from '../server/api.ts';

/** The application in the stores; phones below `OLDEST` must update. */
const NEWEST = '6.1.0';
const OLDEST = '6.0.0';

/**
 * Compares the numbers by value: 6.9.0 is older than 6.10.0, which plain text order would reverse.
 */
function isOlder(version: string, than: string): boolean {
  return version.localeCompare(than, 'en', { numeric: true }) < 0;
}

export const versionsResource: Resource = (routes) => {
  routes.anyone('GET /v1/versions/last_version', () => ({
    data: { id: '1', type: 'version', attributes: { number: NEWEST } },
  }));

  routes.anyone('GET /v1/versions/info', ({ query: { version = '', platform }, forms }) => {
    const onPhone = platform === 'ios' || platform === 'android';
    // A missing version has become an empty text and fails the pattern, so it forces no update.
    // 6.0.0 itself still passes; 5.9.3 gets the message.
    if (!onPhone || !/^\d+(\.\d+)*$/.test(version) || !isOlder(version, OLDEST))
      return forms.list([]);
    const message =
      '<p>Ta version de l’application n’est plus prise en charge. Mets-la à jour pour continuer à réviser.</p>';
    return {
      data: [
        {
          id: '1',
          type: 'version_info',
          attributes: {
            action: 'SplashMessageRedirectingToStore',
            message,
            force_update: true,
            cta_name: 'Mettre à jour',
          },
        },
      ],
    };
  });
};
