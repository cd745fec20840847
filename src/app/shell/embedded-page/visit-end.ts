import { inject, Service } from '@angular/core';
import { StatsService } from '../../core/outlets/stats-service';
import { Notices } from '../../core/ports/notices';
import { AppInitService } from '../../core/start-up/app-init-service';
import { ownsTraining } from '../../core/student/owns-training';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { NavigationService } from '../navigation/navigation-service';
import { UnpaidNotice } from '../unpaid-notice';
import { endingOf, ownPath, type Ending } from './page-ending';
import type { Wishes } from './page-messages';

/** What the end of a visit does to the page's sheet. */
export interface Sheet {
  /** Something is being done for the student; the page is over. */
  wait(): void;
  dismiss(): Promise<void>;
}

/** What follows a visit of an embedded page: a sign-in, fresh data, the next page. */
@Service()
export class VisitEnd {
  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #purchases = inject(PurchasesState);
  readonly #appInitService = inject(AppInitService);
  readonly #navigation = inject(NavigationService);
  readonly #unpaid = inject(UnpaidNotice);
  readonly #notices = inject(Notices);
  readonly #stats = inject(StatsService);
  #wasNew = false;

  /** Who the student is before the visit decides where it leads. */
  begin(): void {
    this.#wasNew = this.#student.isProspect;
  }

  /** `wishes` are read when they are due: the page may still be talking. */
  async finish(wishes: () => Wishes, sheet: Sheet): Promise<void> {
    if (this.#student.owes) await this.#unpaid.remind();
    const ending = await this.#ending(wishes, sheet);
    switch (ending.do) {
      case 'close':
        return sheet.dismiss();
      case 'open':
        await sheet.dismiss();
        return this.#navigation.open(ending.link);
      case 'leave':
        await sheet.dismiss();
        return this.#leave(ending.address);
      case 'signIn':
        return this.#signIn(ending.link, wishes, sheet);
      case 'restart':
        void this.#appInitService.init0();
        await sheet.dismiss();
        return this.#goOn(wishes());
      case 'refresh':
        await sheet.dismiss();
        await this.#appInitService.runLightInit();
        return this.#goOn(wishes());
    }
  }

  /** The servers are asked who is signed in only where that matters. */
  async #ending(wishes: () => Wishes, sheet: Sheet): Promise<Ending> {
    const { route } = this.#navigation;
    const asGuest = endingOf(wishes(), route, false);
    if (asGuest.do !== 'signIn' || wishes().signInAgain) return asGuest;
    sheet.wait();
    return endingOf(wishes(), route, await this.#session.isSignedInHard());
  }

  async #signIn(link: string, wishes: () => Wishes, sheet: Sheet): Promise<void> {
    sheet.wait();
    const entered = await this.#session.autoLog(link);
    await sheet.dismiss();
    if (entered.ok) return this.#goOn(wishes());
    this.#notices.toast({
      text: 'La connexion automatique a échoué. Connecte-toi avec ton email et ton mot de passe.',
      kind: 'failed',
      duration: 8000,
    });
    if (wishes().outside) await this.#leave(wishes().outside);
  }

  async #goOn(wishes: Wishes): Promise<void> {
    if (wishes.outside) return this.#leave(wishes.outside);
    await this.#navigation.open(ownPath(wishes) || (await this.#home()));
    this.#stats.send({ name: 'user:login' });
  }

  async #home(): Promise<string> {
    if (this.#wasNew) return 'code';
    await this.#purchases.whenLoaded();
    return ownsTraining(this.#purchases.summary()) ? 'dashboard' : 'code';
  }

  #leave(address: string): Promise<void> {
    return this.#navigation.open(address, { target: '_system', forceOutLink: true });
  }
}
