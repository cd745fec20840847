/*
 * Answers the small requests around an account: the dashboard, the feature switches, deletion, the
 * answers after registration, a town search and debug reports. Student routes act on the signed-in
 * account; the open ones also serve guests, so they take a missing student into account or do
 * without one. Accounts and reports both sit in lists of the school.
 */
import { randomUUID } from 'node:crypto';
import { revokeAllTokens } from '../school/tokens.ts';
import { accounts } from '../school/accounts.ts';
import { Refusal, type Resource } from '../server/api.ts';
import { findTowns } from '../school/places.ts';
import { type Stored, table } from '../server/store.ts';
import { text } from '../server/values.ts';
import { documentsForIndex } from './papers/records.ts';

interface Report extends Stored {
  report: string;
}

/**
 * Listed for the whole school and not under a student, since a guest can send a report too.
 */
const reports = table<Report>('reports');

/** The small questions around an account. */
export const accountResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/account_dashboard', ({ school, student }) => ({
    data: {
      general_info: {
        step: student.eligible_for_rdvp ? 'Licence' : 'Inscription',
        list_documents_for_index: documentsForIndex(school, student),
      },
    },
  }));

  routes.student('GET /v1/account/:account/features', () => ({ wootric: false }));

  routes.student(
    'POST /v1/account/delete',
    { body: { reason: ['string', 'absent'] } },
    ({ school, student }) => {
      // A pending payment blocks the deletion before anything is removed; an account without a
      // `sub_status` passes.
      if (student.info.sub_status?.includes('payment_failed')) {
        throw new Refusal(406, {
          msg: 'Tu as un paiement en attente : régularise-le avant de supprimer ton compte.',
        });
      }
      // Tokens go first, then the account's entry, then whatever the store holds under the
      // student's id; the last two steps need only that id.
      revokeAllTokens(school, student);
      school.list(accounts).remove(student.id);
      school.store.forget(student.id);
      return { success: true };
    },
  );

  /** The answers of the questions after the registration; other words come back than were sent. */
  routes.anyone(
    'POST /v1/tunnel_answers',
    { body: { registred_with_driving_school: 'string', code_motivation: 'string' } },
    ({ school, student, body, forms }) => {
      // The answer arrives as a word, not a boolean: `true` counts as yes and any other string as
      // no.
      const isRegistered = text(body['registred_with_driving_school']) === 'true';
      const motivation = text(body['code_motivation']);
      // A guest's answers are only sent back; nothing is stored without an account to hold them.
      if (student) {
        student.declared_registered_in_driving_school = isRegistered;
        student.code_motivation = motivation;
        school.list(accounts).save(student);
      }
      return {
        registred_with_driving_school: forms.either(isRegistered ? 'oui' : 'non', isRegistered),
        code_motivation: motivation,
      };
    },
  );

  routes.student('POST /v1/wonderpush/update_user', () => ({ success: true }));

  routes.anyone('GET /v1/cities', ({ query }) => findTowns(query['q'] ?? ''));

  routes.anyone(
    'POST /v1/debug_report',
    { body: { debug_report: 'object' } },
    ({ school, body }) => {
      // The contract vouches for an object but not for what is in it, so `report` is read as
      // unknown and an empty one refused.
      const report = text((body['debug_report'] as { report?: unknown } | undefined)?.report);
      if (!report) throw new Refusal(422, { errors: ['Rapport vide'] });
      const { id } = school.list(reports).save({ id: randomUUID(), report });
      return { data: { id } };
    },
  );

  /** Support has the id of a report from its author, nobody can guess it. */
  routes.anyone('GET /v1/debug_report/:id', ({ school, params }) => {
    const found = school.list(reports).get(params['id'] ?? '');
    // A wrong id ends here with a 404, before any field of the report is read.
    if (!found) throw new Refusal(404, { errors: ['Rapport inconnu'] });
    return { data: { id: found.id, type: 'debug_report', attributes: { report: found.report } } };
  });
};
