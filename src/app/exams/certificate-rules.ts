import type { ServiceError } from '../core/errors/service-error';
import { dateFieldValue } from '../core/util/birth-date';
import { isRecord } from '../core/util/json';
import type { CertificateValues, OfficialPaper } from './offered/official-paper';

export const CAR_LICENSE = 'Permis B';

export const genderList = [
  { label: 'Homme', value: 'm' },
  { label: 'Femme', value: 'f' },
];

export const licenseList = [
  CAR_LICENSE,
  'Permis B1, BE',
  'Permis A',
  'Autres : Permis C, D, E...',
].map((value) => ({ label: value, value }));

export const BLANK_CERTIFICATE: CertificateValues = {
  firstName: '',
  lastName: '',
  gender: '',
  birthdate: '',
  NEPHNumber: '',
  license: '',
};

/** Phones type a curly apostrophe, and papers print the number in groups: `tidied` mends both. */
export const regexFirstName = /^[A-Za-z\xc0-\xfc'’\-\s]+$/;
export const regexNEPHNumber = /^\s*(\d\s*){12}$/;

export function tidied(values: CertificateValues): CertificateValues {
  const name = (typed: string) => typed.trim().replaceAll('’', "'");
  return {
    ...values,
    firstName: name(values.firstName),
    lastName: name(values.lastName),
    NEPHNumber: values.NEPHNumber.replace(/\s/g, ''),
  };
}

/** As "2001-02-14", whichever way the certificate has it; empty when it can't be read. */
export function birthDayOf({ dob }: Pick<OfficialPaper, 'dob'>): string {
  return dateFieldValue((dob ?? '').slice(0, 10).replaceAll('/', '-'));
}

export function valuesOf(certificate: OfficialPaper): CertificateValues {
  return {
    firstName: certificate.first_name ?? '',
    lastName: certificate.family_name ?? '',
    // Older papers say "h".
    gender: certificate.gender === 'h' ? 'm' : (certificate.gender ?? ''),
    birthdate: birthDayOf(certificate),
    NEPHNumber: String(certificate.number_neph ?? ''),
    license: certificate.categ_permis ?? '',
  };
}

/** Both days as "2001-02-14". Who was born on 29 February has the birthday on 1 March in other years. */
export function meetsMinimumAge(birthDay: string, years: number, today: string): boolean {
  return birthDay !== '' && `${Number(birthDay.slice(0, 4)) + years}${birthDay.slice(4)}` <= today;
}

/** The fields that the server objects to, in its order. */
export function fieldsInError({ body }: ServiceError): string[] {
  const fields = isRecord(body) ? body['fields_in_error'] : null;
  return Array.isArray(fields) ? fields.map(String) : [];
}

const FIELD_NAMES = new Map([
  ['neph', 'ton numéro NEPH'],
  ['nom', 'ton nom'],
  ['prenom', 'ton prénom'],
  ['genre', 'ton sexe'],
  ['dateNaissance', 'ta date de naissance'],
]);

/** A case of its own, or the refused fields as the student knows them. */
export type Objection = 'duplicateNEPHCase' | 'wrongLicenseCase' | readonly string[];

export function objectionOf(fields: readonly string[]): Objection {
  if (fields.includes('duplicate-neph')) return 'duplicateNEPHCase';
  if (fields.includes('categ_permis')) return 'wrongLicenseCase';
  return [...new Set(fields)].flatMap((field) => FIELD_NAMES.get(field) ?? []);
}
