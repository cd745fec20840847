/*
 * Confirms a settled instalment and turns away anyone who has none. load decides by the student's
 * current state: it either redirects or removes what would announce the same payment elsewhere.
 * The button first saves that nothing is outstanding, then opens the dashboard.
 */
import { Component, inject } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import { TraceMethods } from '../../core/debug/trace-methods';
import { CurrentStudent } from '../../core/student/current-student';
import { BasePage } from '../../shell/page/base-page';
import { OpenCheckouts } from '../../shell/checkout/open-checkouts';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { UnpaidNotice } from '../../shell/unpaid-notice';
import { QrnPicture } from '../../ui';

/** A failed instalment has been settled. Each start shows this page until its button is tapped. */
@TraceMethods('PaiementConfirmationPage')
@Component({
  selector: 'paiement-confirmation-page',
  imports: [PageFrame, QrnPicture],
  template: `
    <page-frame [page]="this" tab="profil">
      <ng-template #content>
        <div class="empty-state">
          <qrn-picture name="party-popper" [size]="96" />
          <h1>Félicitations !</h1>
          <p>Ton paiement a été accepté. Tes fonctionnalités sont à nouveau disponibles.</p>
        </div>
      </ng-template>
      <ng-template #actions>
        <button type="button" class="btn primary" (click)="goBackHome()">
          Revenir à l'accueil
        </button>
      </ng-template>
    </page-frame>
  `,
  styleUrl: './message.css',
})
export class PaiementConfirmationPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #configUser = inject(ConfigUserService);
  readonly #unpaid = inject(UnpaidNotice);
  readonly #checkouts = inject(OpenCheckouts);

  protected override readonly loadsAgain = false;

  protected load(): Promise<void> {
    // Both are read together, before anything is awaited. A missing student fails the check below
    // as well, and owes then decides where he is sent.
    const { student, owes } = this.#current;
    // Anybody can open this address, and the school's site leads here before the payment counts.
    if (!student?.hasSettledInstalment())
      return this.openLink(owes ? 'impayes' : 'dashboard', { replace: true });
    // It is told here.
    void this.#checkouts.drop(({ sold }) => sold === 'instalment');
    // Only the reminders are waited for; dropping the checkouts goes on beside them.
    return this.#unpaid.clearReminders();
  }

  protected async goBackHome(): Promise<void> {
    // The request starts here already; whileHere receives its promise, not a function to call.
    const saving = this.#configUser.update(this.#current.student, { outstandingPayment: false });
    // The dashboard is opened after this wait has ended. Should it reject, the navigation below
    // does not happen.
    await this.whileHere(saving);
    await this.openLink('dashboard', { replace: true });
  }
}
