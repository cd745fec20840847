/*
 * Serves the two records of a driving exam, the request for a place and the exam itself, and takes
 * the student's word on the outcome. An id that is not found gives a 404. Both records have a
 * rarer form, built as a copy beside the usual one. A reported result runs through markExam, which
 * updates the exam and, after a success, the account too.
 */
import { type Account, accounts } from '../school/accounts.ts';
import type { School } from '../school/school.ts';
import { Refusal, type Resource } from '../server/api.ts';
import type { Forms } from '../server/forms.ts';
import { siteOrigin } from '../sites/origin.ts';
import { type Stored, table } from '../server/store.ts';
import { text } from '../server/values.ts';

export interface ExamQueue {
  position_in_queue: number;
  queue_size: number;
  variation_at_j7: number;
}

/** The way to a place at the driving exam. */
export interface ExamReservation extends Stored {
  type: 'exam_reservation';
  attributes: {
    status:
      | 'en attente de crédits'
      | 'prise sous mandat à faire'
      | 'examen à planifier'
      | 'en recherche d’enseignant remplaçant'
      | 'examen réservé'
      | 'demande annulée';
    driving_exam_starts_at: string | null;
    automatic: boolean;
    credits: number;
    teacher: {
      first_name: string;
      last_name: string;
      phone: string;
      picture: { thumb: string };
    } | null;
    exam_centers_by_pref: {
      prefecture: { number: string; department: string };
      locations: { name: string }[];
    }[];
    /** Screens read the queue under either name. */
    priority_order_info: ExamQueue | null;
    /**
     * The rarer form sets this one to null and keeps priority_order_info.
     */
    queue_info: ExamQueue | null;
  };
}

/** The driving exam itself. */
export interface DrivingExam extends Stored {
  type: 'driving_exam';
  attributes: {
    status:
      | 'confirmed'
      | 'documents validated'
      | 'awaiting user credit'
      | 'verified'
      | 'awaiting documents'
      | 'finished'
      | 'cancelled';
    /**
     * markExam sets it along with the status 'finished'; null means that no result is recorded.
     */
    result: 'success' | 'failed' | null;
    starts_at: string;
    cancelled_at: string | null;
    location: { name: string; line_1: string; zipcode: string; city: string };
    requested_teacher: { first_name: string; last_name: string; picture: { thumb: string } } | null;
    convocation_url: string | null;
    insurance_file_model_filled_url: string | null;
    status_details: { text: string } | null;
  };
}

export const examReservations = table<ExamReservation>('exam_reservations');
export const drivingExams = table<DrivingExam>('driving_exams');

/** The rarer form has the plain apostrophe, departments as numbers, and the queue under one name. */
function reservationDocument(reservation: ExamReservation, forms: Forms) {
  const { status, automatic, exam_centers_by_pref } = reservation.attributes;
  // The spread makes a new object, so the reservation that was read keeps its own status and
  // queue. A false automatic becomes null here, and a prefecture number '69' becomes 69.
  const attributes = forms.sparse({
    ...reservation.attributes,
    status: status.replace('’', "'"),
    automatic: automatic || null,
    exam_centers_by_pref: exam_centers_by_pref.map(({ prefecture, locations }) => ({
      prefecture: { ...prefecture, number: Number(prefecture.number) },
      locations,
    })),
    queue_info: null,
  });
  return forms.either(reservation, { ...reservation, attributes });
}

/**
 * Finishes an exam with its result. The exam and, after a success, the student are changed in
 * place and then saved, so the caller's own objects carry the new values as well.
 */
export function markExam(
  school: School,
  student: Account,
  exam: DrivingExam,
  result: 'success' | 'failed',
): void {
  Object.assign(exam.attributes, { status: 'finished', result });
  school.list(drivingExams, student.id).save(exam);
  // A failed exam is still finished, but leaves the account as it was.
  if (result === 'failed') return;
  // The badge succeeded_driving_exam is earned on this very status, so the two spellings have to
  // agree.
  student.info.status = 'driving_success';
  student.info.date_last_status_change = school.now().toISOString();
  school.list(accounts).save(student);
}

export const examsResource: Resource = (routes) => {
  routes.student('GET /v1/students/:account/exam_reservations/:id', ({ own, params, forms }) => {
    const data = own(examReservations).get(params['id'] ?? '');
    if (!data) throw new Refusal(404, { msg: 'Demande inconnue' });
    return { data: reservationDocument(data, forms) };
  });

  /** Its documents are kept as paths of the legacy site. */
  routes.student('GET /v1/driving_exam/:id', ({ own, params, origin, forms }) => {
    const data = own(drivingExams).get(params['id'] ?? '');
    if (!data) throw new Refusal(404, { msg: 'Examen inconnu' });
    for (const name of ['convocation_url', 'insurance_file_model_filled_url'] as const) {
      data.attributes[name] &&= siteOrigin(origin, 'ancien') + data.attributes[name];
    }
    // Replaces a null result for the rarer form; the usual form keeps the null.
    const attributes = forms.sparse({ ...data.attributes, result: data.attributes.result ?? '' });
    return { data: forms.either(data, { ...data, attributes }) };
  });

  /** The student tells how the exam went. */
  routes.student(
    'POST /v1/driving_exams/:id/submit_result',
    { body: { result: 'string' } },
    (call) => {
      const { school, own, params, body, student } = call;
      const exam = own(drivingExams).get(params['id'] ?? '');
      const result = text(body['result']);
      if (!exam) throw new Refusal(404, { msg: 'Examen inconnu' });
      // The contract lets any string through, so the two outcomes are checked here, which also
      // narrows the type for markExam. The exam is checked first: an unknown one gives 404 even
      // when the result is invalid too. Nothing has been changed by the time either refusal is
      // thrown.
      if (result !== 'success' && result !== 'failed') {
        throw new Refusal(422, { msg: 'Résultat inconnu' });
      }
      markExam(school, student, exam, result);
      return { success: true };
    },
  );
};
