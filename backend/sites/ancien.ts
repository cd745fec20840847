/*
 * Describes the legacy site: the shop, a file page and the two ends of a session. A link with a
 * token opens the session through `welcome`, and `/user/delete_session` ends it through `forget`,
 * after which the browser is sent to the site `ecole`.
 */
import { useLinkToken } from '../school/tokens.ts';
import { text } from '../server/values.ts';
import { addShop } from './shop.ts';
import { html } from './markup.ts';
import { siteOrigin } from './origin.ts';
import { page, type Site } from './site.ts';
import { forget, welcome } from './visitor.ts';

interface SessionLink {
  Querystring: Partial<
    Record<'token' | 'created_at' | 'uid' | 'client_id' | 'path', string> & Record<string, string>
  >;
}

/** The legacy site. */
export const ancien: Site = {
  name: 'ancien',
  title: 'Ancien site de l’école de conduite',
  about: 'Ici se trouvent ton dossier, ton livret et la boutique.',
  addPages(pages, school) {
    addShop(pages, school);
    pages.get('/dossier', async () =>
      page('Ton dossier', html`<p><a href="/boutique">Acheter des crédits</a></p>`),
    );

    pages.get('/user/delete_session', async (request, reply) => {
      forget(reply);
      return reply.redirect(`${siteOrigin(`${request.protocol}://${request.host}`, 'ecole')}/`);
    });

    /** Signs the student in, once, and leads to the page; what else is asked goes along. */
    pages.get<SessionLink>('/api/v1/session/new', async (request, reply) => {
      // What stays in `more` ends up in the target's query, so `client_id` is taken out as well.
      const { token, created_at, uid, path, ...more } = request.query;
      delete more['client_id'];
      const account = useLinkToken(school, text(token), text(created_at));
      // The token's account must also be the one that `uid` names; otherwise the answer is 410 and
      // no session starts.
      if (!account || account.id !== uid) {
        const again = html`<p>Ouvre de nouveau la page depuis l’application.</p>`;
        return reply.code(410).send(page('Ce lien n’est plus valable', again));
      }
      welcome(school, reply, account);
      const here = `${request.protocol}://${request.host}`;
      const target = new URL(text(path) || '/', here);
      // `set` replaces a parameter of the same name: `path=/boutique?a=1` with `a=2` leads to
      // `/boutique?a=2`.
      for (const [name, value] of Object.entries(more)) target.searchParams.set(name, value ?? '');
      // Never to somebody else's site.
      return reply.redirect(target.pathname + target.search + target.hash);
    });
  },
};
