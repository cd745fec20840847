import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { HttpService } from '../../core/http/http-service';
import { mayHaveArrived } from '../../core/http/settle';
import { accountBase, segment } from '../../core/http/own-servers';
import { documents, readAnswer } from '../../core/records/documents';
import { success, type Result } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { KeptAnswer } from '../../core/student/kept-answer';
import type { Student } from '../../core/student/student';
import {
  buildDocumentFromRawData,
  type OfficialPaper,
  type OfficialPaperInput,
  paperBody,
} from './official-paper';
import { firstOfType, papersSummary, type PapersSummary } from './papers-summary';

const name = 'Student-documents Service';

/** Two files of some megabytes take their time on a poor line. */
const WRITE_PATIENCE = 120_000;
const READ_PATIENCE = 20_000;
const patiently = (time = WRITE_PATIENCE) => ({ name, signal: AbortSignal.timeout(time) });

const papersOf = (remoteId: string) =>
  `${accountBase()}/student/${segment(remoteId)}/official_papers`;

function buildDocumentsForIndexFromRawData(answer: unknown): readonly unknown[] {
  if (Object.keys(answer ?? {}).length === 0) return [];
  const { data } = answer as { data: { general_info: { list_documents_for_index?: unknown } } };
  const list = data.general_info.list_documents_for_index;
  return Array.isArray(list) ? list : [];
}

const buildDocumentsFromRawData = documents(buildDocumentFromRawData);

/** The student's official papers. No paper is held here: each fetch asks the server, and fails offline. */
@TraceMethods('StudentDocumentsService', { secret: ['uploadDocument', 'updateDocument'] })
@Service()
export class StudentDocumentsService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #appInitService = inject(AppInitService);

  /** As of the last summary, or of a paper that was sent since. */
  readonly noneSent = new KeptAnswer('noPapersSent');

  /** Both lists as one. A failure says nothing about what was sent: invite nobody then. */
  async fetchSummary(student: Student | null): Promise<Result<PapersSummary>> {
    const [papers, index] = await Promise.all([
      this.fetchStudentsDocumentsByUserId(student),
      this.fetchDocumentsForindex(student),
    ]);
    if (!papers.ok) return papers;
    if (!index.ok) return index;
    const summary = papersSummary(papers.value, index.value);
    if (student) this.noneSent.keep(student.remoteId, summary.noneSent);
    return success(summary);
  }

  async fetchDocumentsForindex(student: Student | null): Promise<Result<readonly unknown[]>> {
    if (!student?.remoteId || student.isGuest()) return success([]);
    const address = `${accountBase()}/account/${segment(student.remoteId)}/account_dashboard`;
    const answer = await this.#http.get(address, { ...patiently(READ_PATIENCE), insist: true });
    return readAnswer(answer, buildDocumentsForIndexFromRawData, name);
  }

  async fetchStudentsDocumentsByUserId(
    student: Student | null,
  ): Promise<Result<readonly OfficialPaper[]>> {
    if (!student?.remoteId || student.isGuest()) return success([]);
    const answer = await this.#http.get(papersOf(student.remoteId), {
      ...patiently(READ_PATIENCE),
      insist: true,
    });
    // Only support reads it, in a report.
    if (answer.ok && answer.value) {
      await this.#storage.set(`${student.remoteId}-studentDocuments`, answer.value);
    }
    return readAnswer(answer, buildDocumentsFromRawData, name);
  }

  async uploadDocument(paper: OfficialPaperInput, remoteId: string): Promise<Result<unknown>> {
    const request = this.#http.post(papersOf(remoteId), paperBody(paper), patiently());
    const isHeld = (held: readonly OfficialPaper[]) => firstOfType(held, paper.type) !== null;
    const answer = await this.#written(request, remoteId, isHeld);
    if (answer.ok) this.noneSent.keep(remoteId, false);
    return answer;
  }

  updateDocument(
    paper: OfficialPaperInput,
    remoteId: string,
    paperId: string,
  ): Promise<Result<unknown>> {
    const address = `${papersOf(remoteId)}/${segment(paperId)}/update_neph_paper`;
    const body = paperBody(paper);
    const isSent = (held: OfficialPaper) =>
      Object.entries(body.sub_data).every(([field, sent]) => Reflect.get(held, field) === sent);
    const request = this.#http.put(address, body, patiently());
    return this.#written(request, remoteId, (held) => held.some(isSent));
  }

  deleteDocument(paperId: string, remoteId: string): Promise<Result<unknown>> {
    const request = this.#http.delete(`${papersOf(remoteId)}/${segment(paperId)}`, patiently());
    return this.#written(request, remoteId, (held) => held.every(({ id }) => id !== paperId));
  }

  /** A paper changes what the student may do: the account is read again. */
  restartInit(): void {
    void this.#appInitService.runLightInit();
  }

  /** When the answer is lost, the papers that the school holds tell whether it was done. */
  async #written(
    request: Promise<Result<unknown>>,
    remoteId: string,
    isDone: (held: readonly OfficialPaper[]) => boolean,
  ): Promise<Result<unknown>> {
    let answer = await request;
    if (!answer.ok && mayHaveArrived(answer.error)) {
      const list = await this.#http.get(papersOf(remoteId), patiently(READ_PATIENCE));
      const held = readAnswer(list, buildDocumentsFromRawData, name);
      if (held.ok && isDone(held.value)) answer = success(null);
    }
    if (answer.ok) this.restartInit();
    return answer;
  }
}
