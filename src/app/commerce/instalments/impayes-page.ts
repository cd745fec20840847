import { Component, computed, inject } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { NetworkService } from '../../core/network/network-service';
import { PaymentsService } from '../../core/records/payments-service';
import { CurrentStudent } from '../../core/student/current-student';
import { BasePage } from '../../shell/page/base-page';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { UnpaidNotice } from '../../shell/unpaid-notice';
import { QrnPicture } from '../../ui';

/** Where a frozen account lands until its failed instalment is settled. */
@TraceMethods('ImpayesPage')
@Component({
  selector: 'impayes-page',
  imports: [PageFrame, QrnPicture],
  templateUrl: './impayes-page.html',
  styleUrl: './message.css',
})
export class ImpayesPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #network = inject(NetworkService);
  readonly #unpaid = inject(UnpaidNotice);
  #wentToSettle = false;

  protected readonly payments = inject(PaymentsService).paymentsRecord;
  protected readonly ppu = this.#unpaid.failedPlan;
  protected readonly planDidNotCome = computed(() => !this.ppu() && this.payments.error() !== null);

  constructor() {
    super();
    this.follow(this.#unpaid.settled$.subscribe(() => this.#leaveIfFree()));
  }

  protected async load(): Promise<void> {
    this.#leaveIfFree();
    await this.#unpaid.clearReminders();
  }

  protected async goToRegulariser(): Promise<void> {
    // Back to this page, not straight to the payment: that would end on the offline page.
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    const plan = await this.whileHere(this.#unpaid.planToSettle());
    if (!plan) return;
    this.#wentToSettle = true;
    await this.openLink('regulariserPayment', plan);
  }

  #leaveIfFree(): void {
    const { student, lifeCycle, owes } = this.#current;
    if (owes || (lifeCycle.isFrozen && !student?.subStatus)) return;
    const hasPaid = this.#wentToSettle && !lifeCycle.isFrozen && !lifeCycle.isUserGuest;
    void this.navigationService.goOn(hasPaid ? 'paiement-confirmation' : 'dashboard');
  }
}
