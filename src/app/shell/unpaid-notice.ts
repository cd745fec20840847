import { computed, inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { ConfigUserService } from '../core/config/config-user-service';
import type { NavigationOptions } from '../core/ports/links';
import { Notices } from '../core/ports/notices';
import { PaymentsService } from '../core/records/payments-service';
import { PurchasesState } from '../core/student/purchases-state';
import { CurrentStudent } from '../core/student/current-student';
import { SessionService } from '../core/student/session-service';
import { success } from '../core/result';
import { ToasterService } from '../ui/toast/toaster-service';
import { Checkout, NOTHING_TO_PAY } from './checkout/checkout';
import { NavigationService } from './navigation/navigation-service';

/** Reminds of an unpaid instalment, and finds the one to settle. */
@Service()
export class UnpaidNotice {
  readonly #configUser = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #payments = inject(PaymentsService).paymentsRecord;
  readonly #notices = inject(Notices);
  readonly #toasts = inject(ToasterService);
  readonly #session = inject(SessionService);
  readonly #navigation = inject(NavigationService);
  readonly #settled = new Subject<boolean>();

  /** The student owes nothing any more; true when that came of a payment on this device. */
  readonly settled$ = this.#settled.asObservable();

  /** The id of the last plan that has a failed instalment. */
  readonly failedPlan = computed(
    () =>
      this.#purchases
        .summary()
        .payments.filter(
          ({ payment_plan_user, payment_plan_user_id }) =>
            payment_plan_user?.data?.attributes?.status === 'failed' && payment_plan_user_id,
        )
        .at(-1)?.payment_plan_user_id ?? null,
  );

  /** To the payment of that instalment. */
  readonly checkout = new Checkout({
    sold: 'instalment',
    isSettled: async () => {
      const [payments] = await Promise.all([
        this.#payments.reload({ fresh: true, quietly: true }),
        this.#session.isSignedInHard(),
      ]);
      return payments.ok ? success(!this.failedPlan() || !this.#student.owes) : payments;
    },
    settled: async (hasPaid) => {
      if (!hasPaid) this.#notices.toast(NOTHING_TO_PAY);
      await this.clearReminders();
      this.#settled.next(hasPaid);
    },
  });

  /**
   * It stays until the student acts; only once, and not while the modal about it is due. The page
   * that speaks of it itself has its buttons where the toast would lie.
   */
  async remind(): Promise<void> {
    if (this.#navigation.route.startsWith('impayes')) return;
    // It may be paid already: then that is being checked.
    await this.checkout.look();
    if (this.checkout.state()) return;
    let due = false;
    await this.#configUser.update(this.#student.student, (now) => {
      due = !now.impayesStickyToasterShown && !now.outstandingPaymentModalShown;
      return due ? { impayesStickyToasterShown: true, outstandingPayment: true } : {};
    });
    if (!due) return;
    this.#notices.toast({
      text: 'Une de tes échéances de paiement semble avoir échoué.',
      type: 'sticky',
      kind: 'failed',
      ctaText: 'PAYER',
      ctaLink: 'regulariserPayment',
    });
  }

  /** For a page that speaks of it itself: all lasting toasts go, and this one may come again. */
  async clearReminders(): Promise<void> {
    this.#toasts.removeSticky();
    await this.#configUser.update(this.#student.student, { impayesStickyToasterShown: false });
  }

  /** The modal about it has told enough; from now on a toast reminds. */
  async modalClosed(): Promise<void> {
    let told = false;
    await this.#configUser.update(this.#student.student, ({ outstandingPaymentModalShown }) => {
      told = outstandingPaymentModalShown;
      return { outstandingPaymentModalShown: false };
    });
    if (told) await this.remind();
  }

  /** Opens the payment, unless it may have been made already: then the page about it says so. */
  async settle(options?: NavigationOptions): Promise<void> {
    await this.checkout.pay(async () => {
      await this.#configUser.update(this.#student.student, { outstandingPayment: true });
      const ppu = encodeURIComponent(this.failedPlan() ?? '');
      await this.#navigation.open('regulariserPayment', { ...options, ppu });
    });
    if (this.checkout.state()) await this.#navigation.open('impayes');
  }
}
