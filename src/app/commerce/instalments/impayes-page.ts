/*
 * Keeps a student here while an instalment is owed and sends him on once he is free. Two paths
 * lead to that decision: load, after looking for a payment just made, and the arrived stream, for
 * checkouts that come in while the page is open. Both end in #leaveIfFree, which also picks the
 * destination. goToRegulariser starts the settlement and leaves that decision to them.
 */
import { Component, computed, inject } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { NetworkService } from '../../core/network/network-service';
import { PaymentsService } from '../../core/records/payments-service';
import { CurrentStudent } from '../../core/student/current-student';
import { BasePage } from '../../shell/page/base-page';
import { CheckoutNotice } from '../../shell/checkout/checkout-notice';
import { Checkouts } from '../../shell/checkout/checkouts';
import { InstalmentCheckout } from '../../shell/checkout/instalment-checkout';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { UnpaidNotice } from '../../shell/unpaid-notice';
import { QrnPicture } from '../../ui';

/** Where a frozen account lands until its failed instalment is settled. */
@TraceMethods('ImpayesPage')
@Component({
  selector: 'impayes-page',
  imports: [CheckoutNotice, PageFrame, QrnPicture],
  templateUrl: './impayes-page.html',
  styleUrl: './message.css',
})
export class ImpayesPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #network = inject(NetworkService);
  readonly #unpaid = inject(UnpaidNotice);
  readonly #instalment = inject(InstalmentCheckout);
  readonly #checkouts = inject(Checkouts);
  #hasPaid = false;

  protected readonly payments = inject(PaymentsService).paymentsRecord;
  protected readonly ppu = this.#unpaid.failedPlan;
  /**
   * A known plan outweighs an error of the payments record, since the page then has what it needs
   * to show.
   */
  protected readonly planDidNotCome = computed(() => !this.ppu() && this.payments.error() !== null);

  /** Until the page has looked for a payment that was just made, too. */
  protected readonly isWaiting = computed(
    () => !this.loaded() || this.#checkouts.busy() || (!this.ppu() && !this.payments.loadEnded()),
  );

  constructor() {
    super();
    this.follow(
      this.#checkouts.arrived.subscribe(({ sold }) => {
        // Once true it stays true: a later arrival of another kind must not undo it. It is set
        // before #leaveIfFree, which chooses the destination by it.
        this.#hasPaid ||= sold === 'instalment';
        this.#leaveIfFree();
      }),
    );
  }

  protected async load(): Promise<void> {
    // Awaited first, so that the decision below is taken after the search for a payment.
    await this.whileHere(this.#checkouts.look());
    this.#leaveIfFree();
    await this.#unpaid.clearReminders();
  }

  protected async goToRegulariser(): Promise<void> {
    // Back to this page, not straight to the payment: that would end on the offline page.
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    await this.#instalment.settle();
  }

  #leaveIfFree(): void {
    const { student, lifeCycle, owes } = this.#current;
    // A debt keeps the student here, and so does a frozen account without a subStatus. A frozen
    // one with a subStatus may leave, but isAwake is then false, so it goes to the dashboard even
    // after a payment.
    if (owes || (lifeCycle.isFrozen && !student?.subStatus)) return;
    const isAwake = !lifeCycle.isFrozen && !lifeCycle.isUserGuest;
    void this.navigationService.goOn(
      this.#hasPaid && isAwake ? 'paiement-confirmation' : 'dashboard',
    );
  }
}
