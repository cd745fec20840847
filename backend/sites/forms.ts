/*
 * Shows a registration form and writes its answers into the account. The GET builds the fields
 * from `questions`; in the browser a script fills the hidden `uid` from the address's hash; the
 * POST looks the account up by it, saves both answers and returns a page whose script tells the
 * surrounding window.
 */
import type { FastifyInstance } from 'fastify';
import { accounts } from '../school/accounts.ts';
import type { School } from '../school/school.ts';
import { html, Markup } from './markup.ts';
import { page } from './site.ts';

const PATH = '/ailleurs/formulaires/inscription';
/**
 * Each `name` becomes a form field, but the POST names the two fields itself: a further question
 * needs a line there too.
 */
const questions = [
  { name: 'initial_status', text: 'Tu es…', answers: ['Lycéen', 'Étudiant', 'Salarié', 'Autre'] },
  {
    name: 'initial_wish',
    text: 'Tu veux passer…',
    answers: ['Le code', 'Le permis', 'Code et conduite'],
  },
];

/** Who fills it in stands behind the "#", as the application's page has written it. */
export const hiddenField = (name: 'uid' | 'cpf_sub_id'): Markup =>
  new Markup(`<input name="${name}" type="hidden"><script>
  document.querySelector('[name=${name}]').value = new URLSearchParams(location.hash.slice(1)).get('${name}');
</script>`);
export const tellSubmit = new Markup(
  `<script>parent.postMessage({ type: 'form-submit' }, '*')</script>`,
);

/** Plays the service that keeps the school's forms, and tells the school of the answers. */
export function addForms(pages: FastifyInstance, school: School): void {
  // Inner templates are reduced to their `source` so that they can be joined, then wrapped in
  // `Markup` again.
  pages.get(PATH, async () =>
    page(
      'Ton inscription',
      html`<form method="post">
        ${hiddenField('uid')}
        ${new Markup(
          questions
            .map(
              ({ name, text, answers }) =>
                html`<label
                  >${text}
                  <select name="${name}" required>
                    <option></option>
                    ${new Markup(
                      answers.map((answer) => html`<option>${answer}</option>`.source).join(''),
                    )}
                  </select>
                </label>`.source,
            )
            .join(''),
        )}
        <button>Envoyer</button>
      </form>`,
    ),
  );

  pages.post<{ Body: URLSearchParams }>(PATH, async ({ body }) => {
    // Without a known `uid` nothing is saved, and the same page of thanks is returned.
    const account = school.list(accounts).get(body.get('uid') ?? '');
    if (account) {
      // A missing and an empty answer both become null.
      account.info.initial_status = body.get('initial_status') || null;
      account.info.initial_wish = body.get('initial_wish') || null;
      school.list(accounts).save(account);
    }
    return page(
      'Merci !',
      html`<p>Tes réponses sont enregistrées.</p>
        ${tellSubmit}`,
    );
  });
}
