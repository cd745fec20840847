import { inject, Service } from '@angular/core';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { HttpService } from '../http/http-service';
import { contentBase, segment } from '../http/own-servers';
import { dataOf } from '../records/documents';
import { isRecord } from '../util/json';
import { StudentStore } from './student-store';

export type DataProperties = Record<string, unknown>;

/** What analytics know of the student. */
@Service()
export class UserProperties {
  readonly #student = inject(StudentStore).student;
  readonly #http = inject(HttpService);
  readonly #errors = inject(UserErrorHandlerService);
  #asked: { remoteId: string; found: Promise<DataProperties | null> } | null = null;

  /** Asked once for each student; null for a guest, and when they did not come. */
  fetchUserProperties(): Promise<DataProperties | null> {
    const student = this.#student();
    if (!student?.remoteId || student.isGuest()) return Promise.resolve(null);
    const { remoteId } = student;
    if (this.#asked?.remoteId === remoteId) return this.#asked.found;
    const asked = (this.#asked = { remoteId, found: this.#fetch(remoteId) });
    void asked.found.then((found) => {
      if (!found && this.#asked === asked) this.#asked = null;
    });
    return asked.found;
  }

  async #fetch(remoteId: string): Promise<DataProperties | null> {
    const address = `${contentBase()}/students/${segment(remoteId)}/data_properties`;
    const answer = await this.#http.get(address, { insist: true, name: 'Data Properties' });
    if (answer.ok) {
      const data = dataOf(answer.value);
      return isRecord(data) && isRecord(data['attributes']) ? data['attributes'] : null;
    }
    if (this.#student()?.remoteId === remoteId) {
      this.#errors.addError({
        criticity: 1,
        service: 'user_properties',
        platform: 'both',
        data: answer.error,
        errorCode: 'ssfup',
      });
    }
    return null;
  }
}
