/*
 * Turns a purchase into stored records and serves them back. `buy` prices an offer, adds the
 * credits to the student's stock, changes the account object in place, then adds one credits
 * provision and one payment. The two student routes read those tables. Provisions keep the amounts
 * first given, so the history route works out what is left by spreading the present stock over
 * them.
 */
import { isAutomatic } from '../../src/app/core/records/gearbox.ts';
import { type Account, beginTraining } from '../school/accounts.ts';
import type { Resource, StudentCall } from '../server/api.ts';
import { addCredits, quantityOf, type StockKind, stockOf } from '../school/credits.ts';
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
    /**
     * Null when the purchase was paid at once; otherwise it carries the one status that sums up
     * all instalments.
     */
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
  /**
   * Text ready to show, such as "33,33€" for a third of 100, while the refunds below are numbers.
   */
  amount: string;
  /** In cents. */
  refunds: { amount: number }[];
}

/** What a purchase gave, with prices in the words that are shown; what is left of it is counted. */
export interface CreditsProvision extends Stored {
  name: string;
  price: string;
  discount_price: string | null;
  provided_at: string;
  refunds: { amount: string; refunded_at: string }[];
  repayment_schedule: Instalment[];
  /**
   * The credits given, one entry per kind, with the day they lapse. The stored amounts are not
   * lowered when credits are spent; the history route does that in its answer.
   */
  expired_at: { amount: number; credit_type: StockKind; expires_at: string }[];
}

export const payments = table<Payment>('payments');
export const creditsProvisions = table<CreditsProvision>('credits_provisions');

export interface Purchase {
  quantity?: number;
  /** In euros. */
  discount?: number;
  /** Given on top of the offer's own. */
  freeHours?: number;
  /**
   * Defaults to the school's clock. The price, the expiry dates, the due dates and the order
   * reference all follow from this moment.
   */
  at?: Date;
  /** How each instalment stands; without any the purchase is paid at once. */
  instalments?: Instalment['status'][];
}

/**
 * A flat thirty days, so 24 months come to 720 days and not to two calendar years.
 */
const MONTH = 30 * 24 * 3600 * 1000;
/** So many months a theory pack lasts; with a licence pack it does not end. */
const ACCESS: Partial<Record<OfferType, number>> = { code: 6, code_premium: 12 };

/**
 * Whole amounts go without decimals and others get two with a comma: 45 gives "45€", 45.5 gives
 * "45,50€".
 */
export const euros = (amount: number): string =>
  `${Number.isInteger(amount) ? amount : amount.toFixed(2).replace('.', ',')}€`;

/** Everything that follows from a purchase: payment, history, credits, access to the theory, status. */
export function buy(
  school: School,
  account: Account,
  offerId: string,
  { quantity = 1, discount = 0, freeHours = 0, at = school.now(), instalments = [] }: Purchase = {},
): Payment {
  // Looked up first, so an unknown offer throws before the stock or the account is touched.
  const found = school.list(offers).get(offerId);
  if (!found) throw new Error(`no offer ${offerId}`);
  const offer = found.offer.attributes;
  const fullPrice = offer.amount * quantity;
  // The discount comes off the total once, not off each unit: two at 50 with a discount of 10 cost
  // 90.
  const price = priceAt(offer, at) * quantity - discount;
  // At least 1, as a purchase without instalments would otherwise be divided by zero.
  const parts = Math.max(instalments.length, 1);
  const created_at = at.toISOString();
  const later = (months: number): string => new Date(at.getTime() + months * MONTH).toISOString();
  const credits = offer.credits * quantity + freeHours;
  const kind = isAutomatic(offer.offer_credit_type) ? 'automatic_driving' : 'manual_driving';

  const expires_at = later(24);
  // Kinds of which nothing is given are dropped here, so they neither reach the stock nor appear
  // in the provision.
  const expired_at = [
    { amount: credits, credit_type: kind, expires_at } as const,
    { amount: offer.code_exam_credits * quantity, credit_type: 'code_exam', expires_at } as const,
  ].filter(({ amount }) => amount > 0);
  for (const { amount, credit_type } of expired_at) {
    addCredits(school, account.id, credit_type, amount);
  }
  // An offer type without an entry in `ACCESS` sets the end to null, which the profile reads as
  // access without end. Offers without `code` leave the present access as it is.
  if (offer.code) {
    account.info.code = true;
    const months = ACCESS[offer.offer_type];
    account.theory_until = months ? later(months) : null;
  }
  // Only the first purchase sets this date; later ones keep it.
  account.engaged_at ??= created_at;
  account.info.actively_engaged = true;
  beginTraining(account, created_at);

  // `price` is the amount before any reduction, and `discount_price` stays null unless the student
  // pays less. The first instalment is due on the day of purchase, the next ones 30 and 60 days
  // later, and so on.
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
    expired_at,
  });

  // The time in milliseconds, in base 36, tells the purchases of one account apart. The invoice
  // number is the same text with another prefix.
  const reference = `CMD-${account.id}-${at.getTime().toString(36).toUpperCase()}`;
  // One failed instalment outweighs the rest, and "paid" needs all of them paid. An empty list
  // also counts as paid here, but then `plan` is null and the status goes unused.
  const status = instalments.includes('failed')
    ? 'failed'
    : instalments.every((one) => one === 'paid')
      ? 'paid'
      : 'pending';
  const plan = instalments.length
    ? ({ data: { attributes: { status, coupons: null } } } as const)
    : null;
  // One payment is added even when there are several instalments, and its amount is a single
  // share: 300 in three parts is stored as 100, at position 1 of the plan.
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

/** The last purchase first, each with the credits that are left of it: the oldest are spent first. */
function purchaseHistory({ school, student, own }: StudentCall) {
  // What is still to be handed out per kind, filled from the present stock when a kind first turns
  // up.
  const left = new Map<StockKind, number>();
  return own(creditsProvisions)
    .all()
    .reverse()
    .map((provision) => {
      // Entries of one purchase are walked from last to first as well, then put back in their
      // order, which matters if two of them share a kind.
      const expired_at = provision.expired_at
        .toReversed()
        .map((given) => {
          const kind = given.credit_type;
          const inStock = left.get(kind) ?? quantityOf(stockOf(school, student.id, kind));
          // With 5 in stock, a new purchase of 4 and an older one of 10 show 4 and 1. A negative
          // stock counts as nothing left.
          const amount = Math.min(given.amount, Math.max(inStock, 0));
          left.set(kind, inStock - amount);
          return { ...given, amount };
        })
        .filter(({ amount }) => amount > 0)
        .reverse();
      // Driving and exam credits are added together. A purchase that is used up stays in the
      // history with 0 and no entries.
      const remaining_credits = expired_at.reduce((sum, { amount }) => sum + amount, 0);
      return { ...provision, remaining_credits, expired_at };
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

  routes.student('GET /v1/account/:account/credits_provisions_history', (call) =>
    call.forms.list(
      purchaseHistory(call).map(({ refunds, ...provision }) =>
        call.forms.sparse({
          ...provision,
          refunds: call.forms.either(refunds, refunds[0] ?? null),
        }),
      ),
    ),
  );
};
