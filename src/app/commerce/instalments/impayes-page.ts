import { Component, computed, inject } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { PaymentsService } from '../../core/records/payments-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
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
  readonly #session = inject(SessionService);
  readonly #unpaid = inject(UnpaidNotice);
  #wentToSettle = false;

  protected readonly payments = inject(PaymentsService).paymentsRecord;
  protected readonly ppu = this.#unpaid.failedPlan;
  protected readonly planDidNotCome = computed(() => !this.ppu() && this.payments.error() !== null);

  constructor() {
    super();
    this.follow(this.navigationService.closedIframeObs$.subscribe(() => void this.#cameBack()));
  }

  protected async load(): Promise<void> {
    this.#leaveIfFree();
    await this.#unpaid.clearReminders();
  }

  protected async goToRegulariser(): Promise<void> {
    const plan = await this.whileHere(this.#unpaid.planToSettle());
    if (!plan) return;
    this.#wentToSettle = true;
    await this.openLink('regulariserPayment', plan);
  }

  /** The student may have paid and closed the page without a word from it. */
  async #cameBack(): Promise<void> {
    await this.whileHere(this.#session.isSignedInHard());
    if (!this.#current.owes) void this.payments.reload();
    await this.load();
  }

  #leaveIfFree(): void {
    const { student, lifeCycle, owes } = this.#current;
    if (owes || (lifeCycle.isFrozen && !student?.subStatus)) return;
    const hasPaid = this.#wentToSettle && !lifeCycle.isFrozen && !lifeCycle.isUserGuest;
    void this.navigationService.goOn(hasPaid ? 'paiement-confirmation' : 'dashboard');
  }
}
