import { inject, Service } from '@angular/core';
import { NetworkService } from '../../core/network/network-service';
import { AccountRecords } from '../../core/records/account-record';
import { AppInitService } from '../../core/start-up/app-init-service';
import { CurrentStudent } from '../../core/student/current-student';
import { PurchasesState } from '../../core/student/purchases-state';
import { SessionService } from '../../core/student/session-service';
import { NavigationService } from '../navigation/navigation-service';

const TABS = ['accueil', 'dashboard', 'code', 'conduite', 'offres', 'profil'];

/**
 * An application stays open for days, and the student's life goes on. On a tab, what is known of the
 * account is read again once it is some minutes old. Nobody waits for it, or hears of a failure.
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
  #running: Promise<void> | null = null;

  /** For a tab that has opened, or comes back to the front. */
  look(): void {
    if (!this.#isOnTab() || this.#current.isGuest() || this.#network.isOffline()) return;
    this.#running ??= this.#renew().finally(() => (this.#running = null));
  }

  async #renew(): Promise<void> {
    const before = this.#standing();
    await Promise.all([this.#session.renew(), this.#records.renew()]);
    // A serie or a form that was opened meanwhile is left alone: the next tab starts from what is known.
    if (this.#standing() !== before && this.#isOnTab()) this.#startUp.tellAgain();
  }

  #isOnTab(): boolean {
    const [route] = this.#navigation.route.split(/[?#]/);
    return !document.hidden && TABS.includes(route!);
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
