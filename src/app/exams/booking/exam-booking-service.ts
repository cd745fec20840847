/*
 * Asks the school's server for centres and slots, and keeps the chosen slot in the tab's storage
 * while a checkout is open. The searches share one helper that spares guests the request, and they
 * return a `Result` instead of throwing on a failed answer. The basket is stored per account and
 * counts only together with an open checkout for the same slot, so recalling it reads both stores.
 */
import { inject, Service } from '@angular/core';
import { addDays, startOfDay } from 'date-fns';
import { TraceMethods } from '../../core/debug/trace-methods';
import { HttpService, type QueryParameters } from '../../core/http/http-service';
import { accountBase } from '../../core/http/own-servers';
import { dataList, documents, picked, readAnswer } from '../../core/records/documents';
import { success, type Result } from '../../core/result';
import { tabStorage } from '../../core/store/tab-storage';
import { CurrentStudent } from '../../core/student/current-student';
import { DateService } from '../../core/util/date-service';
import type { Position } from '../../platform/map/position';
import { type OpenCheckout, OpenCheckouts } from '../../shell/checkout/open-checkouts';
import {
  type CodeExamReservationBasket,
  type ExamCenter,
  firstDayOf,
  type Prefecture,
  type SessionsByDay,
} from './exam-center';

const name = 'ExamCode Service';
/**
 * A sample date that shows `write` the form to use; the session search sends its limits this way.
 */
const SENT = 'Tue Mar 05 2024 09:05:00 GMT+0100';
/**
 * Counted from today, while the search starts tomorrow: 1 + 8 × 7 = 57. On 1 March at 15:00 it
 * runs from 2 March at 0:00 to 27 April at 15:00.
 */
const DAYS_AHEAD = 57;

/** Finds centres and slots of the theory test, and keeps the choice while the student pays for it. */
@TraceMethods('ExamBookingService', { secret: ['fetchNearbyExamCentersByCoordinates'] })
@Service()
export class ExamBookingService {
  readonly #http = inject(HttpService);
  readonly #current = inject(CurrentStudent);
  readonly #dates = inject(DateService);
  readonly #checkouts = inject(OpenCheckouts);

  /** For a search by department; the wizard asks by address. */
  async fetchPrefectures(): Promise<Result<readonly Prefecture[]>> {
    const build = documents(
      ({ id, attributes }) =>
        ({ id, ...picked(attributes, ['department', 'number']) }) as Prefecture,
    );
    return readAnswer(await this.#http.get(`${accountBase()}/prefectures`, { name }), build, name);
  }

  fetchNearbyExamCenters(prefectureId: string): Promise<Result<readonly unknown[]>> {
    return this.#search(`${accountBase()}/code_exams/sites`, { prefecture_id: prefectureId });
  }

  /** Each with its next free day. */
  async fetchNearbyExamCentersByCoordinates(near: Position): Promise<Result<ExamCenter[]>> {
    const found = await this.#search<ExamCenter>(`${accountBase('3')}/code_exam_centers`, {
      latitude: near.lat,
      longitude: near.lng,
    });
    if (!found.ok) return found;
    // The day is the first key of `sessions`, so it is the earliest only if the server lists the
    // days in order. "2024-02-05" becomes "Lundi 05 Février"; an empty text becomes null.
    return success(
      found.value.map((center) => ({
        ...center,
        first_session: this.#dates.write(firstDayOf(center.sessions), 'Mardi 05 mars') || null,
      })),
    );
  }

  /** From tomorrow on, for eight weeks. */
  async fetchExamCentersSessions({ id_laposte }: ExamCenter): Promise<Result<SessionsByDay>> {
    const now = this.#dates.now();
    const found = await this.#search<SessionsByDay>(`${accountBase()}/code_exams/sessions`, {
      id_laposte,
      date_min: this.#dates.write(startOfDay(addDays(now, 1)), SENT),
      date_max: this.#dates.write(addDays(now, DAYS_AHEAD), SENT),
    });
    // The days come as one object inside a list. An empty list, which guests get too, means no
    // free slots and is no failure.
    return found.ok ? success(found.value[0] ?? {}) : found;
  }

  /** The checkout opens: a browser shows it in our place. */
  keepBasket(choice: CodeExamReservationBasket): void {
    tabStorage.set(this.#basketKey, choice);
  }

  /** While its payment may come. A reload finds it again, until it is forgotten. */
  async recallBasket(): Promise<CodeExamReservationBasket | null> {
    const basket = tabStorage.get<CodeExamReservationBasket>(this.#basketKey);
    // Both ids are compared as text, because the checkout keeps its slot as a string. Without a
    // basket the result is null, whatever the checkouts say.
    const isPaidFor = (one: OpenCheckout) =>
      this.#checkouts.isFromHere(one) && one.slot === String(basket?.selectedSession.id);
    return (await this.#checkouts.list()).some(isPaidFor) ? basket : null;
  }
  forgetBasket(): void {
    tabStorage.remove(this.#basketKey);
  }
  /** A test is booked: the next one has a fee of its own. */
  async forgetPayment(): Promise<void> {
    // The basket goes before the first await, so it is gone at once even for callers that do not
    // wait. Checkouts for anything but the theory test stay.
    this.forgetBasket();
    await this.#checkouts.drop(({ sold }) => sold === 'codeExam');
  }

  /**
   * Built anew at each use, so after a change of account the tab does not offer one student's
   * choice to another.
   */
  get #basketKey(): string {
    return `${this.#current.remoteId}-CodeExamReservationBasket`;
  }

  async #search<T>(address: string, attached: QueryParameters): Promise<Result<readonly T[]>> {
    // A guest gets an empty success, which callers cannot tell from a search that found nothing.
    if (this.#current.isGuest()) return success([]);
    const answer = await this.#http.get(address, { attached, name, insist: true });
    // `T` is only a cast: nothing here checks the fields of what the server sent.
    return readAnswer(answer, (found) => dataList(found) as readonly T[], name);
  }
}
