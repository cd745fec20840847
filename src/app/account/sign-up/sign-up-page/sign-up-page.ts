/*
 * Leads a guest through the steps of the sign-up form, creates the account and then passes to
 * consent and a first choice. Each submit runs through goOn, which waits for open checks before it
 * moves on or creates the account. After success the answers are sent while the celebration runs,
 * and celebrated starts the welcome. The form is kept whenever the page is hidden or destroyed,
 * until the account exists.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { of } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { ConfigUserService } from '../../../core/config/config-user-service';
import { SentryService } from '../../../core/errors/sentry-service';
import { UserErrorHandlerService } from '../../../core/errors/user-error-handler-service';
import { PostalCodeService, type Town } from '../../../core/places/postal-code-service';
import type { Notice } from '../../../core/ports/notices';
import type { Student } from '../../../core/student/student';
import { StudentService } from '../../../core/student/student-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { isRecord } from '../../../core/util/json';
import { Device } from '../../../platform/device/device';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon, Screen } from '../../../ui';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { AutoFocus } from '../../../ui/scroll-bar/auto-focus';
import { QrnField } from '../../../ui/field/qrn-field';
import { AutocompleteComponent } from '../../../ui/lookup/autocomplete-component';
import { ConfettisComponent } from '../../../ui/celebration/confettis-component';
import { GoodChoice } from '../../consent/good-choice/good-choice';
import { WaitingModal } from '../../../ui/waiting/waiting-modal/waiting-modal';
import { AccountFlow } from '../../offered/account-flow';
import { Consent, type ConsentScreen } from '../../offered/consent';
import { ConsentScreens } from '../../offered/consent-screens/consent-screens';
import { ChoiceCards } from '../choice-cards/choice-cards';
import { EmailCheck } from '../../offered/email-check';
import { SignUpForm } from '../sign-up-form';
import { drivingSchools, motivations, PASSWORD_STEP, steps } from '../steps';

/** Without a key, in milliseconds: the student has finished typing. */
const PAUSE = 1000;
/** The last words stay that long, also for who sees no confetti. */
const LAST_WORDS = 1500;

/** Creates an account in six small steps, and welcomes the new student. */
@Component({
  selector: 'sign-up-page',
  imports: [
    PageFrame,
    AutocompleteComponent,
    AutoFocus,
    ChoiceCards,
    ConfettisComponent,
    ConsentScreens,
    FormField,
    GoodChoice,
    LoadingButtonComponent,
    QrnField,
    QrnIcon,
    WaitingModal,
  ],
  providers: [AccountFlow, EmailCheck, SignUpForm],
  templateUrl: './sign-up-page.html',
  styleUrl: './sign-up-page.css',
  host: {
    '(window:pagehide)': 'form.keep()',
    '(document:visibilitychange)': 'form.keep()',
  },
})
export class SignUpPage extends BasePage {
  protected override readonly loadsAgain = false;

  readonly #student = inject(CurrentStudent);
  readonly #account = inject(StudentService);
  readonly #configUser = inject(ConfigUserService);
  readonly #consent = inject(Consent);
  readonly #sentry = inject(SentryService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #postalCodes = inject(PostalCodeService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #desktop = inject(Screen).desktop;
  protected readonly form = inject(SignUpForm);
  protected readonly flow = inject(AccountFlow);

  protected readonly bars = computed(() => (this.#desktop() ? 'top' : 'none'));
  protected readonly steps = steps;
  protected readonly drivingSchools = drivingSchools;
  protected readonly motivations = motivations;
  protected readonly privacy = `${environment.cmsBase}/politique-confidentialite`;
  protected readonly suggestion = computed(() =>
    this.form.email.suggestion(this.form.values().email),
  );
  /** The screen was changed by the student, who goes on typing there. */
  protected readonly moved = signal(false);
  /**
   * Shows the button as loading and also makes goOn ignore a second submit while a check is open.
   */
  protected readonly checking = signal(false);
  /**
   * Undefined on the screens that do not show this field, hence the ?. where it is read.
   */
  private readonly townField = viewChild(AutocompleteComponent);
  protected readonly button = computed(() => ({
    type: 'submit' as const,
    text: this.form.isLast() ? 'Valider' : 'Suivant',
    // The tap that leaves the field of the town decides it, and leads on.
    disabled: !this.form.canGoOn() && !this.townField()?.isComing(),
    loading: this.checking(),
  }));
  /** Nobody wants to hear in the middle of a word that it is not right yet. */
  protected readonly typing = signal(false);
  #stopsTyping: (() => void) | undefined;

  protected readonly celebrating = signal(false);
  protected readonly asked = signal<readonly ConsentScreen[]>([]);
  /**
   * Goes from 'form' to 'consent' if there are screens to ask, otherwise straight to 'choice'. The
   * celebration still belongs to 'form'.
   */
  protected readonly stage = signal<'form' | 'consent' | 'choice'>('form');
  #refusal: Notice | null = null;
  /**
   * Lives from the new account to the end of the confetti; celebrated takes it out, so that the
   * welcome is started once.
   */
  #created: { student: Student; at: number; answered: Promise<boolean> } | null = null;

  /** What was picked before is found again without asking for it. */
  protected readonly lookup = computed(() => ({
    id: 'tunnelFormAPageAutocomplete',
    service: {
      get: (text: string) => {
        const { town } = this.form.values();
        return town?.name === text ? of([town]) : this.#postalCodes.get(text);
      },
    },
    fieldname: 'name',
    placeholder: 'Rechercher un code postal...',
    value: this.#townAtFirst()?.name ?? '',
  }));
  /**
   * A snapshot that only #move renews. With the live town, lookup would hand the field new
   * settings each time the student picks something. It may stand below lookup because a computed
   * runs only when it is first read.
   */
  readonly #townAtFirst = signal(this.form.values().town);

  protected override readonly screens = {
    // Stage and step together name a screen, such as "form 3", so each step counts as one of its
    // own.
    current: () => `${this.stage()} ${this.form.step()}`,
    // Once the form is done with, every stage counts as first, so there is no step back into it.
    isFirst: () => this.stage() !== 'form' || this.form.step() === 0,
    // The chain stops at the first true value: during the celebration or while the flow is
    // waiting, back does nothing.
    back: () => void (this.celebrating() || this.flow.waiting() || this.#move(-1)),
    leave: () => this.#leave(),
  };

  constructor() {
    super();
    // Leaving for another page of the app hides no document, so the two host listeners would miss
    // it.
    inject(DestroyRef).onDestroy(() => this.form.keep());
  }

  protected async load(): Promise<void> {
    // A reload at the end, or the way back, must not lead to a second account.
    const hasAccount = !this.#student.isGuest() && !this.#errors.isCriticalFlow;
    if (hasAccount) await this.openLink('code', { replace: true });
  }

  #leave(): void {
    if (this.stage() !== 'form') return;
    // On the web, a visitor who came from the school's site goes to 'home'; everyone else, and
    // every phone, goes to 'login'. The slash keeps a longer host name with the same beginning
    // from matching.
    const cameFromSite = !this.#isPhone && document.referrer.startsWith(`${environment.cmsBase}/`);
    void this.openLink(cameFromSite ? 'home' : 'login');
  }

  protected async goOn(event: Event): Promise<void> {
    event.preventDefault();
    if (this.checking()) return;
    const town = this.townField();
    // A town still being looked up is waited for first, since it may make the form valid.
    if (town?.undecided()) {
      this.checking.set(true);
      await town.settled();
      this.checking.set(false);
      // The student may have changed the screen during the wait; this submit was meant for the
      // former one.
      if (town !== this.townField()) return;
    }
    if (!this.form.canGoOn()) return this.form.goToFirstFault();
    if (this.form.isLast()) return this.#create();
    if (this.form.step() === PASSWORD_STEP) {
      this.checking.set(true);
      // The address may have been typed after the check that move started, so the current one is
      // checked and this time waited for.
      await this.whileHere(this.form.email.check(this.form.values().email));
      this.checking.set(false);
      // A taken address has made the step invalid meanwhile, and the student stays with the
      // message at the field.
      if (!this.form.canGoOn()) return;
    }
    this.#move(1);
  }

  protected type(): void {
    this.typing.set(true);
    // Each key cancels the timer of the one before: with keys at 0 and 400 milliseconds, typing
    // ends at 1400.
    this.#stopsTyping?.();
    this.#stopsTyping = this.after(PAUSE, () => this.typing.set(false));
  }

  protected pickTown(picked: unknown): void {
    // Anything but a record, such as a cleared field, becomes null, which the form's required rule
    // rejects.
    this.form.set('town', isRecord(picked) ? (picked as unknown as Town) : null);
  }

  protected takeSuggestion(address: string): void {
    this.form.set('email', address);
    // The check in move runs only on entering the step, so an address put in here needs its own.
    void this.form.email.check(address);
  }

  protected openPrivacy(event: Event): void {
    event.preventDefault();
    void this.openLink('politiqueConfidentialite', { target: '_system' });
  }

  protected signIn(): void {
    void this.openLink('login/signIn', { replace: true });
  }

  #move(by: 1 | -1): void {
    // Taken before the step changes, so that the screen of the town opens with what was picked
    // last.
    this.#townAtFirst.set(this.form.values().town);
    this.moved.set(true);
    this.form.move(by);
  }

  async #create(): Promise<void> {
    // What went wrong before must not stand over the new account.
    this.#refusal?.close();
    const answers = this.form.values();
    const outcome = await this.whileHere(this.flow.signUp(this.form.account(), 'spa'));
    // Without an outcome nothing is shown, and the form remains as it was.
    if (!outcome) return;
    if (!outcome.ok) {
      const { text, kind } = outcome;
      this.#refusal = this.launchToaster({ text, kind, duration: 8000 });
      return;
    }
    // Comes only after success, so that a refused sign-up can still be kept and tried again.
    this.form.finish();
    // Not awaited here: the confetti start at once, and #welcome waits for the promise.
    const answered = this.#answer(outcome.student, answers);
    this.#created = { student: outcome.student, at: Date.now(), answered };
    this.celebrating.set(true);
  }

  /** The two last steps; sent at once, since a new student may leave during the confetti. */
  async #answer(
    student: Student,
    { drivingSchool, motivation }: { drivingSchool: string; motivation: string },
  ): Promise<boolean> {
    const isKept = await this.#account.postRegistration(drivingSchool === 'oui', motivation);
    // The flag is cleared only once the answers have been stored; a failure is reported and leaves
    // it alone.
    if (isKept) await this.#configUser.update(student, { showPostRegistration: false });
    else this.#sentry.sendToSentry('PostRegistration Service failed !', student);
    return isKept;
  }

  protected celebrated(): void {
    const created = this.#created;
    if (!created) return;
    this.#created = null;
    // Waits for what is left of LAST_WORDS: 600 milliseconds after creation it waits another 900,
    // and after 2000 it waits no more.
    this.after(
      Math.max(0, created.at + LAST_WORDS - Date.now()),
      () => void this.#welcome(created),
    );
  }

  async #welcome({ student, answered }: { student: Student; answered: Promise<boolean> }) {
    this.celebrating.set(false);
    // The window stays until the way on opens: beneath it lies a form that is done with.
    await this.whileHere(answered);
    // Filled before the stage changes, so that 'consent' finds its screens. With an empty list
    // that stage is skipped.
    this.asked.set(await this.whileHere(this.#consent.screens()));
    this.stage.set(this.asked().length ? 'consent' : 'choice');
    // The newsletter signal still holds the student's choice, as finish clears only the kept copy.
    await this.flow.registered(student, this.form.newsletter());
  }
}
