import { BaseModel } from './base-model';
import { documents, listOf, withNumbers } from './documents';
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
  declare readonly refunds: readonly { amount: number }[];
  declare readonly coupons: { id: string | number } | null | undefined;
}

/** The servers send a list of them, or a single one that may name its total. */
type Refund = Partial<Record<'amount' | 'total_amount', number | string>>;

export const buildPaymentsFromRawData = documents(({ id, type, attributes }) => {
  const refunds = listOf(attributes['refunds'] as Refund).map(({ amount, total_amount }) => ({
    amount: Number(amount || total_amount || 0),
  }));
  const fields = withNumbers(attributes, ['amount', 'quantity']);
  return new Payment({ ...fields, id, type, refunds, offer_associated: null });
});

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
