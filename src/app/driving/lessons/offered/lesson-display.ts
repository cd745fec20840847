import type { LessonPlace, LessonTeacher } from './driving-lesson';

export const NOT_GIVEN = 'Non renseigné';

/** "Léa M." */
export function teacherName(teacher: LessonTeacher | null | undefined): string {
  const { first_name, last_name } = teacher ?? {};
  return first_name && last_name ? `${first_name} ${last_name.charAt(0)}.` : NOT_GIVEN;
}

export function teacherPicture(teacher: LessonTeacher | null | undefined): string | null {
  const thumb = teacher?.picture?.thumb;
  return thumb && !thumb.includes('missing_avatar.png') ? thumb : null;
}

/** "12 cours Vitton - 69006 Lyon"; null when a part is missing. */
export function fullAddress(place: LessonPlace | null | undefined): string | null {
  const { line_1, zipcode, city } = place ?? {};
  return line_1 && zipcode && city ? `${line_1} - ${zipcode} ${city}` : null;
}

/** The `term` of the link "google-map". */
export const mapTerm = (address: string): string =>
  encodeURIComponent(address).replaceAll('%20', '+');

export const phoneLink = (phone: string): string => `tel:${phone.replace(/[^\d+]/g, '')}`;

/** A French number in pairs; any other as it is. */
export const phoneText = (phone: string): string =>
  /^0\d{9}$/.test(phone) ? phone.replace(/\d\d(?!$)/g, '$&\u00a0') : phone;
