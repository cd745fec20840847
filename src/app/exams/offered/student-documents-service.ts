/*
 * Fetches, sends, corrects and deletes the student's papers at the school's server. Fetching the
 * papers also stores the raw answer on the device, and an upload reads it back to tell new papers
 * from old ones. The three writes go through `#written`, which can look at the school's list to
 * learn what became of a request. A write that succeeds has the account read again, and `noneSent`
 * is kept up to date by summaries and uploads.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { HttpService } from '../../core/http/http-service';
import { accountBase, segment } from '../../core/http/own-servers';
import { settle } from '../../core/http/settle';
import { documents, documentsOf, readAnswer } from '../../core/records/documents';
import { success, type Result } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { KeptAnswer } from '../../core/student/kept-answer';
import type { Student } from '../../core/student/student';
import {
  buildDocumentFromRawData,
  holds,
  type OfficialPaper,
  type OfficialPaperInput,
  paperBody,
} from './official-paper';
import { papersSummary, type PapersSummary } from './papers-summary';

const name = 'Student-documents Service';

const papersOf = (remoteId: string) =>
  `${accountBase()}/student/${segment(remoteId)}/official_papers`;

/**
 * The student's id is part of the key, so that one device can keep the lists of several students
 * apart.
 */
const keptFor = (remoteId: string) => `${remoteId}-studentDocuments`;

/**
 * An empty answer means an empty index, and so does a list that isn't an array. An answer with
 * content but without `data.general_info` throws instead.
 */
function buildDocumentsForIndexFromRawData(answer: unknown): readonly unknown[] {
  if (Object.keys(answer ?? {}).length === 0) return [];
  const { data } = answer as { data: { general_info: { list_documents_for_index?: unknown } } };
  const list = data.general_info.list_documents_for_index;
  return Array.isArray(list) ? list : [];
}

const buildDocumentsFromRawData = documents(buildDocumentFromRawData);

/** The student's official papers. None is shown from here: each fetch asks the server, and fails offline. */
@TraceMethods('StudentDocumentsService', { secret: ['uploadDocument', 'updateDocument'] })
@Service()
export class StudentDocumentsService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #appInitService = inject(AppInitService);
  readonly #current = inject(CurrentStudent);

  /** As of the last summary, or of a paper that was sent since. */
  readonly noneSent = new KeptAnswer('noPapersSent');

  /** Both lists as one. A failure says nothing about what was sent: invite nobody then. */
  async fetchSummary(student: Student | null): Promise<Result<PapersSummary>> {
    // The two requests run side by side. If both fail, the failure of the papers is the one
    // returned.
    const [papers, index] = await Promise.all([
      this.fetchStudentsDocumentsByUserId(student),
      this.fetchDocumentsForindex(student),
    ]);
    if (!papers.ok) return papers;
    if (!index.ok) return index;
    const summary = papersSummary(papers.value, index.value);
    // Reached only when both lists came, so a failed fetch leaves the last kept word as it was.
    if (student) this.noneSent.keep(student.remoteId, summary.noneSent);
    return success(summary);
  }

  async fetchDocumentsForindex(student: Student | null): Promise<Result<readonly unknown[]>> {
    // Without an account there is nothing to ask: the result is an empty success, and no request
    // goes out.
    if (!student?.remoteId || student.isGuest()) return success([]);
    const address = `${accountBase()}/account/${segment(student.remoteId)}/account_dashboard`;
    const answer = await this.#http.get(address, { name, insist: true });
    return readAnswer(answer, buildDocumentsForIndexFromRawData, name);
  }

  async fetchStudentsDocumentsByUserId(
    student: Student | null,
  ): Promise<Result<readonly OfficialPaper[]>> {
    if (!student?.remoteId || student.isGuest()) return success([]);
    const answer = await this.#http.get(papersOf(student.remoteId), { name, insist: true });
    // The answer is stored unparsed, as `uploadDocument` expects it. Waiting for the storage means
    // that a caller who has the list can upload at once and find these ids there.
    if (answer.ok && answer.value) await this.#storage.set(keptFor(student.remoteId), answer.value);
    return readAnswer(answer, buildDocumentsFromRawData, name);
  }

  async uploadDocument(paper: OfficialPaperInput, remoteId: string): Promise<Result<unknown>> {
    const body = paperBody(paper);
    // Seen in any tab before: none of them is the one that is being sent.
    const kept = documentsOf(await this.#storage.get(keptFor(remoteId)));
    // Collected before the request starts: a fetch during the upload could store the new paper,
    // which would then count as an old one.
    const seen = new Set(kept.map(({ id }) => id));
    const request = this.#http.post(papersOf(remoteId), body, { name });
    // The paper has arrived if the school holds one of the same type, with an unseen id and the
    // same values. For a licence of pictures `sub_data` is empty and `holds` is true of any paper,
    // so type and id alone decide.
    const answer = await this.#written(request, remoteId, (held) =>
      held.some((one) => one.type === body.type && !seen.has(one.id) && holds(one, body.sub_data)),
    );
    // One paper is enough to make the kept word false, without another summary.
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
    // The id is no help here, since the paper had it before; the corrected values are what shows
    // that the change was made.
    return this.#written(this.#http.put(address, body, { name }), remoteId, (held) =>
      held.some((one) => holds(one, body.sub_data)),
    );
  }

  deleteDocument(paperId: string, remoteId: string): Promise<Result<unknown>> {
    const request = this.#http.delete(`${papersOf(remoteId)}/${segment(paperId)}`, { name });
    // An empty list passes too: the paper is in it no longer.
    return this.#written(request, remoteId, (held) => held.every(({ id }) => id !== paperId));
  }

  /** A paper changes what the student may do: the account is read again. */
  restartInit(): void {
    // Not awaited, so the result of a write isn't held up by it.
    void this.#appInitService.runLightInit();
  }

  /**
   * `isDone` says, from the school's current list, whether the write took effect. It is handed to
   * `settle` inside `isHeld`, together with the answer, and a lost answer can so still end as a
   * success.
   */
  async #written(
    request: Promise<Result<unknown>>,
    remoteId: string,
    isDone: (held: readonly OfficialPaper[]) => boolean,
  ): Promise<Result<unknown>> {
    const isHeld = async () => {
      // This look leaves the stored list alone and, unlike the fetches, doesn't set `insist`.
      const list = await this.#http.get(papersOf(remoteId), { name });
      return readAnswer(list, (value) => isDone(buildDocumentsFromRawData(value)), name);
    };
    // Asked for before the wait, so that it dates from the time of sending and not from that of
    // the answer.
    const isHere = this.#current.presence();
    // Files take their time on a poor line: before they are there, a look tells nothing.
    const answer = await request;
    const outcome = await settle(Promise.resolve(answer), isHeld, { isHere });
    if (outcome.ok) this.restartInit();
    return outcome;
  }
}
