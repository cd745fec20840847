import { inject, Service } from '@angular/core';
import { NetworkService } from '../../core/network/network-service';
import { AccountRecords } from '../../core/records/account-record';
import { AppInitService } from '../../core/start-up/app-init-service';
import { CurrentStudent } from '../../core/student/current-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { SessionService } from '../../core/student/session-service';
import { NavigationService } from '../navigation/navigation-service';

const TABS = ['accueil', 'dashboard', 'code', 'conduite', 'offres', 'profil'];
/** Between two attempts on a line that carries nothing, in milliseconds. */
const AGAIN = 10_000;

/** Whether this address is one of the bar's. */
export const isTab = (address: string): boolean =>
  TABS.includes(address.replace(/^\//, '').split(/[?#]/)[0]!);

/**
 * The student's life goes on while the application is open. On a tab, what is known of the account is
 * read again once it is some minutes old. Nobody waits for it, or hears of a failure.
 */
@Service()
export class AccountRenewal {
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #session = inject(SessionService);
  readonly #records = inject(AccountRecords);
  readonly #network = inject(NetworkService);
  readonly #navigation = inject(NavigationService);
  readonly #startUp = inject(AppInitService);
  #turn = Promise.resolve();
  #nextLook?: ReturnType<typeof setTimeout>;

  /** For a tab that has opened, or comes back to the front, and when the line is back. */
  look(): void {
    const renew = () => this.#renew();
    this.#turn = this.#turn.then(renew, renew);
  }

  async #renew(): Promise<void> {
    if (!this.#isOnTab() || this.#current.isGuest() || this.#network.isOffline()) return;
    const before = this.#standing();
    const isAnswered = (await this.#session.renew()) && (await this.#records.renew());
    clearTimeout(this.#nextLook);
    if (!isAnswered) this.#nextLook = setTimeout(() => this.look(), AGAIN);
    // A serie or a form that was opened meanwhile is left alone: the next tab starts from what is known.
    if (this.#standing() !== before && this.#isOnTab()) this.#startUp.tellAgain();
  }

  #isOnTab(): boolean {
    return !document.hidden && isTab(this.#navigation.route);
  }

  /** What decides which cards there are, and so what a tab has to ask for. */
  #standing(): string {
    const { lifeCycle, student, remoteId } = this.#current;
    const owned = this.#purchases.summary();
    return JSON.stringify([
      remoteId,
      lifeCycle,
      student?.eligibleForRDVP,
      student?.examReservation,
      owned.hasHours(),
      owned.isPackPermis(),
    ]);
  }
}
