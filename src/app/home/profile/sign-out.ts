import { pause } from '../../core/util/waits';
import { forgetSignUp } from '../../account/offered/kept-sign-up';
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import type { ServiceError } from '../../core/errors/service-error';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { ToasterService } from '../../ui';
import { Waiting } from '../../ui/waiting/waiting';
import { signOutSentences } from '../../account/offered/sign-out-sentences';

/** The last sentence can be read, in milliseconds. */
const LAST_WORDS = 2000;

/** Signs the student out, for the page that provides it; `waiting` shows in a `waiting-modal`. */
@Injectable()
export class SignOut {
  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #configUser = inject(ConfigUserService);
  readonly #navigation = inject(NavigationService);
  readonly #toasts = inject(ToasterService);
  readonly #isPhone = inject(Device).isPhone;
  readonly waiting = signal<Waiting | null>(null);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.waiting()?.stop());
  }

  /** The reason when the student stays signed in. */
  async run(): Promise<ServiceError | null> {
    if (this.waiting()) return null;
    const waiting = new Waiting('Déconnexion en cours', signOutSentences);
    this.waiting.set(waiting);
    const { student } = this.#student;
    await this.#configUser.update(student, { learningContractStickyToasterShown: true });
    this.#toasts.removeSticky();
    const answer = await this.#session.signOut();
    if (!answer.ok) {
      waiting.stop();
      this.waiting.set(null);
      return answer.error;
    }
    forgetSignUp();
    // In a browser the public site's session ends too, on a page of its own.
    if (!this.#isPhone) {
      await this.#navigation.open('signOut');
      return null;
    }
    waiting.end('Déconnexion terminée !');
    await pause(LAST_WORDS);
    await this.#navigation.open('login', { forceRoot: true });
    return null;
  }
}
