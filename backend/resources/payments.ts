import { type Account, beginTraining } from '../school/accounts.ts';
import type { Resource } from '../server/api.ts';
import { addCredits } from '../school/credits.ts';
import type { Forms } from '../server/forms.ts';
import type { School } from '../school/school.ts';
import { type Stored, table } from '../server/store.ts';
import { type OfferType, offers, priceAt } from './offers.ts';

export interface Payment extends Stored {
  type: 'payment';
  attributes: {
    offer_id: string;
    order_reference: string;
    /** In euros, like the refunds. */
    amount: number;
    created_at: string;
    updated_at: string;
    card_last4: string;
    card_exp: string;
    quantity: number;
    payment_plan_user: { data: { attributes: { status: PlanStatus; coupons: null } } } | null;
    payment_plan_user_id: string | null;
    additional_infos: null;
    is_offer_trial: boolean;
    is_trial_completed: boolean;
    plan_position: number | null;
    invoice_number: string;
    offer_name: string;
    offer_type: OfferType;
    refunds: { amount: number }[];
    coupons: { id: string } | null;
  };
}

export type PlanStatus = 'pending' | 'failed' | 'paid';

export interface Instalment {
  due_at: string;
  status: 'unpaid' | 'failed' | 'canceled' | 'paid';
  amount: string;
  /** In cents. */
  refunds: { amount: number }[];
}

/** What a purchase gave, with prices in the words that are shown. */
export interface CreditsProvision extends Stored {
  name: string;
  price: string;
  discount_price: string | null;
  provided_at: string;
  refunds: { amount: string; refunded_at: string }[];
  repayment_schedule: Instalment[];
  remaining_credits: number;
  expired_at: {
    amount: number;
    credit_type: 'manual_driving' | 'automatic_driving' | 'code_exam' | 'driving_exam';
    expires_at: string;
  }[];
}

export const payments = table<Payment>('payments');
export const creditsProvisions = table<CreditsProvision>('credits_provisions');

export interface Purchase {
  quantity?: number;
  /** In euros. */
  discount?: number;
  /** Given on top of the offer's own. */
  freeHours?: number;
  at?: Date;
  /** How each instalment stands; without any the purchase is paid at once. */
  instalments?: Instalment['status'][];
}

const MONTH = 30 * 24 * 3600 * 1000;

export const euros = (amount: number): string =>
  `${Number.isInteger(amount) ? amount : amount.toFixed(2).replace('.', ',')}€`;

/** Everything that follows from a purchase: payment, history, credits, access to the theory, status. */
export function buy(
  school: School,
  account: Account,
  offerId: string,
  { quantity = 1, discount = 0, freeHours = 0, at = school.now(), instalments = [] }: Purchase = {},
): Payment {
  const found = school.list(offers).get(offerId);
  if (!found) throw new Error(`no offer ${offerId}`);
  const offer = found.offer.attributes;
  const fullPrice = offer.amount * quantity;
  const price = priceAt(offer, at) * quantity - discount;
  const parts = Math.max(instalments.length, 1);
  const created_at = at.toISOString();
  const later = (months: number): string => new Date(at.getTime() + months * MONTH).toISOString();
  const credits = offer.credits * quantity + freeHours;
  const kind = offer.offer_credit_type === 'BVA' ? 'automatic_driving' : 'manual_driving';

  if (credits) addCredits(school, account.id, kind, credits);
  if (offer.code_exam_credits) addCredits(school, account.id, 'code_exam', quantity);
  if (offer.code) account.info.code = true;
  account.engaged_at ??= created_at;
  account.info.actively_engaged = true;
  beginTraining(account, created_at);

  school.list(creditsProvisions, account.id).add({
    name: offer.title,
    price: euros(fullPrice),
    discount_price: price < fullPrice ? euros(price) : null,
    provided_at: created_at,
    refunds: [],
    repayment_schedule: instalments.map((status, month) => ({
      due_at: later(month),
      status,
      amount: euros(price / parts),
      refunds: [],
    })),
    remaining_credits: credits + offer.code_exam_credits * quantity,
    expired_at: credits ? [{ amount: credits, credit_type: kind, expires_at: later(24) }] : [],
  });

  const reference = `CMD-${account.id}-${at.getTime().toString(36).toUpperCase()}`;
  const status = instalments.includes('failed')
    ? 'failed'
    : instalments.every((one) => one === 'paid')
      ? 'paid'
      : 'pending';
  const plan = instalments.length
    ? ({ data: { attributes: { status, coupons: null } } } as const)
    : null;
  return school.list(payments, account.id).add({
    type: 'payment',
    attributes: {
      offer_id: offerId,
      order_reference: reference,
      amount: price / parts,
      created_at,
      updated_at: created_at,
      card_last4: '4242',
      card_exp: '08/29',
      quantity,
      payment_plan_user: plan,
      payment_plan_user_id: plan && `${account.id}${offerId}`,
      additional_infos: null,
      is_offer_trial: false,
      is_trial_completed: false,
      plan_position: plan && 1,
      invoice_number: reference.replace('CMD', 'FAC'),
      offer_name: offer.title,
      offer_type: offer.offer_type,
      refunds: [],
      coupons: null,
    },
  });
}

/** In the rarer form the refunds are one record with their total. */
function paymentDocument({ attributes, ...payment }: Payment, forms: Forms) {
  const { amount, offer_id, refunds } = attributes;
  const total_amount = refunds.reduce((total, refund) => total + refund.amount, 0);
  return {
    ...payment,
    attributes: forms.sparse({
      ...attributes,
      amount: forms.number(amount),
      offer_id: forms.either(offer_id, Number(offer_id)),
      refunds: forms.either(refunds, refunds.length ? { total_amount } : null),
    }),
  };
}

export const paymentsResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/payments', ({ own, forms }) =>
    forms.list(
      own(payments)
        .all()
        .map((payment) => paymentDocument(payment, forms)),
    ),
  );

  routes.student('GET /v1/account/:account/credits_provisions_history', ({ own, forms }) =>
    forms.list(
      own(creditsProvisions)
        .all()
        .reverse()
        .map(({ refunds, ...provision }) =>
          forms.sparse({ ...provision, refunds: forms.either(refunds, refunds[0] ?? null) }),
        ),
    ),
  );
};
