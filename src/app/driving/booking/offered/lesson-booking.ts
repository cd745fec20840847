import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { CostlyAct, type Ending } from '../../../core/http/costly-act';
import { mayHaveArrived } from '../../../core/http/settle';
import { Notices } from '../../../core/ports/notices';
import { AccountRecords } from '../../../core/records/account-record';
import type { Result } from '../../../core/result';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { DateService } from '../../../core/util/date-service';
import type { DrivingLesson } from '../../lessons/offered/driving-lesson';
import { LessonsService } from '../../lessons/offered/lessons-service';
import { type AskedLesson, bookingRequest, isAsked } from './asked-lesson';
import { ReserverLeconService } from './reserver-lecon-service';
import { OPEN_BOOKING } from './start-booking';

/** Books lessons, each once, and tells what became of one that nobody was waiting for any more. */
@Service()
export class LessonBooking {
  readonly #service = inject(ReserverLeconService);
  readonly #lessons = inject(LessonsService);
  readonly #records = inject(AccountRecords);
  readonly #stocks = inject(CreditStocksService);
  readonly #notices = inject(Notices);
  readonly #dates = inject(DateService);
  readonly #cameOut = new Subject<{ lesson: AskedLesson; isDone: boolean }>();
  readonly #act = new CostlyAct<AskedLesson>({
    key: OPEN_BOOKING,
    send: async (lesson) => {
      this.#answer = null;
      return (this.#answer = await this.#service.sendLesson(bookingRequest(lesson, this.#dates)));
    },
    isHeld: (lesson) => this.#lessons.lessonsRecord.isHeld((held) => this.#isIt(held, lesson)),
    cameOut: (lesson, isDone) => {
      if (isDone) this.#refresh();
      this.tell(lesson, isDone);
      this.#cameOut.next({ lesson, isDone });
    },
  });

  /** Of the servers, to the lesson that was sent last. */
  #answer: Result<unknown> | null = null;

  /** The earlier lesson that has to be known first. */
  readonly checking = this.#act.checking;
  /** A booking that was not known has become a lesson after all, or has not. */
  readonly cameOut = this.#cameOut.asObservable();

  async book(lesson: AskedLesson): Promise<Ending<AskedLesson>> {
    const ending = await this.#act.do(lesson);
    if (ending.ended === 'done' || ending.ended === 'earlier') this.#refresh();
    return ending;
  }

  /** Once the list of lessons, and not an answer, has told that it is booked: what stands there. */
  found(lesson: AskedLesson): DrivingLesson | undefined {
    if (this.#answer?.ok) return undefined;
    return this.#lessons.lessons.find((held) => this.#isIt(held, lesson));
  }

  /** Goes on with a booking from before a reload. */
  follow(): Promise<void> {
    return this.#act.follow();
  }

  /** For who is elsewhere by now. */
  tell(lesson: AskedLesson, isDone: boolean): void {
    this.#notices.toast({
      text: isDone
        ? `Ta leçon du ${this.when(lesson)} est bien réservée\u00a0!`
        : `Ta leçon du ${this.when(lesson)} n’a pas été réservée. Tu peux réessayer.`,
      kind: isDone ? 'done' : 'failed',
      duration: 8000,
    });
  }

  /** "mardi 5 mars à 10h" */
  when({ start }: AskedLesson): string {
    const [day, hour] = (['mardi 5 mars', '09h or 09h05'] as const).map((form) =>
      this.#dates.write(start, form),
    );
    return `${day} à ${hour}`;
  }

  #isIt(held: DrivingLesson, lesson: AskedLesson): boolean {
    const answer = this.#answer;
    return isAsked(held, lesson, answer !== null && !answer.ok && !mayHaveArrived(answer.error));
  }

  /** The lesson is booked, whatever becomes of this. */
  #refresh(): void {
    this.#records.reloadAll({ quietly: true });
    void this.#stocks.reload({ quietly: true });
  }
}
