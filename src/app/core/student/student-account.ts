/*
 * Answers questions about the current student's account on top of the identity it inherits: the
 * student, the credits, the storage and the network come from the base class. A guest costs no
 * request to the servers. Analytics properties and the exam reservation turn a failure into null
 * and report it, while the dashboard hands the failure to its caller. The one state kept here is
 * the latest request for analytics properties.
 */
import { inject } from '@angular/core';
import { isRecord } from '../config/stored-config';
import { TraceMethods } from '../debug/trace-methods';
import type { FailedService } from '../errors/failed-service';
import { ServiceError } from '../errors/service-error';
import { accountBase, contentBase, segment } from '../http/own-servers';
import { success, type Result } from '../result';
import { PurchasesState } from './purchases-state';
import type { CreditStock } from './credit-stock';
import { GUEST_ID, type Student } from './student';
import { StudentIdentity } from './student-identity';
import type { StudentPurshases } from './student-purshases';
import { userLifeCycle, type UserLifeCycle } from './user-life-cycle';

export interface ExamReservation {
  id: string;
  type: string;
  attributes: {
    status: string;
    driving_exam_starts_at: string | null;
    automatic: boolean;
    credits: number;
    teacher: { first_name: string; last_name: string; phone: string; picture: string } | null;
    exam_centers_by_pref: unknown[];
    priority_order_info: unknown;
  };
}

export type DataProperties = Record<string, unknown>;

/** What the application knows of the student's account, or asks when it is needed. */
@TraceMethods('StudentService')
export abstract class StudentAccount extends StudentIdentity {
  readonly #purchases = inject(PurchasesState);
  /**
   * Holds the promise, not the answer, so that callers who come while the request runs share it.
   * There is one entry: another `remoteId` replaces it.
   */
  #properties: { remoteId: string; found: Promise<DataProperties | null> } | null = null;

  getUserLifeCycle(student: Student | null): UserLifeCycle {
    return userLifeCycle(student);
  }

  /** As far as the records have come: `PurchasesState` tells when they all have. */
  getStudentPurshases(): StudentPurshases {
    return this.#purchases.summary();
  }

  getCreditStocksAsOrderedArray(): { key: string; value: CreditStock }[] {
    // Lowest `ranking` first, equal ones in entry order. The sort works on the fresh array from
    // `map`, so `creditStocks` keeps its own order.
    return Object.entries(this.creditStocks)
      .map(([key, value]) => ({ key, value }))
      .sort((a, b) => a.value.ranking - b.value.ranking);
  }

  /** What the guest left on the device, but for earned badges. */
  removeGuestData(): Promise<string[]> {
    return this.#removeKeys((key) => key.includes(GUEST_ID) && !key.includes('badges'));
  }
  removeUserData(remoteId: string): Promise<string[]> {
    // The hyphen ends the id: for '12' the key '12-isSignUpGeo' goes, while '123-isSignUpGeo'
    // stays.
    return this.#removeKeys((key) => key.startsWith(`${remoteId}-`));
  }

  /** What analytics know of the student; asked once for each. */
  fetchUserProperties(): Promise<DataProperties | null> {
    const { student } = this;
    if (!student?.remoteId || student.isGuest()) return Promise.resolve(null);
    const { remoteId } = student;
    if (this.#properties?.remoteId !== remoteId) {
      const asked = { remoteId, found: this.#fetchProperties(student) };
      this.#properties = asked;
      void asked.found.then((found) => {
        // A null answer is dropped so that the next call asks again. The comparison with `asked`
        // keeps a late failure from erasing the entry of a student who came since.
        if (!found && this.#properties === asked) this.#properties = null;
      });
    }
    return this.#properties!.found;
  }

  async fetchStudentExamReservation(): Promise<ExamReservation | null> {
    const { student } = this;
    if (!student?.remoteId || student.isGuest() || !student.examReservation) return null;
    const reservation = segment(student.examReservation);
    const address = `${contentBase()}/students/${segment(student.remoteId)}/exam_reservations/${reservation}`;
    const answer = await this.http.get<{ data?: ExamReservation }>(address, {
      name: 'Exam Reservation',
    });
    if (!answer.ok) this.#reportMissing('exam_reservation', student, answer.error);
    return answer.ok ? (answer.value?.data ?? null) : null;
  }

  async fetchStudentAccountDashboard(
    student: Student,
  ): Promise<Result<{ general_info?: { step?: string } } | null>> {
    // Being offline also gives a successful null, so callers cannot tell it from a guest or from
    // an answer without data.
    if (!student.remoteId || student.isGuest() || this.network.isOffline()) return success(null);
    const address = `${accountBase()}/account/${segment(student.remoteId)}/account_dashboard`;
    const answer = await this.http.get<{ data?: { general_info?: { step?: string } } }>(address, {
      name: 'Student Service',
    });
    return answer.ok ? success(answer.value?.data ?? null) : answer;
  }

  /**
   * Returns the keys that stay, judged from the list read at the start; keys written during the
   * removal are not in it.
   */
  async #removeKeys(doomed: (key: string) => boolean): Promise<string[]> {
    const keys = await this.storage.keys();
    await Promise.all(keys.filter(doomed).map((key) => this.storage.remove(key)));
    return keys.filter((key) => !doomed(key));
  }

  async #fetchProperties(student: Student): Promise<DataProperties | null> {
    const address = `${contentBase()}/students/${segment(student.remoteId)}/data_properties`;
    const answer = await this.http.get<{ data?: { attributes?: DataProperties } }>(address, {
      insist: true,
      name: 'Data Properties',
    });
    if (!answer.ok) this.#reportMissing('user_properties', student, answer.error);
    const found = answer.ok ? answer.value?.data?.attributes : null;
    // Anything but a record becomes null, which `fetchUserProperties` does not keep, just as after
    // a failure, though only a failed answer is reported.
    return isRecord(found) ? found : null;
  }

  #reportMissing(service: FailedService, student: Student, { status }: ServiceError): void {
    // The student may have changed while the request ran; a failure for the one who left is not
    // reported.
    if (this.student?.remoteId !== student.remoteId) return;
    const data = new ServiceError('E301', `${service} did not come`, undefined, status);
    this.errors.addError({ criticity: 1, service, platform: 'both', data, errorCode: 'ssfup' });
  }
}
