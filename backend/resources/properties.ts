/*
 * Gathers one flat document about a student from the account, the payments, the
 * `cpfSubscriptions`, the series played and the lessons driven. It stores nothing: each request
 * works the figures out afresh from those tables.
 */
import { createHash } from 'node:crypto';
import type { Account } from '../school/accounts.ts';
import type { Resource, StudentCall } from '../server/api.ts';
import { drivenLessons, hoursOf } from '../school/lesson-life.ts';
import { payments } from './payments.ts';
import { theorySessions } from './theory-sessions.ts';
import { cpfSubscriptions } from './training-account.ts';

/** Which kind of client the purchases make of a student. */
function clientType({ own }: StudentCall): string | null {
  // The first match wins, so the order of these checks is the ranking. A subscription outweighs
  // any purchase, and a student with both an hour pack and a big pack is "pack_permis". Purchases
  // of other types alone give "code", and no purchase gives null.
  if (own(cpfSubscriptions).all().length) return 'pack_cpf';
  const types = own(payments)
    .all()
    .map(({ attributes }) => attributes.offer_type);
  if (types.includes('big_pack')) return 'pack_permis';
  if (types.includes('hour_pack')) return 'pack_hours';
  if (types.includes('hour')) return 'hours';
  return types.length ? 'code' : null;
}

/**
 * Null passes through, so a missing phone stays null instead of becoming a digest. The digest
 * depends on the exact text, which is why the international form is hashed separately.
 */
const hashed = (value: string | null): string | null =>
  value && createHash('sha256').update(value).digest('hex');

/** 0612345678 as +33612345678. */
const international = ({ phone }: Account): string | null =>
  phone && phone.replace(/^0(?=\d{9}$)/, '+33');

export const propertiesResource: Resource = (routes) => {
  /** What the statistics know of a student. */
  routes.student('GET /v1/students/:account/data_properties', (call) => {
    const { student, own } = call;
    // Error sessions are left out of both counts below. A series counts as completed once it is no
    // longer pending, whether it was passed or not.
    const played = own(theorySessions)
      .all()
      .filter(({ type }) => type !== 'Zaz::ErrorSession');
    const hours = hoursOf(drivenLessons(call.school, student.id));
    const attributes = {
      status: student.info.status,
      client_type: clientType(call),
      user_id: student.id,
      user_created_at: student.created_at,
      confirmed_at: student.email_confirmed_at,
      department: student.driving_department?.number ?? null,
      driving_department: student.driving_department,
      pricing_zone: student.driving_department?.pricing_zone_id ?? null,
      registered_zipcode: student.postal_code,
      declared_registered_in_driving_school: student.declared_registered_in_driving_school,
      signed_up_from: student.signed_up_from,
      user_first_purchase: own(payments).all()[0]?.attributes.created_at ?? null,
      user_series_session_started: played.length,
      user_series_session_completed: played.filter(({ state }) => state !== 'pending').length,
      hours_passed_lessons: hours,
      has_zaz_success: student.info.code_passed_at !== null,
      has_active_cpf: own(cpfSubscriptions).all().length > 0,
      zadezo_user: false,
      use_criteo: false,
      email: student.email,
      phone: student.phone,
      hashed_phone: hashed(student.phone),
      hashed_phone_tiktok: hashed(international(student)),
    };
    return { data: { id: student.id, type: 'data_properties', attributes } };
  });
};
