import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { environment } from '../../../../environments/environment';
import { ConfigService } from '../../../core/config/config-service';
import { UserErrorHandlerService } from '../../../core/errors/user-error-handler-service';
import { PurchasesState } from '../../../core/student/purchases-state';
import type { Student } from '../../../core/student/student';
import { CurrentStudent } from '../../../core/student/current-student';
import { SessionService } from '../../../core/student/session-service';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { WaitingModal } from '../../../ui/waiting/waiting-modal/waiting-modal';
import { forgetSignUp, keptSignUp } from '../../offered/kept-sign-up';
import { AccountFlow } from '../../offered/account-flow';
import { pageAfterSignIn } from '../page-after-sign-in';
import { ResetForm } from '../reset-form/reset-form';
import { SignInForm } from '../sign-in-form/sign-in-form';

const TAPS = 5;

/** The way in: a choice, the sign-in, or a new password. */
@Component({
  selector: 'login-page',
  imports: [PageFrame, ResetForm, SignInForm, WaitingModal],
  providers: [AccountFlow],
  templateUrl: './login-page.html',
  styleUrl: './login-page.css',
})
export class LoginPage extends BasePage {
  protected override readonly loadsAgain = false;

  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #purchases = inject(PurchasesState);
  readonly #config = inject(ConfigService);
  protected readonly flow = inject(AccountFlow);

  /** Whoever found in the sign-up that the account exists need not type its address again. */
  protected readonly typed = signal({ email: keptSignUp()?.values.email ?? '', password: '' });
  protected readonly version = environment.version;
  /** Without the account's data the bars lead nowhere. */
  protected readonly bars = this.#errors.isCriticalFlow ? 'none' : 'both';
  protected readonly screen = signal<'choice' | 'signIn' | 'reset'>(
    inject(ActivatedRoute).snapshot.params['loginType'] === 'signIn' ? 'signIn' : 'choice',
  );
  protected readonly title = computed(() =>
    this.screen() === 'reset' ? 'Mot de passe oublié\u00a0?' : 'Me connecter',
  );
  protected override readonly screens = {
    current: this.screen,
    isFirst: () => this.screen() !== 'reset',
    back: () => this.screen.set('signIn'),
  };
  #taps = 0;

  protected async load(): Promise<void> {
    // Whose data did not come was sent here to sign in again.
    if (this.#errors.isCriticalFlow || this.flow.waiting()) return;
    if (!(await this.whileHere(this.#session.isSignedInSoft()))) return;
    await this.whileHere(this.#purchases.whenLoaded());
    await this.#leadOn(null);
  }

  protected async signedIn(student: Student): Promise<void> {
    forgetSignUp();
    await this.#config.update({ iOSATTFirstTime: false });
    const asked = await this.whileHere(this.flow.arrive(student));
    await this.#leadOn(asked).finally(() => this.flow.end());
  }

  #leadOn(asked: string | null): Promise<void> {
    const link = asked ?? pageAfterSignIn(this.#student.lifeCycle, this.#purchases.summary());
    return this.openLink(link, { replace: true });
  }

  /** Five taps on the version begin anew, as after an installation: the support asks for it. */
  protected async resetSync(): Promise<void> {
    if (++this.#taps < TAPS) return;
    this.#taps = 0;
    forgetSignUp();
    await this.#session.forgetAll();
    // Also for an account that may open nothing else.
    await this.navigationService.navigationControllerOpen('splash');
  }
}
