/*
 * Turns a paper as the school holds it into what its card shows and offers. The result depends on
 * the paper alone: its type and state choose the label and the permitted actions, and the files
 * that have an address become links. Personal details are listed only for an accepted registration
 * certificate.
 */
import { birthDayOf, CAR_LICENSE, genderList, valuesOf } from '../certificate-rules';
import {
  documentTypeDrivingTheoryCertificate,
  documentTypeRegistrationCertificate,
  type OfficialPaper,
} from '../offered/official-paper';

/** What the card of a sent paper shows and offers. */
export interface PaperView {
  /**
   * Null covers any other state, and also a theory certificate that still waits.
   */
  state: 'accepted' | 'waiting' | null;
  details: readonly (readonly [label: string, value: string | undefined])[];
  files: readonly { label: string; url: string }[];
  canEdit: boolean;
  canDelete: boolean;
}

function detailsOf(certificate: OfficialPaper): PaperView['details'] {
  const { firstName, lastName, gender, NEPHNumber, license } = valuesOf(certificate);
  // "2001-02-14" becomes "14/02/2001". When the date can't be read, the list below falls back on
  // the text as the certificate has it.
  const born = birthDayOf(certificate).split('-').reverse().join('/');
  return [
    ['Premier prénom uniquement', firstName],
    ['Nom de famille', lastName],
    ['Sexe', genderList.find(({ value }) => value === gender)?.label ?? gender],
    ['Date de naissance', born || certificate.dob],
    ['Numéro NEPH', NEPHNumber],
    ['Catégorie de permis', license],
  ];
}

export function paperView(paper: OfficialPaper): PaperView {
  const isCertificate = paper.type === documentTypeRegistrationCertificate;
  const isProof = paper.type === documentTypeDrivingTheoryCertificate;
  const accepted = paper.state === 'accepted';
  const waits = paper.state === 'to_validate';
  // Gives a list of one or of none, so that spreading it leaves out a side without an address.
  const file = (label: string, place: number) => {
    const url = paper.assets?.data?.[place]?.links?.url;
    return url ? [{ label, url }] : [];
  };
  // A licence has its front in second place and its back in first; the other two types use the
  // first file only.
  const files =
    isCertificate || isProof
      ? file('Voir mon justificatif', 0)
      : [...file('Voir le recto', 1), ...file('Voir le verso', 0)];
  // Editing and deleting exclude each other: the first is for certificates that do not wait, the
  // second for other papers that do.
  return {
    state: accepted ? 'accepted' : waits && !isProof ? 'waiting' : null,
    details: isCertificate && accepted ? detailsOf(paper) : [],
    files,
    canEdit: isCertificate && !waits && paper.categ_permis !== CAR_LICENSE,
    canDelete: !isCertificate && waits && files.length > 0,
  };
}
