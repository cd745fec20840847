import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { AccountRecord, ofAccount } from '../../core/records/account-record';
import { models } from '../../core/records/documents';
import { DateService } from '../../core/util/date-service';
import { ExamenCode, hasResult, isBookedAhead } from './examen-code';

/** The student's theory tests. `ExamBookingService` books one. */
@TraceMethods('ExamenCodeService')
@Service()
export class ExamenCodeService {
  readonly #dates = inject(DateService);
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

  /** The tests that were passed or failed. */
  withResult(now = Date.now()): readonly ExamenCode[] {
    return this.examens.filter((test) => hasResult(test, now, this.#read));
  }
}
