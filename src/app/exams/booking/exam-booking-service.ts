import { inject, Service } from '@angular/core';
import { addDays, startOfDay } from 'date-fns';
import { TraceMethods } from '../../core/debug/trace-methods';
import { HttpService, type QueryParameters } from '../../core/http/http-service';
import { accountBase } from '../../core/http/own-servers';
import { dataList, documents, picked, readAnswer } from '../../core/records/documents';
import { success, type Result } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { DateService } from '../../core/util/date-service';
import type { Position } from '../../platform/map/position';
import {
  type CodeExamReservationBasket,
  type ExamCenter,
  firstDayOf,
  type Prefecture,
  type SessionsByDay,
} from './exam-center';

const name = 'ExamCode Service';
const SENT = 'Tue Mar 05 2024 09:05:00 GMT+0100';
const DAYS_AHEAD = 57;
const BASKET_LASTS = 600_000;
/** The operator is slow; after this time nobody waits for it any longer. */
const PATIENCE = 30_000;

/** Finds centres and slots of the theory test, and books one. */
@TraceMethods('ExamBookingService', { secret: ['fetchNearbyExamCentersByCoordinates'] })
@Service()
export class ExamBookingService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #dates = inject(DateService);
  #lastBooking: Promise<unknown> = Promise.resolve();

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
    return success(
      found.value.map((center) => ({
        ...center,
        first_session: this.#dates.write(firstDayOf(center.sessions), 'Mardi 05 Mars') || null,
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
    return found.ok ? success(found.value[0] ?? {}) : found;
  }

  createCodeExamReservation(sessionId: string): Promise<Result<unknown>> {
    return (this.#lastBooking = this.#book(sessionId));
  }

  /** A booking whose answer was cut off, as by a reload, may still be in the school's hands. */
  async mayStillBook(): Promise<boolean> {
    const sentAt = await this.#storage.get<number>(this.#sentKey);
    return sentAt !== null && Math.abs(Date.now() - sentAt) < PATIENCE;
  }

  /** A booking that an earlier visit sent may still be on its way. */
  async whenAnswered(): Promise<void> {
    await this.#lastBooking;
  }

  async keepBasket(choice: Omit<CodeExamReservationBasket, 'timestamp'>): Promise<void> {
    await this.#storage.set(this.#basketKey, { ...choice, timestamp: Date.now() });
  }

  /** Only once, and only while it is fresh. */
  async takeBasket(): Promise<CodeExamReservationBasket | null> {
    const key = this.#basketKey;
    const basket = await this.#storage.get<CodeExamReservationBasket>(key);
    if (!basket) return null;
    await this.#storage.remove(key);
    const isWhole = basket.selectedExamCenter && basket.selectedSession;
    return isWhole && Date.now() - basket.timestamp < BASKET_LASTS ? basket : null;
  }

  get #basketKey(): string {
    return `${this.#current.remoteId}-CodeExamReservationBasket`;
  }

  get #sentKey(): string {
    return `${this.#current.remoteId}-CodeExamReservationSentAt`;
  }

  async #book(sessionId: string): Promise<Result<unknown>> {
    const key = this.#sentKey;
    await this.#storage.set(key, Date.now());
    const options = { name, signal: AbortSignal.timeout(PATIENCE) };
    const body = { session_id: sessionId };
    const answer = await this.#http.post(`${accountBase()}/code_exams`, body, options);
    if (answer.ok || answer.error.status) await this.#storage.set(key, null);
    return answer;
  }

  async #search<T>(address: string, attached: QueryParameters): Promise<Result<readonly T[]>> {
    if (this.#current.isGuest()) return success([]);
    const signal = AbortSignal.timeout(PATIENCE);
    const answer = await this.#http.get(address, { attached, name, signal, insist: true });
    return readAnswer(answer, (found) => dataList(found) as readonly T[], name);
  }
}
