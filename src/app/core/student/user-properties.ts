/*
 * Fetches a student's data properties over HTTP and keeps a copy in storage for when none come.
 * `fetchUserProperties` shares one request per student among its callers. Behind it, `#find`
 * stores a fresh answer; without one it reads the stored copy, forgets the request so that the
 * next call asks anew, and reports a failure.
 */
import { inject, Service } from '@angular/core';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { HttpService } from '../http/http-service';
import { contentBase, segment } from '../http/own-servers';
import { dataOf } from '../records/documents';
import { success, type Result } from '../result';
import { StorageService } from '../store/storage-service';
import { isRecord } from '../util/json';
import { StudentStore } from './student-store';

export type DataProperties = Record<string, unknown>;

/** What analytics know of the student. */
@Service()
export class UserProperties {
  readonly #student = inject(StudentStore).student;
  readonly #http = inject(HttpService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #storage = inject(StorageService);
  /**
   * The request that is under way or has brought properties, and whose it is. Another `remoteId`
   * replaces it.
   */
  #asked: { remoteId: string; found: Promise<DataProperties | null> } | null = null;

  /** Asked until they have come; else those of last time. Null for a guest, and when there are none. */
  fetchUserProperties(): Promise<DataProperties | null> {
    const student = this.#student();
    if (!student?.remoteId || student.isGuest()) return Promise.resolve(null);
    const { remoteId } = student;
    if (this.#asked?.remoteId === remoteId) return this.#asked.found;
    this.#asked = { remoteId, found: this.#find(remoteId) };
    return this.#asked.found;
  }

  async #find(remoteId: string): Promise<DataProperties | null> {
    const key = `${remoteId}-dataProperties`;
    const fresh = await this.#fetch(remoteId);
    // An answer without attributes is ok but null: it falls through to the stored copy and reports
    // no error.
    if (fresh.ok && fresh.value) {
      void this.#storage.set(key, fresh.value);
      return fresh.value;
    }
    const kept = await this.#storage.get<DataProperties>(key);
    // The student may have changed during the waits, and the next one's entry must stay.
    if (this.#asked?.remoteId === remoteId) this.#asked = null;
    if (!fresh.ok && this.#student()?.remoteId === remoteId) {
      this.#errors.addError({
        criticity: 1,
        service: 'user_properties',
        platform: 'both',
        data: fresh.error,
        errorCode: 'ssfup',
        isKept: kept !== null,
        // True at once when another student is current, else only if the new fetch succeeds.
        again: async () =>
          this.#student()?.remoteId !== remoteId || (await this.#fetch(remoteId)).ok,
      });
    }
    return kept;
  }

  async #fetch(remoteId: string): Promise<Result<DataProperties | null>> {
    const address = `${contentBase()}/students/${segment(remoteId)}/data_properties`;
    const answer = await this.#http.get(address, { insist: true, name: 'Data Properties' });
    if (!answer.ok) return answer;
    const data = dataOf(answer.value);
    return success(isRecord(data) && isRecord(data['attributes']) ? data['attributes'] : null);
  }
}
