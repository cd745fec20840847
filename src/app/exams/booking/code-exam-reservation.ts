import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { TraceMethods } from '../../core/debug/trace-methods';
import { ServiceError } from '../../core/errors/service-error';
import { CostlyAct } from '../../core/http/costly-act';
import { HttpService } from '../../core/http/http-service';
import { accountBase } from '../../core/http/own-servers';
import { StatsService } from '../../core/outlets/stats-service';
import { Notices } from '../../core/ports/notices';
import { failure, type Result } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { StudentStore } from '../../core/student/student-store';
import { DateService } from '../../core/util/date-service';
import { ExamenCodeService } from '../offered/examen-code-service';
import { OPEN_RESERVATION } from '../offered/start-reservation';
import type { AskedTest, BookedTest } from './exam-center';
import { ExamBookingService } from './exam-booking-service';
import { hasReason } from './wizard-rules';

/** How a booking ended. "lost": its answer never came, and the school does not hold it. */
export type BookingEnd =
  | { ended: 'done' | 'unknown' | 'lost'; test: AskedTest }
  | { ended: 'refused'; test: AskedTest; error: ServiceError };

/** Books theory tests: each once, and never one beside another that may have arrived. */
@TraceMethods('CodeExamReservation')
@Service()
export class CodeExamReservation {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #store = inject(StudentStore);
  readonly #credits = inject(CreditStocksService);
  readonly #tests = inject(ExamenCodeService);
  readonly #booking = inject(ExamBookingService);
  readonly #stats = inject(StatsService);
  readonly #notices = inject(Notices);
  readonly #dates = inject(DateService);
  readonly #act = new CostlyAct<AskedTest>({
    key: OPEN_RESERVATION,
    send: (test) => this.#send(test),
    isHeld: ({ starts_at }) => this.#tests.isBookedFor(starts_at),
    cameOut: (test, isDone) => this.#tell({ ended: isDone ? 'done' : 'lost', test }),
  });
  readonly #ends = new Subject<BookingEnd>();

  /** An earlier booking, of which the next one or a payment has to know first. */
  readonly checking = this.#act.checking;
  /** Each end, however late. While no booking page listens, a notice tells it. */
  readonly ends = this.#ends.asObservable();

  async book(test: AskedTest): Promise<void> {
    const isHere = this.#current.presence();
    const ending = await this.#act.do(test);
    if (!isHere()) return;
    if (ending.ended === 'refused') this.#tell({ ...ending, test });
    else if (ending.ended === 'unknown') this.#tell({ ended: 'unknown', test: ending.what });
    else this.#tell({ ended: 'done', test: 'what' in ending ? ending.what : test });
  }

  /** False while an earlier booking may have taken the credit: its end is told. */
  async mayPay(): Promise<boolean> {
    const earlier = await this.#act.whenKnown();
    if (!earlier || !('what' in earlier)) return true;
    this.#tell({ ended: earlier.ended === 'earlier' ? 'done' : 'unknown', test: earlier.what });
    return false;
  }

  /** A reload cuts off a booking's answer, not the booking. */
  follow(): void {
    void this.#act.follow();
  }

  /** The test that is booked; null when the school says only that there is one. */
  async held(): Promise<BookedTest | null> {
    const held = this.#tests.openTest();
    if (!held) return null;
    const asked = await this.#storage.get<AskedTest>(this.#askedKey);
    const time = (date: string) => this.#dates.dateToFormatFr(date).getTime();
    const isThis = asked && time(asked.starts_at) === time(held.date);
    return isThis ? asked : { starts_at: held.date };
  }

  /** "lundi 05 février à 09h30 (Lyon Gare)" */
  inWords({ starts_at, center }: BookedTest): string {
    const write = this.#dates.write.bind(this.#dates, starts_at);
    return `${write('mardi 05 mars')} à ${write('09h05')}${center ? ` (${center})` : ''}`;
  }

  notice({ ended, test }: BookingEnd): void {
    const isDone = ended === 'done';
    const end = isDone ? 'est bien réservé\u00a0!' : 'n’a pas été réservé. Tu peux réessayer.';
    const text = `Ton examen du ${this.inWords(test)} ${end}`;
    this.#notices.toast({ text, kind: isDone ? 'done' : 'failed', duration: 8000 });
  }

  /** The school's list has no centres: the last one asked for says which it was. */
  get #askedKey(): string {
    return `${this.#current.remoteId}-CodeExamAsked`;
  }

  async #send(test: AskedTest): Promise<Result<unknown>> {
    await this.#storage.set(this.#askedKey, test);
    const body = { session_id: test.id };
    const answer = await this.#http.post(`${accountBase()}/code_exams`, body, {
      name: 'Theory test booking',
    });
    if (answer.ok || !hasReason(answer.error)) return answer;
    // A reason is a "no", also under a status that says nothing.
    const { errorMessage, body: reason } = answer.error;
    return failure(new ServiceError('E301', errorMessage, answer.error, 422, reason));
  }

  #tell(end: BookingEnd): void {
    // The student chooses anew.
    if (end.ended === 'refused') this.#booking.forgetBasket();
    if (end.ended === 'done') {
      this.#stats.send({ name: 'user:code_exam_booked' });
      void this.#tests.examensRecord.reload({ quietly: true });
      void this.#credits.reload({ quietly: true });
      void this.#store.change({ hasCodeBooked: true }, this.#current.remoteId);
      void this.#booking.forgetPayment();
    }
    if (!this.#ends.observed && end.ended !== 'unknown') this.notice(end);
    this.#ends.next(end);
  }
}
