/*
 * Reads mock exams from the account server and turns the answers into a `Result` that holds the
 * app's own objects. Both public methods go through `#get`, which builds the address, sends the
 * request and hands the answer to the mapper it was given.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { HttpService } from '../../core/http/http-service';
import { accountBase } from '../../core/http/own-servers';
import { dataList, dataOf, readAnswer } from '../../core/records/documents';
import { type Result, success } from '../../core/result';
import {
  mapExamDataToPracticeExam,
  mapExamDataToPracticeExamDetails,
  type PracticeExam,
  type PracticeExamDetails,
  type PracticeExamResource,
} from './practice-exam';

const name = 'Practice Exam Service';

/** Each call asks the server. */
@TraceMethods('PracticeExamService')
@Service()
export class PracticeExamService {
  readonly #http = inject(HttpService);

  fetchPracticeExams(): Promise<Result<PracticeExam[]>> {
    return this.#get('', (answer) =>
      (dataList(answer) as PracticeExamResource[]).map(mapExamDataToPracticeExam),
    );
  }

  /** Null when there is no such exam. The id comes from an address, so only an id is sent. */
  async fetchPracticeExamById(examId: string): Promise<Result<PracticeExamDetails | null>> {
    // The whole string must be ASCII letters, digits, underscores or hyphens: "12" passes, while
    // "12/edit" ends as null without a request.
    if (!/^[\w-]+$/.test(examId)) return success(null);
    const exam = await this.#get(`/${examId}`, (answer) => {
      const data = dataOf(answer) as PracticeExamResource | null;
      return data && mapExamDataToPracticeExamDetails(data);
    });
    // A 404 counts as an answer, no such exam; other failures pass through unchanged.
    return !exam.ok && exam.error.status === 404 ? success(null) : exam;
  }

  async #get<T>(path: string, read: (answer: unknown) => T): Promise<Result<T>> {
    const address = `${accountBase('3')}/practice_exams${path}`;
    return readAnswer(await this.#http.get(address, { name }), read, name);
  }
}
