/*
 * Shows a student's funded subscriptions, records that their welcome was seen, and tells how far a
 * request for funding is. Subscriptions are read and changed through the student's own list. A
 * request is found by the id in its address alone, without a signed-in student. Its link for
 * signing is not stored but put together for the answer when the status calls for it.
 */
import { Refusal, type Resource } from '../server/api.ts';
import { siteOrigin } from '../sites/origin.ts';
import { type Stored, table } from '../server/store.ts';
import { text } from '../server/values.ts';

/** Hours paid by the training account (CPF). */
export interface CpfSubscription extends Stored {
  type: 'cpf_subscription';
  attributes: {
    created_at: string;
    updated_at: string;
    external_id: string;
    /**
     * Null until display_modal sets the time; the same step turns video_displayable off.
     */
    cpf_subscription_displayed_at: string | null;
    /** The welcome with its video is still due. */
    video_displayable: boolean;
    /** DD/MM/YYYY */
    session_start_date: string;
    state: string;
    cpf_offer: {
      data: {
        id: string;
        attributes: {
          name: string;
          offer_type: 'pack_hours' | 'etg_pack_hours';
          /** In cents. */
          ttc_price: number;
          external_id: string;
          active: boolean;
          credits: number;
          code_exam_credits: number;
          driving_exam_credits: number;
        };
      };
    };
  };
}

/** How far a request for funding is; its id is the secret in the link that the student got. */
export interface Eligibility extends Stored {
  /** Null while the school prepares it. */
  step: {
    /**
     * Of these, only "contract to sign" brings a link for signing with the answer.
     */
    status:
      | 'typeform to complete'
      | 'contract to sign'
      | 'not eligible'
      | 'validated'
      | 'accepted'
      | 'canceled';
    /**
     * Becomes the last segment of the address for signing.
     */
    cpf_sub_id: string;
    typeform_id: string;
    gearbox_type: 'bvm' | 'bva';
  } | null;
}

/**
 * A path only; the step route puts the origin of the school's site in front and the cpf_sub_id
 * behind.
 */
export const SIGNATURE_PAGE = '/ailleurs/signature';

export const cpfSubscriptions = table<CpfSubscription>('cpf_subscriptions');
export const eligibilities = table<Eligibility>('eligibilities');

export const trainingAccountResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/cpf_subscriptions', ({ own, forms }) =>
    forms.list(
      own(cpfSubscriptions)
        .all()
        .map((one) => ({ ...one, attributes: forms.sparse(one.attributes) })),
    ),
  );

  /** The student has seen the welcome. */
  routes.student(
    'POST /v1/account/:account/cpf_subscriptions/display_modal',
    { body: { cpf_subscription_ids: 'array' } },
    ({ own, body, now, forms }) => {
      const ids = body['cpf_subscription_ids'] as unknown[];
      const list = own(cpfSubscriptions);
      // Each subscription is saved before the next id is looked up. If the second of three ids is
      // unknown, the first is already marked and the third is not reached.
      for (const id of ids) {
        const subscription = list.get(text(id));
        if (!subscription) throw new Refusal(404, { msg: 'Formation inconnue' });
        subscription.attributes.video_displayable = false;
        subscription.attributes.cpf_subscription_displayed_at = now.toISOString();
        list.save(subscription);
      }
      return forms.unread({ success: true });
    },
  );

  // There are three outcomes: an unknown id is a 404, a request still in preparation gives an
  // empty object, and otherwise the step is sent with its link.
  routes.anyone('GET /v1/cpf_subscription/:secureId/step', ({ school, params, origin, forms }) => {
    const found = school.list(eligibilities).get(params['secureId'] ?? '');
    if (!found) throw new Refusal(404, { msg: 'Demande inconnue' });
    const { step } = found;
    if (!step) return { data: {} };
    const signature = `${siteOrigin(origin, 'ecole')}${SIGNATURE_PAGE}/${step.cpf_sub_id}`;
    // The key is there for every status, with null when there is nothing to sign.
    const yousign_signature_link = step.status === 'contract to sign' ? signature : null;
    return { data: forms.sparse({ ...step, yousign_signature_link }) };
  });
};
