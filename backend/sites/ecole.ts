/*
 * Describes the public site: pages added by other modules, and two that an e-mailed link opens,
 * for confirming an address and for choosing a password. Both hand the link's `token` and
 * `created_at` to `useLinkToken`, change the account it returns, save it and point back to the
 * application. Signing out is passed on to the site `ancien`.
 */
import { accounts, hashPassword } from '../school/accounts.ts';
import { useLinkToken } from '../school/tokens.ts';
import { text } from '../server/values.ts';
import { addForms } from './forms.ts';
import { addFunding } from './funding.ts';
import { addMaps } from './maps.ts';
import { addPrices } from './prices.ts';
import { html } from './markup.ts';
import { siteOrigin } from './origin.ts';
import { page, type Site } from './site.ts';

interface LetterLink {
  Querystring: { token?: string; created_at?: string };
}

/** The public site, with the pages to which the school's e-mails lead. */
export const ecole: Site = {
  name: 'ecole',
  title: 'Site de l’école de conduite',
  about: 'Bienvenue sur le site public de l’école de conduite en ligne.',
  addPages(pages, school) {
    addForms(pages, school);
    addFunding(pages, school);
    addMaps(pages);
    addPrices(pages);
    // Built once and sent with status 410 by both link handlers.
    const expired = page(
      'Ce lien n’est plus valable',
      html`<p>Demande un nouvel e-mail depuis l’application.</p>`,
    );

    /** The sites have one session, which the legacy one keeps. */
    pages.get('/user/delete_session', async (request, reply) => {
      const legacy = siteOrigin(`${request.protocol}://${request.host}`, 'ancien');
      return reply.redirect(`${legacy}/user/delete_session`);
    });

    pages.get<LetterLink>('/confirmation', async (request, reply) => {
      const { token, created_at } = request.query;
      // A missing or repeated parameter counts as an empty text, since `text` lets only strings
      // and numbers through.
      const account = useLinkToken(school, text(token), text(created_at));
      if (!account) return reply.code(410).send(expired);
      account.email_confirmed_at = school.now().toISOString();
      school.list(accounts).save(account);
      const application = siteOrigin(`${request.protocol}://${request.host}`, 'application');
      return page(
        'Ton adresse est confirmée',
        html`<p><a href="${application}">Retourner dans l’application</a></p>`,
      );
    });

    // The form has no `action`, so it posts to its own address and the query with `token` and
    // `created_at` comes along. Showing it does not touch the link.
    pages.get('/mot-de-passe', async () =>
      page(
        'Choisis un nouveau mot de passe',
        html`<form method="post">
          <label
            >Nouveau mot de passe (au moins 6 caractères)
            <input
              name="password"
              type="password"
              minlength="6"
              autocomplete="new-password"
              required
            />
          </label>
          <button>Enregistrer</button>
        </form>`,
      ),
    );

    pages.post<LetterLink & { Body: URLSearchParams }>('/mot-de-passe', async (request, reply) => {
      const password = request.body.get('password') ?? '';
      // Checked before `useLinkToken`, so a password that is too short never gets as far as the
      // link. Status 303 makes the browser load the form again by GET, and `originalUrl` keeps the
      // query that the next try needs.
      if (password.length < 6) return reply.redirect(request.originalUrl, 303);
      const { token, created_at } = request.query;
      const account = useLinkToken(school, text(token), text(created_at));
      if (!account) return reply.code(410).send(expired);
      account.password = hashPassword(password);
      school.list(accounts).save(account);
      const application = siteOrigin(`${request.protocol}://${request.host}`, 'application');
      return page(
        'Ton mot de passe est changé',
        html`<p><a href="${application}/login">Te connecter</a></p>`,
      );
    });
  },
};
