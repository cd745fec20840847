/*
 * Plays a booking whose answer is lost, and checks that a payment waits until it is clear whether
 * the school holds the test. A variable stands for the school's record: the faked post sets it
 * after a delay, and `isBookedFor` reads it. Fake timers move both that delay and the checks of
 * the reservation.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../core/errors/service-error';
import { StatsService } from '../../core/outlets/stats-service';
import { Notices } from '../../core/ports/notices';
import { AccountRecords } from '../../core/records/account-record';
import { recordsTestBed } from '../../core/records/testing';
import { failure, success } from '../../core/result';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { provideStudent } from '../../core/student/testing';
import { ExamenCodeService } from '../offered/examen-code-service';
import { type BookingEnd, CodeExamReservation } from './code-exam-reservation';
import { ExamBookingService } from './exam-booking-service';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

// At 20 s the booking turns up within the 68 s played here; 1e9 ms lies far beyond them, so it
// counts as never arriving.
test.each([
  ['arrives late', 20_000, false],
  ['never arrives', 1e9, true],
])('the next test is paid for only if a booking without an answer %s', async (_, works, pays) => {
  const first = { id: '1', starts_at: '2026-03-12T10:00:00+01:00', center: 'Lyon Gare' };
  let isBooked = false;
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12' }),
      provide(StatsService, { send: () => undefined }),
      provide(Notices, { toast: () => undefined }),
      provide(CreditStocksService, { reload: async () => undefined }),
      provide(ExamBookingService, { forgetPayment: async () => undefined }),
      provide(ExamenCodeService, {
        examensRecord: { reload: async () => undefined },
        // Reads the variable at each call, so a later check sees a booking that an earlier one
        // missed.
        isBookedFor: async () => success(isBooked),
      }),
    ],
  });
  recordsTestBed({
    post: async () => {
      setTimeout(() => (isBooked = true), works);
      // A 504 leaves open whether the booking went through, unlike a refusal with a reason.
      return failure(new ServiceError('E301', 'Lost', undefined, 504));
    },
  });
  TestBed.inject(AccountRecords).follow('12');
  const reservation = TestBed.inject(CodeExamReservation);
  const ends: BookingEnd[] = [];
  reservation.ends.subscribe((end) => ends.push(end));
  // Not awaited: its end may need the clock, which moves only below.
  void reservation.book(first);
  await vi.advanceTimersByTimeAsync(8000);
  // Called while the booking is still unknown; the promise is kept, as awaiting it before the
  // clock moves on could hang.
  const mayPay = reservation.mayPay();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await mayPay).toBe(pays);
  const unknown = { ended: 'unknown', test: first };
  // The unknown end is told first in both cases; a late arrival adds one "done", and not a second
  // from `mayPay`.
  expect(ends).toEqual(pays ? [unknown] : [unknown, { ended: 'done', test: first }]);
});
