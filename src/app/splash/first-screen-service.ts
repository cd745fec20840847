/*
 * Gathers the facts about the student, the purchases and the device, and lets firstScreen() decide
 * on them. The profile comes first, since the life cycle derived from it tells whether the
 * purchases are worth waiting for. Configs and purchases then load side by side, so the slowest of
 * them sets the wait.
 */
import { inject, Service } from '@angular/core';
import { ConfigService } from '../core/config/config-service';
import { ConfigUserService } from '../core/config/config-user-service';
import { SentryService } from '../core/errors/sentry-service';
import { SessionExpiry } from '../core/http/session-expiry';
import { PurchasesState } from '../core/student/purchases-state';
import { CurrentStudent } from '../core/student/current-student';
import { StudentStore } from '../core/student/student-store';
import { userLifeCycle } from '../core/student/user-life-cycle';
import { atMost } from '../core/util/waits';
import { Device } from '../platform/device/device';
import { firstScreen, type FirstScreen } from './first-screen';

/** How long the purchases may keep a student on the splash page. */
const PATIENCE = 5000;

/** What the splash page needs of start-up's services: it comes with them. */
@Service()
export class FirstScreenService {
  readonly #student = inject(CurrentStudent);
  readonly #expiry = inject(SessionExpiry);
  readonly #store = inject(StudentStore);
  readonly #purchases = inject(PurchasesState);
  readonly #configUser = inject(ConfigUserService);
  readonly #config = inject(ConfigService);
  readonly #sentry = inject(SentryService);
  readonly #device = inject(Device);

  async choose(): Promise<FirstScreen> {
    // Early in start-up the current student may not be set yet; the stored profile then takes its
    // place.
    const student = this.#student.student ?? (await this.#store.getProfil());
    const lifeCycle = userLifeCycle(student);
    // For a guest the third entry is plain `true`, which Promise.all passes through, so no
    // purchases are waited for.
    const [userConfig, appConfig] = await Promise.all([
      this.#configUser.getUserConfig(student),
      this.#config.getAppConfig(),
      lifeCycle.isUserGuest || this.#purchasesCame(),
    ]);
    // Read only after the wait. The purchases may still be incomplete, so `purchasesKnown` goes
    // along to tell a real "owns nothing" from a missing answer.
    const owned = this.#purchases.summary();
    return firstScreen({
      lifeCycle,
      sessionExpired: this.#expiry.hasEnded,
      settled: student.hasSettledInstalment(),
      ownsDriving: owned.isPackPermis() || owned.hasHours(),
      ownsTheory: owned.isPackCode() || owned.isPackCodePremium(),
      purchasesKnown: this.#purchases.known(),
      trackingIsOpen: this.#device.kind === 'ios' && !appConfig.iOSATTAnswered,
      outstandingPayment: Boolean(userConfig?.outstandingPayment),
    });
  }

  reportSlowStart(): void {
    // The splash page calls this after its own limit of 15 seconds; the text has to change along
    // with that limit.
    this.#sentry.sendToSentry('App Init greater than 15 seconds', this.#student.student);
  }

  #purchasesCame(): Promise<unknown> {
    return atMost(PATIENCE, this.#purchases.whenLoaded());
  }
}
