import { isRecord } from '../util/json';
import { BaseModel } from './base-model';
import { documents, withNumbers } from './documents';

export enum CPFOfferType {
  PackHours = 'pack_hours',
  /** Hours with the theory. */
  ETGPackHours = 'etg_pack_hours',
}

/** Training that the student's training account (CPF) pays. */
export class CPFSubscription extends BaseModel {
  declare readonly id: string;
  declare readonly type: string;
  declare readonly created_at: string;
  declare readonly updated_at: string;
  declare readonly offer_id: string;
  declare readonly name: string;
  declare readonly offer_type: CPFOfferType;
  /** In cents. */
  declare readonly ttc_price: number;
  /** The training account's numbers for the subscription and its offer. */
  declare readonly external_id: string;
  declare readonly offer_external_id: string;
  declare readonly active: boolean;
  /** Driving hours. */
  declare readonly credits: number;
  declare readonly code_exam_credits: number;
  declare readonly driving_exam_credits: number;
  /** When the student saw the welcome. */
  declare readonly cpf_subscription_displayed_at: string | null;
  /** The welcome is still due. */
  declare readonly video_displayable: boolean;
  /** DD/MM/YYYY */
  declare readonly session_start_date: string;
  /** Such as "accepted" or "in_training". */
  declare readonly state: string;
}

/** A subscription without its offer can't be read, nor then the answer that holds it. */
export const buildCPFSubscriptionsFromRawData = documents(({ id, type, attributes }) => {
  const offer = isRecord(attributes['cpf_offer']) ? attributes['cpf_offer']['data'] : null;
  if (!isRecord(offer) || !isRecord(offer['attributes'])) {
    throw new Error(`The subscription ${id} has no offer`);
  }
  return new CPFSubscription({
    ...withNumbers(offer['attributes'], ['ttc_price', 'credits']),
    ...attributes,
    id,
    type,
    offer_id: offer['id'],
    external_id: attributes['external_id'],
    offer_external_id: offer['attributes']['external_id'],
  });
});

/** How far the student's request for funding is. */
export interface CPFEligibilityStep {
  status:
    | 'typeform to complete'
    | 'contract to sign'
    | 'not eligible'
    | 'validated'
    | 'accepted'
    | 'canceled';
  cpf_sub_id: string;
  typeform_id: string;
  yousign_signature_link: string | null;
  gearbox_type: string;
}
