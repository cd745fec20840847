import { BaseModel } from './base-model';
import { documents, picked } from './documents';
import type { Offer, OfferType } from './offer';

/** Purchases that are paid in instalments. */
export interface PaymentPlan {
  data?: {
    attributes?: {
      /** "failed" while an instalment is unpaid. */
      status?: string;
      coupons?: { id: string | number } | null;
    };
  };
}

const FIELDS = [
  'offer_id',
  'order_reference',
  'amount',
  'created_at',
  'updated_at',
  'card_last4',
  'card_exp',
  'quantity',
  'payment_plan_user',
  'payment_plan_user_id',
  'additional_infos',
  'is_offer_trial',
  'is_trial_completed',
  'plan_position',
  'invoice_number',
  'offer_name',
  'offer_type',
  'refunds',
  'coupons',
] as const satisfies readonly (keyof Payment)[];

export class Payment extends BaseModel {
  declare readonly id: string;
  declare readonly type: string;
  declare readonly offer_id: string | number | null;
  /** From the catalogue, once it is there. */
  declare readonly offer_associated: Offer | null;
  declare readonly order_reference: string;
  /** In the unit of the refunds. */
  declare readonly amount: number;
  declare readonly created_at: string;
  declare readonly updated_at: string;
  declare readonly card_last4: string;
  declare readonly card_exp: string;
  /** Hours, or packs of them. */
  declare readonly quantity: number;
  declare readonly payment_plan_user: PaymentPlan | null;
  declare readonly payment_plan_user_id: string | number | null;
  declare readonly additional_infos: unknown;
  declare readonly is_offer_trial: boolean;
  declare readonly is_trial_completed: boolean;
  /** Lists show only the first of a plan. */
  declare readonly plan_position: number | null;
  declare readonly invoice_number: string;
  declare readonly offer_name: string;
  declare readonly offer_type: OfferType;
  declare readonly refunds: readonly { amount: number }[] | null | undefined;
  declare readonly coupons: { id: string | number } | null | undefined;
}

export const buildPaymentsFromRawData = documents(
  ({ id, type, attributes }) =>
    new Payment({ id, type, offer_associated: null, ...picked(attributes, FIELDS) }),
);

export interface Instalment {
  due_at: string;
  status: 'unpaid' | 'failed' | 'canceled' | 'paid';
  amount: number | string;
  /** In cents. */
  refunds?: readonly { amount: number }[];
}

/** What a purchase gave, as the server tells it. */
export interface CreditsProvision {
  name: string;
  price: number | string | null;
  discount_price: number | string | null;
  provided_at: string;
  refunds?: readonly { amount: number | string; refunded_at: string }[];
  repayment_schedule?: readonly Instalment[];
  remaining_credits: number;
  expired_at?: readonly {
    amount: number;
    credit_type: 'manual_driving' | 'automatic_driving' | 'code_exam' | 'driving_exam';
    expires_at: string;
  }[];
}
