import { computed, inject, linkedSignal, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import type { NavigationOptions } from '../../core/ports/links';
import { Notices } from '../../core/ports/notices';
import { PaymentsService } from '../../core/records/payments-service';
import { success } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { NavigationService } from '../navigation/navigation-service';
import { PendingLink } from '../navigation/pending-link';
import { UnpaidNotice } from '../unpaid-notice';
import { Checkout, NOTHING_TO_PAY } from './checkout';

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
  readonly #settled = new Subject<void>();

  /** The student owes nothing any more. */
  readonly settled$ = this.#settled.asObservable();
  readonly #hasPaid = linkedSignal({
    source: computed(() => this.#student.remoteId),
    computation: () => false,
  });
  /** That came of a payment on this device. */
  readonly hasPaid = this.#hasPaid.asReadonly();

  readonly checkout = new Checkout({
    sold: 'instalment',
    isSettled: async (open) => {
      const [payments] = await Promise.all([
        this.#payments.reload({ fresh: true, quietly: true }),
        this.#session.isSignedInHard({ quietly: true }),
      ]);
      // After a payment the account may wake up a little later than its plan.
      const isFree = !this.#student.owes || (!open && !this.#unpaid.failedPlan());
      return payments.ok ? success(isFree) : payments;
    },
    settled: async (hasPaid) => {
      if (!hasPaid) this.#notices.toast(NOTHING_TO_PAY);
      this.#hasPaid.set(hasPaid);
      await this.#unpaid.clearReminders();
      this.#settled.next();
    },
  });

  /** Opens the payment, unless it may have been made already: then the page about it says so. */
  async settle(options?: NavigationOptions): Promise<void> {
    const { route } = this.#navigation;
    let opens = false;
    const open = async () => {
      opens = true;
      if (route !== this.#navigation.route) return;
      await this.#configUser.update(this.#student.student, { outstandingPayment: true });
      const ppu = encodeURIComponent(this.#unpaid.failedPlan() ?? '');
      await this.#navigation.open('regulariserPayment', { ...options, ppu });
    };
    // Whoever taps a reminder sees that it counted.
    await this.#pending.wait('instalment', () => this.checkout.pay(open));
    const isHere = route === this.#navigation.route;
    if (!opens && isHere && this.checkout.state()) await this.#navigation.open('impayes');
  }
}
