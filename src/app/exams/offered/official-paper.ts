import type { ServerDocument } from '../../core/records/documents';
import { dateFieldValue } from '../../core/util/birth-date';
import { fieldsOf } from '../../core/util/json';

export const documentTypeRegistrationCertificate = 'Student::Documents::Neph';
export const documentTypeDrivingTheoryCertificate = 'Student::Documents::CodeJustificative';
/** A licence with its number and category. */
export const documentTypeDrivingLicenseNEPH = 'Student::Documents::DrivingLicenceNeph';
/** A licence, pictures only. */
export const documentTypeDrivingLicense = 'Student::Documents::DrivingLicence';

export type LicenseType = typeof documentTypeDrivingLicenseNEPH | typeof documentTypeDrivingLicense;

/** A paper that the student has sent. */
export interface OfficialPaper {
  readonly id: string;
  readonly type: string;
  /** Of a licence: the back first, then the front. */
  readonly assets?: { data?: readonly { links?: { url?: string } }[] } | null;
  /** "to_validate" or "accepted". */
  readonly state: string;
  readonly confirmed_at: string | null;
  // Those of a registration certificate:
  readonly first_name?: string;
  readonly family_name?: string;
  readonly gender?: string;
  /** With the year first or last. */
  readonly dob?: string;
  readonly number_neph?: string;
  readonly categ_permis?: string;
}

export interface CertificateValues {
  firstName: string;
  lastName: string;
  gender: string;
  birthdate: string;
  NEPHNumber: string;
  license: string;
}

interface LicenseFiles {
  drivingLicenseRectoFile: string;
  drivingLicenseVersoFile: string;
}

/** What a form sends; files are "data:" addresses. */
export type OfficialPaperInput =
  | ({ type: typeof documentTypeRegistrationCertificate } & CertificateValues)
  | {
      type: typeof documentTypeDrivingTheoryCertificate;
      drivingTheoryCertificateDate: string;
      drivingTheoryCertificateFile: string;
    }
  | ({ type: LicenseType; licenseNumber?: string; license?: string } & LicenseFiles);

export function buildDocumentFromRawData({ id, attributes }: ServerDocument): OfficialPaper {
  const { type, assets, state, confirmed_at, sub_data } = attributes;
  const more = fieldsOf(sub_data);
  return { id, type, assets, state, confirmed_at, ...more } as OfficialPaper;
}

/** Whether it says the same as what was sent: the servers write days with the year first or last. */
export function holds(paper: OfficialPaper, sent: object): boolean {
  const plain = (value: unknown) => {
    const text = String(value ?? '');
    return dateFieldValue(text.slice(0, 10).replaceAll('/', '-')) || text;
  };
  return Object.entries(sent).every(
    ([field, value]) => plain(Reflect.get(paper, field)) === plain(value),
  );
}

export function paperBody(paper: OfficialPaperInput): {
  type: string;
  sub_data: object;
  assets: object;
} {
  const { type } = paper;
  if (type === documentTypeRegistrationCertificate) {
    const sub_data = {
      first_name: paper.firstName,
      family_name: paper.lastName,
      gender: paper.gender,
      dob: paper.birthdate,
      number_neph: paper.NEPHNumber,
      categ_permis: paper.license,
    };
    return { type, sub_data, assets: [] };
  }
  if (type === documentTypeDrivingTheoryCertificate) {
    const date = paper.drivingTheoryCertificateDate;
    const assets = [paper.drivingTheoryCertificateFile];
    return { type, sub_data: { date, code_exam_success_statement: true }, assets };
  }
  const numbered = { number: paper.licenseNumber, categ_permis: paper.license };
  return {
    type,
    sub_data: type === documentTypeDrivingLicenseNEPH ? numbered : {},
    assets: { recto: paper.drivingLicenseRectoFile, verso: paper.drivingLicenseVersoFile },
  };
}
