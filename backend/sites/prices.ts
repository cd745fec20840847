/*
 * Lists links from a site's price page into the application's payment funnels, with the
 * application's origin worked out anew for each request.
 */
import type { FastifyInstance } from 'fastify';
import { html, Markup } from './markup.ts';
import { siteOrigin } from './origin.ts';
import { page } from './site.ts';

/**
 * The label is what visitors read, the value a path in the application without its leading slash.
 */
const WAYS = {
  'Trouver mon offre': 'tunnelpaiementv2',
  'Le Vadi Zidera en boîte automatique': 'tunnelpaiementv2/BVA/big_pack',
  'Un pack de 20 heures': 'tunnelpaiementv2/BVM/hour_pack/20',
  'Des heures à l’unité': 'tunnelpaiementv2/hour',
  'Le Vadi Zidera, pas à pas': 'tunnel-paiement/BVM/big_pack',
  'Des heures, pas à pas': 'tunnel-paiement/BVM/hour',
};

/** The page from which visitors come into the funnels. */
export function addPrices(pages: FastifyInstance): void {
  pages.get('/lecons-de-conduite', async ({ protocol, host }) => {
    const application = siteOrigin(`${protocol}://${host}`, 'application');
    const links = Object.entries(WAYS).map(
      ([name, path]) => html`<p><a href="${application}/${path}">${name}</a></p>`.source,
    );
    // Each link was escaped by html already, so the joined text may become Markup as it is.
    return page('Nos leçons de conduite', new Markup(links.join('')));
  });
}
