/*
 * Decides from a student's account record whether to ask for an opinion and whether the student
 * may call, and turns that record into the settings of the survey. Nothing is stored, and the
 * record is only read. Its fields are untyped and may be missing, so each function copes with
 * absent values itself.
 */
import type { SurveySettings } from '../../platform/survey/survey';
import type { DeviceKind } from '../../platform/where';

type Properties = Record<string, unknown>;

const CALL_CENTER_TYPES = ['registered', 'code_premium', 'code', 'credit_examen_zaz'];

/** Students who may still buy hours can call us. */
export function mayCall(account: Properties): boolean {
  const type = account['client_type'];
  // A missing type excludes nobody; only one that is given and not in the list does.
  const otherType = Boolean(type) && !CALL_CENTER_TYPES.includes(String(type));
  return !account['declared_registered_in_driving_school'] && !otherType;
}

/** Who has seen enough of the application to say something about it. */
export function maySayMore(account: Properties): boolean {
  const status = account['status'];
  const started = Number(account['user_series_session_started'] ?? 0);
  if (!status || started === 0 || status === 'teacher' || status === 'guest') return false;
  const completed = Number(account['user_series_session_completed'] ?? 0);
  // Any other status passes from the first started series; a registered student needs a fourth, or
  // a completed one.
  return status !== 'registered' || started > 3 || completed > 0;
}

export function surveySettings(
  remoteId: string,
  account: Properties,
  device: DeviceKind,
  now = Date.now(),
): SurveySettings {
  // A missing or unreadable date gives NaN, and `now` then takes its place. The division by 1000
  // turns milliseconds into seconds.
  const confirmed = Date.parse(String(account['confirmed_at'] ?? ''));
  return {
    email: remoteId,
    external_id: remoteId,
    created_at: Math.round((Number.isNaN(confirmed) ? now : confirmed) / 1000),
    properties: {
      user_status: account['status'],
      client_type: account['client_type'],
      environment: { ios: 'iOS', android: 'Android', web: 'web_app' }[device],
      departement: account['department'],
      user_said_in_ae: account['declared_registered_in_driving_school'],
      user_series_started: account['user_series_session_started'],
      user_series_completed: account['user_series_session_completed'],
      user_signed_up_from: account['signed_up_from'],
      hours_passed_lessons: account['hours_passed_lessons'],
    },
  };
}
