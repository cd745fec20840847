import { computed, inject, Service } from '@angular/core';
import { startOfDay } from 'date-fns';
import { TraceMethods } from '../../core/debug/trace-methods';
import { AccountRecord, ofAccount } from '../../core/records/account-record';
import { models } from '../../core/records/documents';
import type { Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { Clock } from '../../core/util/clock';
import { DateService } from '../../core/util/date-service';
import { ExamenCode, hasResult, openTest, type TheoryStanding } from './examen-code';

/** The student's theory tests. `CodeExamReservation` books one. */
@TraceMethods('ExamenCodeService')
@Service()
export class ExamenCodeService {
  readonly #dates = inject(DateService);
  readonly #current = inject(CurrentStudent);
  readonly #clock = inject(Clock);
  readonly #read = (date: string) => this.#dates.dateToFormatFr(date).getTime();

  readonly examensRecord = new AccountRecord<ExamenCode>({
    address: ofAccount('theory_tests'),
    key: 'examens',
    build: models(ExamenCode),
  });

  get examens(): readonly ExamenCode[] {
    return this.examensRecord.list();
  }

  /** For the cards of the home pages. */
  readonly standing = computed((): TheoryStanding => {
    const { loadEnded, known } = this.examensRecord;
    const test = this.openTest();
    const today = startOfDay(this.#clock.now()).getTime();
    return {
      state: loadEnded() ? (known() ? 'known' : 'failed') : 'coming',
      hasResult: this.#marked().length > 0,
      hasPassed: this.hasPassed(),
      isBooked: this.isBooked(),
      awaitsResult: test !== null && this.#read(test.date) < today,
    };
  });

  /** The test that is booked, or was taken and has no result yet. */
  openTest(): ExamenCode | null {
    return openTest(this.examens, this.#clock.now(), this.#read);
  }

  /** There is such a test; until the list has come, the profile's word counts. */
  isBooked(): boolean {
    if (this.openTest()) return true;
    const { known, error } = this.examensRecord;
    return (!known() || error() !== null) && this.#current.lifeCycle.isUserHasCodeBooked;
  }

  /** As the profile says, or the tests, which may be newer. */
  hasPassed(): boolean {
    return Boolean(this.#current.student?.codePassedAt) || this.#marked('success').length > 0;
  }

  /** Whoever has one to come, or has passed, is sold none: its wizard would only send them away. */
  needsNone(): boolean {
    return this.hasPassed() || this.isBooked();
  }

  /** When the student last failed; `-Infinity` for never. */
  failedAt(): number {
    return Math.max(...this.#marked('failed').map(({ date }) => this.#read(date)));
  }

  /** Whether the school, asked now, holds one for this very time. */
  isBookedFor(startsAt: string): Promise<Result<boolean>> {
    const start = this.#read(startsAt);
    const isOpen = (test: ExamenCode) => openTest([test], this.#clock.now(), this.#read) !== null;
    return this.examensRecord.isHeld((test) => isOpen(test) && this.#read(test.date) === start);
  }

  #marked(result?: ExamenCode['result']): readonly ExamenCode[] {
    const now = this.#clock.now().getTime();
    return this.examens.filter(
      (test) => hasResult(test, now, this.#read) && (!result || test.result === result),
    );
  }
}
