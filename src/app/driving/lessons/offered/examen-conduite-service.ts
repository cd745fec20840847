/*
 * Fetches one driving exam and sorts the outcome into an exam, null for an answer without one, or
 * a failure. A failed request or reading is also reported to the error handler, unless the caller
 * asked for quiet.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { UserErrorHandlerService } from '../../../core/errors/user-error-handler-service';
import { HttpService, type Quietly } from '../../../core/http/http-service';
import { accountBase, segment } from '../../../core/http/own-servers';
import { NetworkService } from '../../../core/network/network-service';
import { dataOf, readAnswer } from '../../../core/records/documents';
import { failure, type Result } from '../../../core/result';
import { isRecord } from '../../../core/util/json';
import type { DrivingExam } from './driving-exam';

const NAME = 'DrivingExam Service';

/**
 * Takes the exam from `data`, or else the answer itself. With `{ data: null }` the wrapper is
 * looked at, has no `attributes`, and gives null. Nothing beyond `attributes` is checked, so its
 * fields must be read as possibly missing.
 */
function examOf(answer: unknown): DrivingExam | null {
  const exam = dataOf(answer) ?? answer;
  return isRecord(exam) && isRecord(exam['attributes']) ? (exam as unknown as DrivingExam) : null;
}

@TraceMethods('ExamenConduiteService')
@Service()
export class ExamenConduiteService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #errors = inject(UserErrorHandlerService);

  /** Null for an empty answer. Nothing is kept on the device: without network it fails with `offline`. */
  async fetchDrivingExamenById(
    id: string | number,
    options?: Quietly,
  ): Promise<Result<DrivingExam | null>> {
    // Returns before the request, so being offline is never reported, only passed back to the
    // caller.
    if (this.#network.isOffline()) return failure(ServiceError.offline(NAME));
    const address = `${accountBase()}/driving_exam/${segment(id)}`;
    const exam = readAnswer(
      await this.#http.get(address, { ...options, name: NAME }),
      examOf,
      NAME,
    );
    // `quietly` silences the report alone; the caller still receives the failure.
    if (!exam.ok && !options?.quietly) {
      this.#errors.addError({
        criticity: 40,
        service: 'fetchDrivingExamenById',
        platform: 'both',
        data: exam.error,
        errorCode: 'ecsfdebi',
      });
    }
    return exam;
  }
}
