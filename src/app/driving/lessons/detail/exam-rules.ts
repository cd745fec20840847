/*
 * Holds the rules of an exam day as pure functions: which papers to offer, given the exam, the
 * lesson and the student, and which hour to sell. Neither function opens or loads anything; the
 * caller does so with what they return.
 */
import type { Offer } from '../../../core/records/offer';
import { chooseOffer } from '../../../core/records/offer-choice';
import type { DrivingExam } from '../offered/driving-exam';

export interface LessonDocument {
  label: string;
  link: string;
  /** The link's placeholder, which `address` fills. */
  option: string;
  /**
   * May be missing while the paper is still listed; the student then reads `missing` on opening
   * it.
   */
  address: string | null | undefined;
  /** Said when there is no address. */
  missing: string;
}

export interface ExamCandidate {
  neph?: string | null;
  eligibleForRDVP?: boolean | null;
  cerfaUrl?: string | null;
}

/** The papers of an exam day; `started` speaks of the lesson that leads to the exam. */
export function examDocuments(
  { attributes: exam }: DrivingExam,
  started: boolean,
  { neph, eligibleForRDVP, cerfaUrl }: ExamCandidate,
): LessonDocument[] {
  // The insurance paper is for an exam that is settled and hasn't begun.
  const examToCome = !started && ['documents validated', 'confirmed'].includes(exam.status ?? '');
  // Started, with neither a status nor a cancellation. Any status, even 'confirmed', ends this
  // case.
  const waitingForResult = started && !exam.status && !exam.cancelled_at;
  const finished = started && Boolean(exam.result);
  const documents: LessonDocument[] = [];
  if (exam.convocation_url) {
    documents.push({
      label: 'Ma convocation',
      link: 'convocationDriving',
      option: 'convocationUrl',
      address: exam.convocation_url,
      missing: 'Erreur : Convocation non trouvée !',
    });
  }
  if (examToCome && !eligibleForRDVP) {
    documents.push({
      label: 'Certificat d’assurance',
      link: 'insuranceFile',
      option: 'insuranceFileUrl',
      address: exam.insurance_file_model_filled_url,
      missing: "Erreur : Certificat d'assurance non trouvé !",
    });
  }
  // A student with a `neph` is not offered the Cerfa, before or after the result.
  if (!neph && (waitingForResult || finished)) {
    documents.push({
      label: 'Cerfa 02',
      link: 'cerfaFile',
      option: 'cerfaFileUrl',
      address: cerfaUrl,
      missing: 'Erreur : Cerfa non trouvé !',
    });
  }
  return documents;
}

/** The single hour to buy, for the gearbox of the lesson where there is one. */
export function hourOffer(
  student: Parameters<typeof chooseOffer>[0],
  lists: Parameters<typeof chooseOffer>[1],
  automatic: boolean,
): Offer | null {
  // One search by gearbox, run up to three times; `chooseOffer` settles which list counts for the
  // student.
  const hour = (fits: (gearbox: Offer['offer_credit_type']) => boolean) =>
    chooseOffer(
      student,
      lists,
      ({ offer_type, offer_credit_type }) => offer_type === 'hour' && fits(offer_credit_type),
    );
  // From the best fit to the loosest. With only a BVM hour on sale, an automatic lesson still gets
  // that one; null means that no hour is on sale.
  return (
    hour((gearbox) => gearbox === (automatic ? 'BVA' : 'BVM')) ??
    hour((gearbox) => !gearbox) ??
    hour(() => true)
  );
}
