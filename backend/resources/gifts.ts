/*
 * Keeps two lists per account, the gifts it was given and the coupons it has used, and answers
 * student requests about them. Both list routes read the caller's own rows and pass them unchanged
 * to the list form. The referral route has no table: it derives its answer from the student's
 * record, once the payments show a purchase.
 */
import type { Resource } from '../server/api.ts';
import { type Stored, table } from '../server/store.ts';
import type { OfferType } from './offers.ts';
import { payments } from './payments.ts';

/** Credits or access that the school gave. */
export interface Gift extends Stored {
  type: 'gift';
  attributes: {
    credits: number;
    driving_exam_credits: number;
    code: boolean;
    description: string;
    created_at: string;
    updated_at: string;
  };
}

/** A coupon as an account has used it. */
export interface CouponUsage extends Stored {
  type: 'coupon_usage';
  attributes: {
    coupon: {
      data: {
        id: string;
        type: 'coupon';
        attributes: {
          offer_id: string | null;
          name: string;
          /** In euros. */
          discount: number;
          discount_percent: number;
          free_code: boolean;
          free_credits: number;
          message: string | null;
          payment_necessary: boolean;
          source_type: string | null;
          source_id: string | null;
          free_prefecture_registration: boolean;
          free_code_exam_credits: number;
          free_driving_exam_credits: number;
          created_at: string;
          updated_at: string;
          offer_name: string | null;
          offer_type: OfferType | null;
        };
      };
    };
    offer: { data: { attributes: object } } | null;
  };
}

export const gifts = table<Gift>('gifts');
export const couponUsages = table<CouponUsage>('coupon_usages');

/** In cents. */
const REFERRAL_DISCOUNT = 5000;

export const giftsResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/gifts', ({ own, forms }) =>
    forms.list(own(gifts).all()),
  );

  routes.student('GET /v1/account/:account/coupon_usages', ({ own, forms }) =>
    forms.list(own(couponUsages).all()),
  );

  /** The code that a student gives to friends; it comes with the first purchase. */
  routes.student('GET /v1/account/:account/parrainage', ({ own, student, forms }) => {
    // The payments are only counted, so one that was refunded but is still listed also opens the
    // code.
    if (!own(payments).all().length) return forms.list([]);
    // Student 42 named Léa gets LÉA42, and without a first name AMI42. The id keeps two students
    // of the same name apart.
    const name = `${student.first_name ?? 'AMI'}${student.id}`.toUpperCase();
    return {
      data: [{ id: student.id, attributes: { name, discount: forms.number(REFERRAL_DISCOUNT) } }],
    };
  });
};
