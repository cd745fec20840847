import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import { SentryService } from '../../core/errors/sentry-service';
import { ServiceError } from '../../core/errors/service-error';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { StatsService } from '../../core/outlets/stats-service';
import { mayHaveArrived } from '../../core/http/settle';
import { Notices, type ToasterOptions } from '../../core/ports/notices';
import type { Result } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { PurchasesState } from '../../core/student/purchases-state';
import type { Student } from '../../core/student/student';
import { StudentService } from '../../core/student/student-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { atMost, pause } from '../../core/util/waits';
import { GamificationService } from '../../engagement/offered/gamification-service';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { offlineGuard } from '../../shell/page/offline-guard';
import { loadingSentences } from '../../ui/loading/loading-sentences';
import { refusalToast, serverReasons, type Asked } from '../../shell/page/refusal-text';
import { Waiting } from '../../ui/waiting/waiting';

/** How long purchases that don't come may hold a student up. */
const PATIENCE = 5000;
/** The last sentence can be read, in milliseconds. */
const LAST_WORDS = 1000;
const REFUSALS = [400, 401, 403, 422];

/** What the student hears of it. */
export type Told = Pick<ToasterOptions, 'text' | 'kind'>;

export interface NewAccount {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  /** The id of a town, from the lookup. */
  postalCodeId: string;
  phone: string;
  /** Null and false: no advice and offers. */
  newsletter: boolean | null;
}

/** Signed in, or why not in words for the student. `isRefused`: the server said no to what was typed. */
export type Entered = { ok: true; student: Student } | ({ ok: false; isRefused: boolean } & Told);

/**
 * Signs in, signs up and asks for a new password; for one visit of the page that provides it.
 * The page shows `waiting` in a `waiting-modal`. Offline, and while something runs already, nothing
 * is asked and the outcome is null.
 */
@Injectable()
export class AccountFlow {
  readonly #appInitService = inject(AppInitService);
  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #account = inject(StudentService);
  readonly #purchases = inject(PurchasesState);
  readonly #badges = inject(GamificationService);
  readonly #isOffline = offlineGuard();
  readonly #storage = inject(StorageService);
  readonly #configUser = inject(ConfigUserService);
  readonly #navigation = inject(NavigationService);
  readonly #notices = inject(Notices);
  readonly #stats = inject(StatsService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #sentry = inject(SentryService);

  readonly waiting = signal<Waiting | null>(null);
  readonly resetting = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.waiting()?.stop());
  }

  /**
   * Ends when the student may go on, the account's data being there and the modal still open: it
   * covers a form that is done with until the page has led on, and calls `end` if it stays.
   */
  async signIn(email: string, password: string): Promise<Entered | null> {
    if (!(await this.#begin('Chargement de tes données en cours'))) return null;
    const answer = await this.#session.signIn(email.trim(), password);
    if (!answer.ok) return this.#refused(answer.error, 'signIn');
    await this.#settled('Chargement terminé !');
    await pause(LAST_WORDS);
    this.#stats.send({ name: 'user:login' });
    return { ok: true, student: answer.value };
  }

  /** After a sign-in: an unpaid instalment is told of, and the page that asked for it, if any, comes back. */
  async arrive(student: Student): Promise<string | null> {
    if (student.hasFailedInstalment()) {
      await this.#configUser.update(student, { outstandingPaymentModalShown: true });
      this.#notices.modal('modalImpayes');
    }
    await this.#storage.set('login', true);
    const asked = await this.#storage.get<string>('redirectAfterLogIn');
    await this.#storage.remove('redirectAfterLogIn');
    // The registered have no dashboard, which "Accueil" may have meant.
    const isTheirs = asked !== 'dashboard' || !this.#student.lifeCycle.isUserRegistered;
    return asked && asked !== 'profil' && isTheirs ? asked : null;
  }

  /**
   * `otherwise`: where the account comes from when no campaign says so. Ends with the account there
   * and the modal still open; the page celebrates, then calls `registered`.
   */
  async signUp(account: NewAccount, otherwise: 'spa' | 'tunnel'): Promise<Entered | null> {
    if (!(await this.#begin('Création de ton compte en cours'))) return null;
    const answer = await this.#register(account, otherwise);
    await this.#storage.set('signup', true);
    if (!answer.ok) return this.#refused(answer.error, 'signUp');
    await this.#settled('Création du compte terminée !');
    return { ok: true, student: answer.value };
  }

  /** The celebration is over: the modal goes, and the new account is counted. */
  async registered(student: Student, newsletter: boolean | null): Promise<void> {
    this.end();
    const key = `${student.remoteId}-isSignUpGeo`;
    const isSignUpGeo = await this.#storage.get<boolean>(key);
    const payload = { isSignUpGeo, sign_up_optin: newsletter };
    this.#stats.send({ name: 'user:register', payload });
    await this.#storage.remove(key);
    // A page that a guest was kept from is none of the next student's business.
    await this.#storage.remove('redirectAfterLogIn');
  }

  async resetPassword(email: string): Promise<Told | null> {
    if (this.resetting() || this.#isOffline()) return null;
    this.resetting.set(true);
    const address = email.trim();
    const answer = await this.#account.forgotPassword(address);
    this.resetting.set(false);
    if (!answer.ok) return refusalToast(answer.error, 'reset');
    const text = `Un email a été envoyé à ‘${address}’. Merci de suivre les instructions pour accéder à ton compte.`;
    return { kind: 'done', text };
  }

  end(): void {
    this.waiting()?.stop();
    this.waiting.set(null);
  }

  async #begin(words: string): Promise<boolean> {
    if (this.waiting() || this.#isOffline()) return false;
    this.#errors.isCriticalFlow = false;
    this.waiting.set(new Waiting(words, loadingSentences));
    // A quick student must not change places with the guest whom start-up is about to take.
    await firstValueFrom(this.#appInitService.onStepChange().pipe(filter((it) => it.initDone)));
    return true;
  }

  async #register(account: NewAccount, otherwise: string): Promise<Result<Student>> {
    const { password } = account;
    const email = account.email.trim();
    const { queryStringOrigin: origin } = this.#navigation;
    const answer = await this.#session.register(email, password, password, {
      first_name: account.firstName.trim(),
      last_name: account.lastName.trim(),
      postal_code_id: account.postalCodeId,
      phone: account.phone.trim(),
      nl_subscribed: account.newsletter,
      user_signup_type: origin && origin !== 'spa' ? origin : otherwise,
    });
    if (answer.ok) return answer;
    // The account may be there: its answer was lost, or "taken" is said of what has just been made.
    const signedIn = await this.#session.signIn(email, password);
    // Until the sign-in is refused too, "taken" may be said of this very account.
    const isRefused = !signedIn.ok && REFUSALS.includes(signedIn.error.status ?? 0);
    return isRefused ? answer : signedIn;
  }

  /** The guest's badges are the student's, and what the student owns is known. */
  async #settled(words: string): Promise<void> {
    await atMost(
      PATIENCE,
      Promise.all([
        this.#badges.syncGuestBadgesFromLoginOrRegistration(),
        this.#purchases.whenLoaded(),
      ]),
    );
    await this.waiting()?.endAtTurn(words);
  }

  #refused(error: ServiceError, asked: Asked): Entered {
    this.end();
    // A profile that did not come after the sign-in says why in its own error.
    const { errorOriginal } = error;
    const cause = errorOriginal instanceof ServiceError ? errorOriginal : error;
    // Where no answer says no, it can be tried again.
    const isKnown = cause.offline || mayHaveArrived(cause) || serverReasons(cause).length > 0;
    if (!isKnown) this.#report(cause, asked);
    const isRefused = cause === error && REFUSALS.includes(error.status ?? 0);
    return { ok: false, isRefused, ...refusalToast(cause, asked) };
  }

  #report(data: ServiceError, asked: Asked): void {
    this.#errors.addError({
      criticity: 1,
      service: 'student',
      platform: 'both',
      data,
      errorCode: 'ssfp',
    });
    const what = `${asked} answered ${data.status ?? data.errorCode}`;
    this.#sentry.sendToSentry(`LoginPage : parsError: Unknown: ${what}`, this.#student.student);
  }
}
