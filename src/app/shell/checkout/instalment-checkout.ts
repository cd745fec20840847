/*
 * Takes a failed instalment through the shared Checkouts service, which gets two callbacks: one
 * tells whether payment is still needed, the other opens the payment page. The outcome decides
 * whether the student gets a notice and is led to the page about unpaid instalments. Apart from
 * that, arrivals reported by Checkouts refresh the payments and clear the reminders, whoever
 * started the checkout.
 */
import { inject, Service } from '@angular/core';
import { filter } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import type { NavigationOptions } from '../../core/ports/links';
import { Notices } from '../../core/ports/notices';
import { PaymentsService } from '../../core/records/payments-service';
import { success, type Result } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { NavigationService } from '../navigation/navigation-service';
import { PendingLink } from '../navigation/pending-link';
import { UnpaidNotice } from '../unpaid-notice';
import { Checkouts, NOTHING_TO_PAY } from './checkouts';

/** Settles the instalment that has failed: once, from wherever it is asked for. */
@Service()
export class InstalmentCheckout {
  readonly #unpaid = inject(UnpaidNotice);
  readonly #configUser = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  readonly #payments = inject(PaymentsService).paymentsRecord;
  readonly #notices = inject(Notices);
  readonly #session = inject(SessionService);
  readonly #navigation = inject(NavigationService);
  readonly #pending = inject(PendingLink);
  readonly #checkouts = inject(Checkouts);

  constructor() {
    // Arrivals of other things sold are passed over. Neither task is awaited, so they run side by
    // side.
    this.#checkouts.arrived.pipe(filter(({ sold }) => sold === 'instalment')).subscribe(() => {
      void this.#payments.reload({ quietly: true });
      void this.#unpaid.clearReminders();
    });
  }

  /** It is paid, and does not count yet. */
  async isAwaited(): Promise<boolean> {
    // The look must end first, since the answer rests on what it has found.
    await this.#checkouts.look();
    return this.#checkouts.isAwaited('instalment');
  }

  async settle(options?: NavigationOptions): Promise<void> {
    // A wait that yields nothing counts as not settled, so the payment goes ahead.
    const end = await this.#checkouts.pay({
      sold: 'instalment',
      // Whoever taps a reminder sees that it counted.
      isNeedless: async () =>
        (await this.#pending.wait('instalment', () => this.#isSettled())) ?? success(false),
      open: () => this.#open(options),
    });
    if (end === 'needless') {
      this.#notices.toast(NOTHING_TO_PAY);
      await this.#unpaid.clearReminders();
    }
    // The page about it tells more.
    if (end === 'needless' || end === 'awaited') await this.#navigation.open('impayes');
  }

  async #isSettled(): Promise<Result<boolean>> {
    // Both must end before the student and the failed plan are read below. Only the payments'
    // result is kept.
    const [payments] = await Promise.all([
      this.#payments.reload({ fresh: true, quietly: true }),
      this.#session.isSignedInHard({ quietly: true }),
    ]);
    // A failed reading is handed on as it is, not taken for a debt. Otherwise one sign is enough:
    // a student who still owes but has no failed plan counts as settled.
    return payments.ok ? success(!this.#student.owes || !this.#unpaid.failedPlan()) : payments;
  }

  async #open(options?: NavigationOptions): Promise<void> {
    await this.#configUser.update(this.#student.student, { outstandingPayment: true });
    // Encoded for use in an address: a plan "a b" becomes "a%20b". Without a failed plan it is
    // empty.
    const ppu = encodeURIComponent(this.#unpaid.failedPlan() ?? '');
    // ppu comes after the spread, so it wins over one in the options.
    await this.#navigation.open('regulariserPayment', { ...options, ppu });
  }
}
