/*
 * Builds the flat records of properties that go out with events: for an account or a guest, for
 * the device and build, for a series and for an item. The builders pick and rename fields of
 * loosely typed input, and two helpers prepare the results for sending, one by joining records and
 * one by turning a value into text. Nothing here keeps state.
 */
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { environment } from '../../../environments/environment';
import type { DeviceKind } from '../../platform/where';
import { isRecord } from '../util/json';

export type Properties = Record<string, unknown>;

/** What the server says of the account, as the outlets know it. */
export function userProperties(server: Properties, device: DeviceKind): Properties {
  // `||` turns each falsy value into null, so false, 0 and '' all go out as null. That also lets
  // the phone fall back to `hashed_phone` when `phone` is an empty string. `hours_passed_lessons`
  // is read with `??` instead, so that 0 hours stays 0.
  const given = (name: string) => server[name] || null;
  return {
    client_type: given('client_type'),
    zadezo_user: given('zadezo_user'),
    use_criteo: given('use_criteo'),
    user_created_at: given('user_created_at'),
    user_id: given('user_id'),
    user_status: given('status'),
    user_first_purchase: given('user_first_purchase'),
    registered_zipcode: given('registered_zipcode'),
    user_said_in_ae: given('declared_registered_in_driving_school'),
    has_zaz_success: given('has_zaz_success'),
    has_active_cpf: given('has_active_cpf'),
    user_series_session_started: given('user_series_session_started'),
    user_series_session_completed: given('user_series_session_completed'),
    signed_up_from: given('signed_up_from'),
    user_environement: device === 'web' ? 'web_app' : device,
    driving_department: department(server['driving_department']),
    pricing_zone: given('pricing_zone'),
    hashed_email: hashed(given('email')),
    hashed_phone: hashed(given('phone') ?? given('hashed_phone')),
    hashed_phone_tiktok: hashed(given('hashed_phone_tiktok')),
    hours_passed_lessons: server['hours_passed_lessons'] ?? null,
  };
}

export const guestProperties = (): Properties => ({ user_status: 'guest' });

export function environmentProperties(device: DeviceKind): Properties {
  return {
    qrn_access: 'app',
    qrn_os: 'web',
    qrn_platform: 'app',
    qrn_service: 'spa',
    ionic_platform: device === 'web' ? 'unknown' : device,
    spa_version: environment.version,
    site_type: 'm',
    qrn_env: environment.env === 'production' ? 'prod' : 'staging',
  };
}

export function serieProperties(serie: unknown): Properties {
  // Destructuring throws when `serie` is null or undefined, so callers must be ready to catch.
  const { type, position } = serie as { type: string; position: number };
  // Positions start at zero and are told from one: position 0 becomes serie_number 1.
  return { serie_type: type, serie_number: position + 1 };
}

export function itemProperties(item: unknown): Properties {
  // Only the fields named below pass. Missing ones stay as undefined values, except
  // `zaz_question_id`, whose key is left out altogether.
  const given = item as Properties;
  return {
    item_id: given['item_id'],
    item_promo_type: given['item_promo_type'],
    item_location_id: given['item_location_id'],
    item_location_format: given['item_location_format'],
    item_promo_content: given['item_promo_content'],
    ...(given['zaz_question_id'] ? { zaz_question_id: given['zaz_question_id'] } : {}),
  };
}

/** The entries that JSON can hold; later records win. */
export function merged(...records: (Properties | null | undefined)[]): Properties {
  const entries = records.flatMap((record) => Object.entries(record ?? {}));
  // The filter runs before the record is built, so a later undefined doesn't wipe out an earlier
  // value: {a: 1} with {a: undefined} gives {a: 1}. A later null does replace it.
  return Object.fromEntries(entries.filter(([, value]) => JSON.stringify(value) !== undefined));
}

/** A value's JSON without its quotes. */
export const plainText = (value: unknown): string => JSON.stringify(value).replaceAll('"', '');

function department(given: unknown): unknown {
  // The department counts only together with a pricing zone; if either is missing or falsy the
  // result is null.
  const whole = isRecord(given) && given['pricing_zone_id'] && given['department'];
  return whole || null;
}

/** The server gives hashes. Should an address or a number come as it is, it must not leave so. */
function hashed(value: unknown): unknown {
  // Text of 32 to 128 hex digits is taken for a finished hash and goes through unchanged; a phone
  // number is too short to match.
  if (value === null || /^[0-9a-f]{32,128}$/i.test(String(value))) return value;
  // Spaces and capitals are removed first, so that '06 12' and '0612' give the same hash.
  const text = String(value).replace(/\s/g, '').toLowerCase();
  return bytesToHex(sha256(utf8ToBytes(text)));
}
