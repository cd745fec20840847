/*
 * Picks the shortcut cards a student gets on the dashboard, and their order. getSmallCards reads a
 * Standing and builds one of two lists, one for students in driving mode and one for the others,
 * leaving false where a card does not apply and filtering those out last. Each card starts from
 * its row in looks, by way of card() or examCard(), which may lay other values over it. Nothing is
 * stored between calls.
 */
import type { UserLifeCycle } from '../../core/student/user-life-cycle';
import type { TheoryStanding } from '../../exams/offered/examen-code';
import { ExamState, type ExamStatusInfo } from '../../exams/offered/exam-state';

type Tint = '' | 'sky' | 'butter' | 'mint';
type Look = [title: string, link: string, picture: string, tint: Tint];

/**
 * The discoverOffers and offers rows share this very object, and card() compares by reference to
 * set highlighted: a copy with the same words would lose the highlight.
 */
const offers: Look = ['Découvrir nos offres', 'offres', 'wrapped-gift', 'mint'];
const course: Look = ['Réviser mes cours', 'cours', 'open-book', 'sky'];

/**
 * satisfies checks each row as a Look yet keeps the literal keys, from which SmallCardId is
 * derived; an annotation of Record<string, Look> would widen the ids to plain strings.
 */
const looks = {
  enterNEPH: ['Renseigner mon NEPH', 'documents', 'identification-card', 'butter'],
  reviewLessons: course,
  completeRegistration: ['Terminer mon inscription', 'terminer-mon-inscription', 'memo', ''],
  prefectureRegistration: ["M'inscrire en préfecture", 'dossier', 'classical-building', 'butter'],
  bookExam: ['Réserver mon examen de code', 'reservation-examen-code', 'spiral-calendar', 'butter'],
  uploadResult: ['Charger mon justificatif de code', 'documents', 'page-facing-up', 'butter'],
  invitationDownload: ['Télécharger ma convocation', 'examen-code-examens', 'envelope', 'butter'],
  discoverOffers: offers,
  receiveBooklet: ['Recevoir mon livret', 'livret', 'green-book', 'sky'],
  candidateFile: ['Mon dossier candidat', 'dossier', 'card-file-box', 'butter'],
  bookLesson: ['Réserver une leçon', 'reserver-lecon', 'automobile', ''],
  offers,
  reviseDriving: course,
  myExamInscription: ["Mon inscription à l'examen", 'mon-inscription-examen', '', ''],
} satisfies Record<string, Look>;

export type SmallCardId = keyof typeof looks;

export interface DashboardCard {
  id: SmallCardId;
  title: string;
  /** A route, a named link, or "marketingRegular" for the offer. */
  link: string;
  /** Empty on the exam card. */
  picture: string;
  tint: Tint;
  highlighted: boolean;
  locked?: boolean;
  isExamCard?: boolean;
  /** The chip of the exam card. */
  status?: ExamStatusInfo;
}

export interface Standing {
  lifeCycle: UserLifeCycle;
  eligibleForRDVP: boolean;
  /** Null while it is not known. */
  examStatusInfo: ExamStatusInfo | null;
  isPackPermis: boolean;
  hasHours: boolean;
  tests: Pick<TheoryStanding, 'hasPassed' | 'isBooked' | 'awaitsResult'>;
}

export const isDrivingMode = (life: UserLifeCycle): boolean =>
  life.isUserCanDrive || life.isUserDrivingSuccess;

export function getSmallCards(standing: Standing): DashboardCard[] {
  const { lifeCycle: life, eligibleForRDVP, examStatusInfo, isPackPermis, tests } = standing;
  const drives = isDrivingMode(life);
  const mayBook = !life.isUserNeedEnterNEPH && !tests.hasPassed && !tests.isBooked;
  // Spread into both lists. With hours, a known NEPH and a test neither passed nor booked, this
  // gives bookExam and uploadResult; once it is booked and not passed, at most invitationDownload
  // is left.
  const theoryTest = [
    mayBook && card('bookExam'),
    // The school lets nobody drive without it, and takes it from those who have bought hours.
    standing.hasHours && (mayBook || (tests.hasPassed && !drives)) && card('uploadResult'),
    tests.isBooked && !tests.awaitsResult && card('invitationDownload'),
  ];
  const cards = drives
    ? [
        card('bookLesson'),
        !life.isUserDrivingSuccess && card('offers'),
        ...theoryTest,
        card('reviseDriving'),
        eligibleForRDVP && examCard(examStatusInfo),
      ]
    : [
        life.isUserNeedEnterNEPH && card('enterNEPH'),
        card('reviewLessons'),
        life.isUserNeedCompleteRegistration && card('completeRegistration'),
        life.isUserNeedEnterNEPH && card('prefectureRegistration'),
        ...theoryTest,
        card('discoverOffers'),
        isPackPermis && card('receiveBooklet'),
        life.isUserRegistered && card('candidateFile'),
        life.isUserGuest && card('candidateFile', { link: 'marketingRegular', locked: true }),
      ];
  // Comparing with false also narrows the element type, so no cast is needed for the return type.
  return cards.filter((one) => one !== false);
}

/**
 * What is in more wins over the row: a guest's candidateFile keeps its title and picture but gets
 * the link marketingRegular and the lock.
 */
function card(id: SmallCardId, more: Partial<DashboardCard> = {}): DashboardCard {
  const [title, link, picture, tint] = looks[id];
  return { id, title, link, picture, tint, highlighted: looks[id] === offers, ...more };
}

/**
 * Spreading null or false adds nothing. A null status leaves the title from looks and no chip; a
 * status in state none replaces the title but still brings no chip.
 */
function examCard(status: ExamStatusInfo | null): DashboardCard {
  return card('myExamInscription', {
    isExamCard: true,
    ...(status && { title: status.title }),
    ...(status && status.state !== ExamState.none && { status }),
  });
}
