import { computed, inject, Injector, Service } from '@angular/core';
import { ConfigUserService } from '../core/config/config-user-service';
import type { NavigationOptions } from '../core/ports/links';
import { Notices } from '../core/ports/notices';
import { PurchasesState } from '../core/student/purchases-state';
import { CurrentStudent } from '../core/student/current-student';
import { ToasterService } from '../ui/toast/toaster-service';
import type { InstalmentCheckout } from './checkout/instalment-checkout';
import { NavigationService } from './navigation/navigation-service';

/** Reminds of an unpaid instalment, and finds the one to settle. */
@Service()
export class UnpaidNotice {
  readonly #configUser = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #notices = inject(Notices);
  readonly #toasts = inject(ToasterService);
  readonly #navigation = inject(NavigationService);
  readonly #injector = inject(Injector);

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

  /**
   * It stays until the student acts; only once, and not while the modal about it is due. The page
   * that speaks of it itself has its buttons where the toast would lie.
   */
  async remind(): Promise<void> {
    // It may be paid already: then that is being checked.
    if (await (await this.#instalment())?.isAwaited()) return;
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

  /** The modal about it has told enough; from now on a toast reminds, whose code no modal waits for. */
  async modalClosed(): Promise<void> {
    let told = false;
    await this.#configUser.update(this.#student.student, ({ outstandingPaymentModalShown }) => {
      told = outstandingPaymentModalShown;
      return { outstandingPaymentModalShown: false };
    });
    if (told) void this.remind();
  }

  async settle(options?: NavigationOptions): Promise<void> {
    const instalment = await this.#instalment();
    // Should that code not come, the page about it says what to do.
    await (instalment ? instalment.settle(options) : this.#navigation.open('impayes'));
  }

  /** Only who owes something needs its code. */
  async #instalment(): Promise<InstalmentCheckout | null> {
    const code = await import('./checkout/instalment-checkout').catch(() => null);
    return code && this.#injector.get(code.InstalmentCheckout);
  }
}
