/*
 * Reduces the student's papers and the server's index to one summary. The index settles which type
 * of licence is asked for, and only then is a licence looked up, so a licence of the other type
 * counts as not sent.
 */
import { isRecord } from '../../core/util/json';
import {
  documentTypeDrivingLicense,
  documentTypeDrivingLicenseNEPH,
  documentTypeDrivingTheoryCertificate,
  documentTypeRegistrationCertificate,
  type LicenseType,
  type OfficialPaper,
} from './official-paper';

/** The three papers that the school asks for; null for one that was not sent. */
export interface PapersSummary {
  readonly registrationCertificate: OfficialPaper | null;
  readonly drivingTheoryCertificate: OfficialPaper | null;
  readonly drivingLicense: OfficialPaper | null;
  readonly drivingLicenseType: LicenseType;
  readonly noneSent: boolean;
}

/**
 * With several papers of one type, the first in the given order is taken.
 */
export function firstOfType(papers: readonly OfficialPaper[], type: string): OfficialPaper | null {
  return papers.find((paper) => paper.type === type) ?? null;
}

/** The last entry of the index that begins with a type of licence decides. */
function licenseTypeOf(index: readonly unknown[]): LicenseType {
  // Only the first key of an entry is looked at: `{ other, DrivingLicence }` is passed over.
  // Entries that aren't records become null and match nothing.
  const asked = index
    .map((entry) => (isRecord(entry) ? Object.keys(entry)[0] : null))
    .findLast(
      (key) => key === documentTypeDrivingLicense || key === documentTypeDrivingLicenseNEPH,
    );
  return asked ?? documentTypeDrivingLicenseNEPH;
}

export function papersSummary(
  papers: readonly OfficialPaper[],
  index: readonly unknown[],
): PapersSummary {
  const drivingLicenseType = licenseTypeOf(index);
  const three = {
    registrationCertificate: firstOfType(papers, documentTypeRegistrationCertificate),
    drivingTheoryCertificate: firstOfType(papers, documentTypeDrivingTheoryCertificate),
    drivingLicense: firstOfType(papers, drivingLicenseType),
  };
  // `three` holds nothing but the papers, so that the licence type, a string, can't make `every`
  // fail.
  return { ...three, drivingLicenseType, noneSent: Object.values(three).every((one) => !one) };
}
