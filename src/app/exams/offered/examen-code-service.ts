import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { AccountRecord, ofAccount } from '../../core/records/account-record';
import { models } from '../../core/records/documents';
import type { Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { DateService } from '../../core/util/date-service';
import { ExamenCode, hasResult, isBookedAhead } from './examen-code';

/** The student's theory tests. `CodeExamReservation` books one. */
@TraceMethods('ExamenCodeService')
@Service()
export class ExamenCodeService {
  readonly #dates = inject(DateService);
  readonly #current = inject(CurrentStudent);
  readonly #read = (date: string) => this.#dates.dateToFormatFr(date).getTime();

  readonly examensRecord = new AccountRecord<ExamenCode>({
    address: ofAccount('theory_tests'),
    key: 'examens',
    build: models(ExamenCode),
  });

  get examens(): readonly ExamenCode[] {
    return this.examensRecord.list();
  }

  /** The test that is booked and still to come. */
  bookedAhead(now = Date.now()): ExamenCode | null {
    return this.examens.find((test) => isBookedAhead(test, now, this.#read)) ?? null;
  }

  /** There is such a test; while the list does not come, the profile's word counts. */
  isBooked(now = Date.now()): boolean {
    if (this.bookedAhead(now)) return true;
    return this.examensRecord.error() !== null && this.#current.lifeCycle.isUserHasCodeBooked;
  }

  /** Whether the school, asked now, holds one for this very time. */
  isBookedFor(startsAt: string): Promise<Result<boolean>> {
    const start = this.#read(startsAt);
    return this.examensRecord.isHeld(
      (test) => isBookedAhead(test, Date.now(), this.#read) && this.#read(test.date) === start,
    );
  }

  /** The tests that were passed or failed. */
  withResult(now = Date.now()): readonly ExamenCode[] {
    return this.examens.filter((test) => hasResult(test, now, this.#read));
  }
}
