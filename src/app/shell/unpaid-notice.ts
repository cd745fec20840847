import { computed, inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { ConfigUserService } from '../core/config/config-user-service';
import { Notices } from '../core/ports/notices';
import { PurchasesState } from '../core/student/purchases-state';
import { CurrentStudent } from '../core/student/current-student';
import { SessionService } from '../core/student/session-service';
import { ToasterService } from '../ui/toast/toaster-service';
import { NavigationService } from './navigation/navigation-service';

/** Reminds of an unpaid instalment, and finds the one to settle. */
@Service()
export class UnpaidNotice {
  readonly #configUser = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #notices = inject(Notices);
  readonly #toasts = inject(ToasterService);
  readonly #session = inject(SessionService);
  readonly #navigation = inject(NavigationService);
  readonly #settled = new Subject<void>();

  /** The student is back from a web page, and owes nothing any more. */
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

  constructor() {
    this.#navigation.closedIframeObs$.subscribe(() => void this.#cameBack());
  }

  /**
   * It stays until the student acts; only once, and not while the modal about it is due. The page
   * that speaks of it itself has its buttons where the toast would lie.
   */
  async remind(): Promise<void> {
    if (this.#navigation.route.startsWith('impayes')) return;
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

  /** What the link "regulariserPayment" needs; null when no plan has failed. */
  async planToSettle(): Promise<{ ppu: string } | null> {
    await this.#configUser.update(this.#student.student, { outstandingPayment: true });
    await this.#purchases.whenLoaded();
    const plan = this.failedPlan();
    return plan ? { ppu: encodeURIComponent(plan) } : null;
  }

  /** The student may have paid and closed the page without a word from it. */
  async #cameBack(): Promise<void> {
    if (!this.#student.owes) return;
    await this.#session.isSignedInHard();
    if (this.#student.owes) return;
    void this.#purchases.reload({ quietly: true });
    await this.clearReminders();
    this.#settled.next();
  }
}
