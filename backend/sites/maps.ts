/*
 * Serves pages that each frame one map of the application and link to examples of the others. The
 * handler rebuilds the query, marks it with an origin and puts it on the map's address, which is
 * derived from the request's own protocol and host.
 */
import type { FastifyInstance } from 'fastify';
import { html } from './markup.ts';
import { siteOrigin } from './origin.ts';
import { page } from './site.ts';

/** The site's page, and the map of the application that it frames. */
const MAPS = {
  '/points-de-rendez-vous': 'points-de-rendez-vous',
  '/auto-ecole': 'gmap-new',
  '/carte': 'gmap',
  '/zone-non-desservie': 'gmap-non-desservies',
};

/** Each page passes its own query on: `/auto-ecole?lat=45.76&lng=4.85`. */
export function addMaps(pages: FastifyInstance): void {
  for (const [path, route] of Object.entries(MAPS)) {
    pages.get(path, async ({ protocol, host, originalUrl }) => {
      // Without a query the split gives undefined, which makes an empty parameter list.
      const query = new URLSearchParams(originalUrl.split('?')[1]);
      query.set('origin', 'cms');
      const map = `${siteOrigin(`${protocol}://${host}`, 'application')}/${route}?${query}`;
      return page(
        'Nos points de rendez-vous',
        html`<iframe
            title="Carte"
            src="${map}"
            allow="geolocation"
            style="width: 100vw; height: 80vh; margin-left: calc(50% - 50vw); border: 0"
          ></iframe>
          <p>
            <a href="/points-de-rendez-vous">Tous les points</a> ·
            <a href="/auto-ecole?lat=45.7679&lng=4.8478">Près de Lyon</a> ·
            <a href="/carte?lat=48.853&lng=2.349">Paris</a> ·
            <a href="/zone-non-desservie?lat=44.518&lng=3.504">Mende</a>
          </p>`,
      );
    });
  }
}
