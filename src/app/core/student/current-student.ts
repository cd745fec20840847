import { computed, inject, Service } from '@angular/core';
import type { OfferType } from '../records/offer';
import type { CreditStocks } from './credit-stock';
import { PurchasesState } from './purchases-state';
import { GUEST_ID, type Student } from './student';
import { StudentStore } from './student-store';
import { userLifeCycle, type UserLifeCycle } from './user-life-cycle';

/** Who the application works for, and each fact about them once. All of it reads signals. */
@Service()
export class CurrentStudent {
  readonly #student = inject(StudentStore).student;
  readonly #purchases = inject(PurchasesState);
  readonly #lifeCycle = computed(() => userLifeCycle(this.student));

  /** Null until step 2 of start-up has begun, and while a sign-out is under way. */
  get student(): Student | null {
    return this.#student();
  }
  get remoteId(): string {
    return this.student?.remoteId ?? GUEST_ID;
  }
  /** Tells later on whether the student who is here now still is. */
  presence(): () => boolean {
    const { remoteId } = this;
    return () => remoteId === this.remoteId;
  }
  isGuest(): boolean {
    return this.student?.isGuest() ?? true;
  }
  /** How far the student is. */
  get lifeCycle(): UserLifeCycle {
    return this.#lifeCycle();
  }
  /** A guest, or registered and no further: the offers are theirs to discover. */
  get isProspect(): boolean {
    return this.lifeCycle.isUserGuest || this.lifeCycle.isUserRegistered;
  }
  /** `CreditStocksService` tells whether they came. */
  get creditStocks(): CreditStocks {
    return this.student?.creditStocks ?? {};
  }

  /** An instalment has failed, whether the account is frozen for it or not yet. */
  get hasFailedInstalment(): boolean {
    return Boolean(this.student?.hasFailedInstalment());
  }
  /** The account is frozen until an instalment is paid. */
  get owes(): boolean {
    return this.lifeCycle.isFrozen && this.hasFailedInstalment;
  }

  /** They have all that this offer gives for the theory, to which the access ends one day. */
  hasTheoryOf(offer: OfferType): boolean {
    return Boolean(this.student?.code) && this.#purchases.summary().contains(offer);
  }

  /** Else the offer is shown; never to a student whose purchases are not known. */
  get mayAskExperts(): boolean {
    if (this.isGuest()) return false;
    const purchases = this.#purchases;
    return Boolean(this.student?.code) || purchases.summary().canZendesk() || !purchases.known();
  }
}
