/*
 * Works out how far a student is with the driving exam from a reservation and an exam, either of
 * which may be null. `examState` tests its rules in a fixed order and returns the first that fits,
 * so what is still open outweighs a booked date, and a booked date outweighs a result.
 * `examLesson` and `queueOf` pick the lesson and the queue out of the records, and
 * `mapExamStateToUi` turns a state into the texts, colour and icon of a card.
 */
import type { ExamQueue, ExamReservation } from '../../core/student/exam-reservation-service';
import type { DrivingLesson } from '../../driving/lessons/offered/driving-lesson';
import {
  awaitsCredit,
  type DrivingExam,
  DrivingExamStatus,
} from '../../driving/lessons/offered/driving-exam';

/** How far the registration for the driving exam is. */
export const ExamState = {
  none: 0,
  creditsMissing: 1,
  mandateTransfer: 2,
  awaitingPlace: 3,
  seekingTeacher: 4,
  confirmed: 5,
  passed: 6,
  awaitingResult: 7,
} as const;
export type ExamState = (typeof ExamState)[keyof typeof ExamState];

export const ReservationStatus = {
  creditsMissing: 'en attente de crédits',
  mandateTransfer: 'prise sous mandat à faire',
  awaitingPlace: 'examen à planifier',
  seekingTeacher: "en recherche d'enseignant remplaçant",
  booked: 'examen réservé',
  cancelled: 'demande annulée',
} as const;

export interface ExamRecords {
  reservation: ExamReservation | null;
  exam: DrivingExam | null;
}

/** `strict`: a replacing teacher is sought only under that very status, not under one that reads like it. */
export function examState(
  { reservation, exam }: ExamRecords,
  now: number,
  { strict = false } = {},
): ExamState {
  const asked = reservation?.attributes?.status ?? '';
  const status = exam?.attributes.status ?? '';
  const result = exam?.attributes.result;
  // Without a readable start this is NaN, and both comparisons with `now` are false: such an exam
  // is neither ahead nor past.
  const start = Date.parse(exam?.attributes.starts_at ?? '');
  // The strict test replaces a curly apostrophe first, so both spellings match; the loose one
  // looks for two words and ignores the rest.
  const seeksTeacher = strict
    ? asked.replace('’', "'") === ReservationStatus.seekingTeacher
    : asked.includes('recherche') && asked.includes('remplaçant');
  const isBooked =
    status === DrivingExamStatus.confirmed || status === DrivingExamStatus.documents_validated;
  // `includes` also catches longer statuses, such as "cancelled by admin".
  const tookPlace = start < now && !status.includes(DrivingExamStatus.cancelled);

  // Tested first, so even a verified exam tomorrow gives this state while the reservation waits
  // for credits.
  if (asked === ReservationStatus.creditsMissing || awaitsCredit(exam)) {
    return ExamState.creditsMissing;
  }
  if (
    asked === ReservationStatus.mandateTransfer ||
    status.includes(DrivingExamStatus.awaiting_documents)
  ) {
    return ExamState.mandateTransfer;
  }
  if (asked === ReservationStatus.awaitingPlace) return ExamState.awaitingPlace;
  if (seeksTeacher) return ExamState.seekingTeacher;
  // `verified` counts whatever the date and result; a booked exam must still lie ahead.
  if (status === DrivingExamStatus.verified || (isBooked && start > now)) {
    return ExamState.confirmed;
  }
  if (tookPlace && result === 'success') return ExamState.passed;
  // A past exam without a result awaits one; "failed" ends as `none`, and so does a cancelled
  // exam.
  return tookPlace && !result ? ExamState.awaitingResult : ExamState.none;
}

/** The lesson that leads to the latest exam: the one created last, and of equals the first. */
export function examLesson(lessons: readonly DrivingLesson[]): DrivingLesson | null {
  // An unreadable date becomes 0, since NaN would make the `>=` below false and let the later
  // lesson win.
  const created = (lesson: DrivingLesson) => Date.parse(lesson.created_at) || 0;
  return lessons
    .filter((lesson) => lesson.driving_exam_id)
    .reduce<DrivingLesson | null>(
      (latest, lesson) => (latest && created(latest) >= created(lesson) ? latest : lesson),
      null,
    );
}

/** Null for a student who has no position in it. */
export function queueOf(reservation: ExamReservation | null): ExamQueue | null {
  const queue = reservation?.attributes?.queue_info ?? reservation?.attributes?.priority_order_info;
  // `Number` lets a position sent as text count too, while 0, null and unreadable text give no
  // queue.
  return queue && Number(queue.position_in_queue) ? queue : null;
}

/** What a card says of a state; colour and icon are names of the design system. */
export interface ExamStatusInfo {
  state: ExamState;
  label: string;
  /** Where there is room for it. */
  fullLabel: string;
  color: string;
  icon: string;
  title: string;
}

/**
 * The `Record` type demands an entry for each state, so a new state without a chip doesn't
 * compile. Without the fourth text, the short label serves as the full one.
 */
const CHIPS: Record<ExamState, [label: string, color: string, icon: string, full?: string]> = {
  0: ['Aucun examen prévu', 'neutral-3', 'ShieldFail'],
  1: ['Crédits manquants', 'error-3', 'Warning'],
  2: ['Attente transfert mandat', 'primary-4', 'Clock', 'En attente de transfert de mandat'],
  3: ['En attente de place', 'secondary-4', 'Hourglass'],
  4: [
    'Recherche de remplaçant',
    'secondary-4',
    'MagnifyingGlass',
    'Recherche d’enseignant remplaçant',
  ],
  5: ['Examen confirmé', 'accent-4', 'Calendar'],
  6: ['Examen terminé', 'accent-4', 'Check'],
  7: ['En attente de résultat', 'neutral-3', 'Clock'],
};

export const HOW_TO_REGISTER = "Comment m'inscrire à l'examen\u00a0?";

export function mapExamStateToUi(state: ExamState): ExamStatusInfo {
  const [label, color, icon, fullLabel = label] = CHIPS[state];
  const title = state === ExamState.none ? HOW_TO_REGISTER : 'Mon examen';
  return { state, label, fullLabel, color, icon, title };
}
