import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { HttpService, type Quietly } from '../http/http-service';
import { accountBase, contentBase, segment } from '../http/own-servers';
import { NetworkService } from '../network/network-service';
import { ofAccount } from '../records/account-record';
import { dataOf, readAnswer } from '../records/documents';
import { failure, success, type Result } from '../result';
import { CurrentStudent } from './current-student';

/** The student's place among the teacher's candidates. */
export interface ExamQueue {
  position_in_queue: number;
  queue_size: number;
  /** Places gained in seven days; negative when they were lost. */
  variation_at_j7: number;
}

/** The way to a place at the driving exam. */
export interface ExamReservation {
  id: string;
  type: string;
  attributes: {
    /** In French, such as "examen à planifier". */
    status: string;
    driving_exam_starts_at?: string | null;
    automatic?: boolean;
    /** How many the student still lacks. */
    credits: number;
    teacher?: {
      first_name: string;
      last_name: string;
      phone: string;
      picture?: { thumb?: string } | null;
    } | null;
    exam_centers_by_pref?: readonly {
      prefecture: { number: string | number; department: string };
      locations: readonly { name: string }[];
    }[];
    /** The servers send the queue under either name. */
    priority_order_info?: ExamQueue | null;
    queue_info?: ExamQueue | null;
  };
}

export const waitsForCredits = (reservation: ExamReservation | null): boolean =>
  reservation?.attributes.status === 'en attente de crédits';

export interface AccountDashboard {
  general_info?: { step?: string };
}

/** Where the student stands on the way to the driving exam; asked when a page needs it. */
@TraceMethods('ExamReservationService')
@Service()
export class ExamReservationService {
  readonly #current = inject(CurrentStudent);
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);

  /** Null when the student has none; a failure when it did not come. */
  async fetchStudentExamReservation(options?: Quietly): Promise<Result<ExamReservation | null>> {
    const { student, remoteId } = this.#current;
    if (!student?.examReservation) return success(null);
    const path = `students/${segment(remoteId)}/exam_reservations/${segment(student.examReservation)}`;
    const address = `${contentBase()}/${path}`;
    const found = await this.#data<ExamReservation>(address, 'Exam Reservation', options);
    return found.ok && !found.value?.attributes ? success(null) : found;
  }

  async fetchStudentAccountDashboard(): Promise<Result<AccountDashboard | null>> {
    if (this.#current.isGuest()) return success(null);
    return this.#data(ofAccount('account_dashboard')(this.#current.remoteId), 'Account Dashboard');
  }

  /** For students who tell how their exam went; no page asks them so far. */
  uploadExamReservationResult(exam: {
    drivingExamId: string | number;
    examResult: string;
  }): Promise<Result<unknown>> {
    const address = `${accountBase()}/driving_exams/${segment(exam.drivingExamId)}/submit_result`;
    return this.#http.post(address, { result: exam.examResult }, { name: 'Exam Result' });
  }

  async #data<T>(address: string, name: string, options?: Quietly): Promise<Result<T | null>> {
    if (this.#network.isOffline()) return failure(ServiceError.offline(name));
    const answer = await this.#http.get(address, { ...options, insist: true, name });
    return readAnswer(answer, (it) => dataOf(it) as T | null, name);
  }
}
