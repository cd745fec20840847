/*
 * Moves a funding request through two forms: the questionnaire turns 'typeform to complete' into
 * 'contract to sign' or 'not eligible', and the signature turns 'contract to sign' into
 * 'validated'. Both POST handlers look the request up by its subscription id and the status they
 * expect, change its step and save it in the school's list. That status keeps the order: a
 * signature finds nothing while the questionnaire is still open.
 */
import type { FastifyInstance } from 'fastify';
import { eligibilities, SIGNATURE_PAGE } from '../resources/training-account.ts';
import type { School } from '../school/school.ts';
import { hiddenField, tellSubmit } from './forms.ts';
import { html } from './markup.ts';
import { page } from './site.ts';
import { application } from './visitor.ts';

const FORM = '/ailleurs/formulaires/to/eligibilite-cpf';

/** Plays the questionnaire and the signature of a request for funding; each moves the request on. */
export function addFunding(pages: FastifyInstance, school: School): void {
  // Id and status must both match, so a request that has moved on is no longer found by the form
  // it came from.
  const requestAt = (status: string, id: string | null) =>
    school
      .list(eligibilities)
      .all()
      .find(({ step }) => step?.cpf_sub_id === id && step.status === status);

  pages.get(FORM, async () =>
    page(
      'Ton projet de formation',
      html`<form method="post">
        ${hiddenField('cpf_sub_id')}
        <label
          >Le permis sert-il ton projet professionnel&nbsp;?
          <select name="for_work" required>
            <option></option>
            <option>Oui</option>
            <option>Non</option>
          </select>
        </label>
        <button>Envoyer</button>
      </form>`,
    ),
  );
  pages.post<{ Body: URLSearchParams }>(FORM, async ({ body }) => {
    const found = requestAt('typeform to complete', body.get('cpf_sub_id'));
    // An unknown id or an answer sent twice changes nothing, yet the visitor gets the same thanks.
    if (found?.step) {
      // Whatever is not exactly Oui, a missing answer included, ends as not eligible.
      found.step.status = body.get('for_work') === 'Oui' ? 'contract to sign' : 'not eligible';
      school.list(eligibilities).save(found);
    }
    return page(
      'Merci !',
      html`<p>Tes réponses sont enregistrées.</p>
        ${tellSubmit}`,
    );
  });

  pages.get(`${SIGNATURE_PAGE}/:id`, async () =>
    page(
      'Ton contrat et ton attestation',
      html`<form method="post"><button>Signer les documents</button></form>`,
    ),
  );
  pages.post<{ Params: { id: string } }>(`${SIGNATURE_PAGE}/:id`, async (request, reply) => {
    const found = requestAt('contract to sign', request.params.id);
    if (!found?.step) return reply.code(404).send(page('Il n’y a rien à signer', html``));
    found.step.status = 'validated';
    school.list(eligibilities).save(found);
    // The way back names the eligibility by its own id, not by the subscription id of this
    // address.
    const back = application(request, `eligibilite-cpf/${found.id}`);
    return page('Tes documents sont signés', html`<a class="next" href="${back}">Continuer</a>`);
  });
}
