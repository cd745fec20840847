import { computed, inject, Service } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import { TraceMethods } from '../../core/debug/trace-methods';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { ToasterService } from '../../ui/toast/toaster-service';
import { NavigationService } from '../navigation/navigation-service';
import { UnpaidNotice } from '../unpaid-notice';

/** Where a failed instalment is told of. */
const unpaidRoutes = ['dashboard', 'code', 'profil'];

/** The two lasting notices about the account: an unpaid instalment, and a contract to sign. */
@TraceMethods('AccountNotices')
@Service()
export class AccountNotices {
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #configUser = inject(ConfigUserService);
  readonly #navigation = inject(NavigationService);
  readonly #toasts = inject(ToasterService);
  readonly #unpaid = inject(UnpaidNotice);

  constructor() {
    // They speak of one student, and stay until they are answered.
    toObservable(computed(() => this.#student.student?.remoteId))
      .pipe(skip(1))
      .subscribe(() => this.#toasts.removeSticky());
    this.#toasts.learningContractClicked$.subscribe(() => void this.#sign());
    this.#toasts.regulariserPaymentClicked$.subscribe(() => void this.#settle());
  }

  /** Each shows once until its flag is cleared. */
  async raise(): Promise<void> {
    const { owes } = this.#student;
    if (owes && unpaidRoutes.includes(this.#navigation.route)) await this.#unpaid.remind();
    await this.#remindOfContract();
  }

  async #remindOfContract(): Promise<void> {
    if (!this.#contractIsDue()) return;
    // Training that the state pays for has a contract of its own.
    await this.#purchases.whenLoaded();
    const { cpfSubscriptions } = this.#purchases.summary();
    if (!this.#contractIsDue() || !this.#purchases.known() || cpfSubscriptions.length) return;
    let due = false;
    await this.#configUser.update(this.#student.student, (now) => {
      due = !now.learningContractStickyToasterShown;
      return { learningContractStickyToasterShown: true };
    });
    if (!due) return;
    const party =
      '<img src="quorna-assets/pictures/party-popper.svg" alt="🎉" width="20" height="20">';
    this.#toasts.create({
      text: `Bravo pour ta leçon ${party}<br>Pense à signer ton contrat`,
      type: 'sticky',
      kind: 'told',
      ctaText: 'Signer',
      ctaLink: 'learningContract',
    });
  }

  #contractIsDue(): boolean {
    const { student } = this.#student;
    const evaluated = student?.evalPostAchat ?? true;
    return Boolean(
      student?.showLearningContract && !student.learningContractAcceptedAt && evaluated === true,
    );
  }

  /** Until the contract is signed the next page reminds of it again. */
  async #sign(): Promise<void> {
    await this.#configUser.update(this.#student.student, {
      learningContractStickyToasterShown: false,
    });
    await this.#navigation.open('acceptLearningContact', { forceRoot: true });
  }

  async #settle(): Promise<void> {
    await this.#configUser.update(this.#student.student, { impayesStickyToasterShown: false });
    await this.#unpaid.settle({ forceRoot: true });
  }
}
