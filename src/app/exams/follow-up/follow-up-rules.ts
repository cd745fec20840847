/*
 * Turns the state of the exam and its records into what the follow-up page displays: the facts of
 * the card, the rows of exam centres, and whether a link leaves the app. The facts are assembled
 * in one exported function, which picks the items by state and asks two helpers for the state row
 * and the teacher row. The functions keep no state, and dates are written by a function the caller
 * passes in.
 */
import { listOf } from '../../core/records/documents';
import type { ExamReservation } from '../../core/student/exam-reservation-service';
import type { DateForm } from '../../core/util/date-forms';
import { counted } from '../../core/util/plural';
import {
  fullAddress,
  NOT_GIVEN,
  phoneLink,
  teacherName,
  teacherPicture,
} from '../../driving/lessons/offered/lesson-display';
import type { DeviceKind } from '../../platform/where';
import { type ExamRecords, ExamState, mapExamStateToUi, queueOf } from '../offered/exam-state';
import { DIALOGS, type ExamDialog } from './follow-up-texts';

/** One item of the card at the top of the page. */
export interface ExamFact {
  label: string;
  value: string;
  /** Follows the value, in plain type. */
  rest?: string;
  icon?: string;
  color?: string;
  picture?: string | null;
  /** Its icon gives way where the items stand in a row. */
  plain?: boolean;
  /** What a tap opens: a dialog, or the map at an address. */
  opens?: ExamDialog | { address: string };
  /**
   * Bound directly as the href of the call link, so it holds a finished link and not a bare
   * number.
   */
  phone?: string;
}

const { none, creditsMissing, mandateTransfer, awaitingPlace, seekingTeacher } = ExamState;
const { confirmed, passed, awaitingResult } = ExamState;

/**
 * Meant to be spread into a fact; properties placed after the spread override these, as the
 * teacher row does with its plain flag.
 */
const plain = (icon: string) => ({ icon, color: 'neutral-4', plain: true });

/**
 * Returns a list, so that the caller can spread it and a state with nothing to say adds no row.
 * The shared look comes first in each object, letting a branch replace its label.
 */
function stateFact(state: ExamState, { reservation }: ExamRecords): ExamFact[] {
  const { icon, color, label } = mapExamStateToUi(state);
  const look = { icon, color, label: 'État de ton examen' };
  if (state === none) return [{ ...look, value: label }];
  if (state === mandateTransfer) {
    return [{ ...look, value: 'Transfert de mandat', opens: DIALOGS.mandateTransfer }];
  }
  if (state === creditsMissing) {
    // Without a reservation this is NaN, which is falsy like 0, so the row then shows the bare
    // word instead of a count.
    const credits = Number(reservation?.attributes.credits);
    const value = credits ? counted(credits, 'crédit') : 'Crédits';
    return [{ ...look, label: 'Crédits manquants', value, opens: DIALOGS.missingCredits }];
  }
  // False for any state but awaitingPlace, so the other states end with an empty list. Position 3
  // in a queue of 12 gives the value "3" and the rest "/ 12"; with no size, or a size of 0, only
  // the position shows.
  const queue = state === awaitingPlace && queueOf(reservation);
  if (!queue) return [];
  const rest = queue.queue_size ? `/ ${queue.queue_size}` : '';
  const place = { value: String(queue.position_in_queue), rest };
  return [{ ...look, ...place, label: 'Position dans la liste de ton enseignant' }];
}

function teacherFact(state: ExamState, { reservation, exam }: ExamRecords): ExamFact {
  const label = 'Enseignant';
  if (state === seekingTeacher) {
    const opens = DIALOGS.replacingTeacher;
    return { label, value: 'En attente', icon: opens.icon, color: opens.color, opens };
  }
  // Once there is a reservation its teacher counts, even if that is empty; the requested teacher
  // of the exam is read only when there is no reservation.
  const teacher = reservation ? reservation.attributes.teacher : exam?.attributes.requested_teacher;
  // The number is offered in the confirmed state alone. In other cases this is a falsy value, and
  // spreading it below adds no phone property.
  const phone = state === confirmed && reservation?.attributes.teacher?.phone;
  return {
    label,
    value: teacherName(teacher),
    picture: teacherPicture(teacher),
    ...plain('User'),
    plain: state !== awaitingResult,
    ...(phone && { phone: phoneLink(phone) }),
  };
}

/**
 * Passed gives no facts and none gives just the state row. Earlier states put the state row before
 * gearbox and teacher, while later ones show date, time and centre around those two.
 */
export function examFacts(
  state: ExamState,
  records: ExamRecords,
  write: (date: string, form: DateForm) => string,
): ExamFact[] {
  if (state === passed) return [];
  if (state === none) return stateFact(state, records);
  const gearbox = records.reservation?.attributes.automatic ? 'Automatique' : 'Manuelle';
  const always = [
    { ...plain('SteeringWheel'), label: 'Boîte de vitesses', value: gearbox },
    teacherFact(state, records),
  ];
  // Relies on the numeric order of ExamState: moving a member across awaitingPlace changes which
  // card its state gets.
  if (state <= awaitingPlace) return [...stateFact(state, records), ...always];

  const { starts_at, location } = records.exam?.attributes ?? {};
  // Date and time come from the same field, so when it is missing both rows show the NOT_GIVEN
  // text.
  const start = (form: DateForm) => (starts_at ? write(starts_at, form) : NOT_GIVEN);
  const color = state === awaitingResult ? 'neutral-3' : 'accent-4';
  return [
    {
      icon: 'Calendar',
      color,
      label: "Date d'examen",
      value: start('05 janv. 2024 or 05 mars 2024'),
    },
    { ...plain('Clock'), label: "Heure d'examen", value: start('9h05') },
    ...always,
    {
      ...plain('Pin'),
      label: "Centre d'examen",
      value: location?.city || NOT_GIVEN,
      opens: { address: fullAddress(location) ?? NOT_GIVEN },
    },
  ];
}

/** A row for each prefecture in which the teacher has registered the student. */
export function examCentres(reservation: ExamReservation | null) {
  // Titles and contents are both mapped from this one list, so entry i of each belongs to the same
  // prefecture. Number 75 and department Paris give the title "75, Paris", with the names of its
  // centres joined by commas.
  const all = listOf(reservation?.attributes.exam_centers_by_pref);
  return {
    titles: all.map(({ prefecture }) => `${prefecture.number}, ${prefecture.department}`),
    contents: all.map(({ locations }) =>
      listOf(locations)
        .map(({ name }) => name)
        .join(', '),
    ),
  };
}

/**
 * A link without an entry counts as web only. So candidatGouv opens outside on web and android but
 * not on ios, and google-map does so on ios and android but not on web.
 */
const OUTSIDE_ON: Record<string, readonly DeviceKind[] | undefined> = {
  identityJustificatives: ['web', 'ios', 'android'],
  tutoPermisYoutube: ['web', 'android'],
  candidatGouv: ['web', 'android'],
  'google-map': ['ios', 'android'],
};

/** Whether a link of the page opens in a window of the device's browser; most do in a browser only. */
export const opensOutside = (link: string, device: DeviceKind): boolean =>
  (OUTSIDE_ON[link] ?? ['web']).includes(device);
