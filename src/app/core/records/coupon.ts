/*
 * Turns the account's coupon usages into flat `Coupon` objects. A usage nests its coupon, and
 * perhaps an offer, each under a `data` of its own; `inner` unwraps them, and the builder merges
 * the coupon's attributes with the identity of both usage and coupon.
 */
import { isRecord } from '../util/json';
import { BaseModel } from './base-model';
import { documents, type ServerDocument } from './documents';
import type { OfferType } from './offer';

/** A coupon that the student has used; what it doesn't give is null. */
export class Coupon extends BaseModel {
  declare readonly id: string | null;
  /**
   * The usage's own id, present even when the coupon is missing; `id` is the coupon's and is then
   * null.
   */
  declare readonly coupon_usage_id: string;
  declare readonly type: string | null;
  declare readonly coupon_usage_type: string;
  declare readonly offer_id: string | number | null;
  declare readonly name: string | null;
  declare readonly discount: number | null;
  declare readonly discount_percent: number | null;
  declare readonly free_code: unknown;
  /** Driving hours. */
  declare readonly free_credits: number | null;
  declare readonly message: string | null;
  declare readonly payment_necessary: boolean | null;
  declare readonly source_type: string | null;
  declare readonly source_id: string | number | null;
  declare readonly free_prefecture_registration: unknown;
  declare readonly free_code_exam_credits: number | null;
  declare readonly free_driving_exam_credits: number | null;
  declare readonly created_at: string | null;
  declare readonly updated_at: string | null;
  declare readonly offer_name: string | null;
  declare readonly offer_type: OfferType | null;
  /** What the coupon applies to. */
  declare readonly offer_associated: Record<string, unknown> | null;
}

/** The usage holds the coupon, and perhaps an offer, as documents of their own. */
export const buildCouponsFromRawData = documents(({ id, type, attributes }) => {
  const coupon = inner(attributes['coupon']);
  // `||` and not `??`: 0, false and an empty text become null too. So `{ discount: 0, name: 'X' }`
  // gives a null discount and the name 'X'.
  const given = Object.entries(coupon?.attributes ?? {}).map(([name, it]) => [name, it || null]);
  // The spread stays first, so that a coupon attribute called `id` or `type` can't replace the
  // values set below it.
  return new Coupon({
    ...Object.fromEntries(given),
    id: coupon?.id || null,
    coupon_usage_id: id,
    type: coupon?.type || null,
    coupon_usage_type: type,
    offer_associated: inner(attributes['offer'])?.attributes ?? null,
  });
});

/**
 * Null for a document that is missing or has no record in `data`. What it returns is unchecked
 * beyond that, hence the `?.` on its fields in the builder.
 */
function inner(document: unknown): Partial<ServerDocument> | null {
  return isRecord(document) && isRecord(document['data']) ? document['data'] : null;
}
