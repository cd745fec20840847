import { computed, inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { AccountFlow } from '../../account/offered/account-flow';
import { EmailCheck } from '../../account/offered/email-check';
import type { Town } from '../../core/places/postal-code-service';
import { isEmail, isMobile, isName, isNewPassword } from '../../ui/field/field-rules';
import { FunnelVisit } from '../funnel-visit';

export type LoginScreen = 'email' | 'password' | 'reset_password' | 'sign_up';

/** What the funnel around the login screens hears. */
export interface LoginListener {
  /** Another screen shows; `afterEmail`: the address has just decided which. */
  moved(afterEmail: boolean): void;
  entered(how: 'signIn' | 'signUp'): void;
}

/** What a page provides for its funnel and the login screens in it. */
export const funnelProviders = [AccountFlow, EmailCheck, FunnelVisit];

const before: Partial<Record<LoginScreen, LoginScreen>> = {
  password: 'email',
  sign_up: 'email',
  reset_password: 'password',
};
/** The check mark of a new account can be seen, in milliseconds. */
const CELEBRATION = 2000;

/** Signs a guest in or up within a funnel. What was typed stays for who comes back to a screen. */
export class FunnelLogin {
  readonly flow = inject(AccountFlow);
  readonly #check = inject(EmailCheck);
  readonly #visit = inject(FunnelVisit);
  readonly #listener: LoginListener;
  readonly #screen = signal<LoginScreen>('email');
  readonly #checking = signal(false);
  readonly #refused = signal<string | null>(null);
  #moves = 0;

  readonly screen = this.#screen.asReadonly();
  readonly checking = this.#checking.asReadonly();
  readonly email = form(signal(''), isEmail);
  readonly resetEmail = form(signal(''), isEmail);
  readonly password = form(signal(''), (path) => isNewPassword(path, { brief: true }));
  /** The server refused the very password that stands in the field. */
  readonly isWrong = computed(() => this.#refused() === this.password().value());
  readonly account = form(
    signal({ firstName: '', lastName: '', town: null as Town | null, phone: '', password: '' }),
    (path) => {
      isName(path.firstName);
      isName(path.lastName);
      required(path.town);
      isMobile(path.phone);
      isNewPassword(path.password, { brief: true });
    },
  );
  readonly refusesNewsletter = signal(false);

  constructor(listener: LoginListener) {
    this.#listener = listener;
  }

  /** False from the e-mail screen: the funnel's own screens lie before it. */
  back(): boolean {
    if (this.flow.waiting()) return true;
    const screen = before[this.screen()];
    this.#moves++;
    this.#checking.set(false);
    if (screen) this.show(screen);
    return Boolean(screen);
  }

  show(screen: LoginScreen, afterEmail = false): void {
    this.#screen.set(screen);
    this.#listener.moved(afterEmail);
  }

  /** An address that has an account leads to its password, any other to a new account. */
  async checkEmail(): Promise<void> {
    if (this.checking()) return;
    const [address, moves] = [this.email().value(), this.#moves];
    this.#checking.set(true);
    await this.#visit.whileHere(this.#check.check(address));
    if (moves !== this.#moves) return;
    this.#checking.set(false);
    if (address !== this.email().value()) return;
    this.#refused.set(null);
    this.show(this.#check.isTaken(address) ? 'password' : 'sign_up', true);
  }

  async reset(): Promise<void> {
    const asked = this.flow.resetPassword(this.resetEmail().value());
    this.show('password');
    const told = await this.#visit.whileHere(asked);
    if (told) this.#visit.tell(told.text, told.kind);
  }

  async signIn(): Promise<void> {
    this.#visit.hush();
    const password = this.password().value();
    const outcome = await this.#visit.whileHere(this.flow.signIn(this.email().value(), password));
    if (!outcome) return;
    if (!outcome.ok) {
      // A lost connection says nothing about the password.
      if (outcome.isRefused) this.#refused.set(password);
      return this.#visit.tell(outcome.text, outcome.kind);
    }
    const asked = await this.#visit.whileHere(this.flow.arrive(outcome.student));
    if (asked) return this.#visit.leave(asked).finally(() => this.flow.end());
    this.flow.end();
    this.#entered('signIn');
  }

  async signUp(): Promise<void> {
    this.#visit.hush();
    const { town, ...typed } = this.account().value();
    const newsletter = this.refusesNewsletter() ? null : true;
    const email = this.email().value();
    const account = { ...typed, email, newsletter, postalCodeId: String(town?.pc_id) };
    const outcome = await this.#visit.whileHere(this.flow.signUp(account, 'tunnel'));
    if (!outcome) return;
    if (!outcome.ok) return this.#visit.tell(outcome.text, outcome.kind);
    await this.#visit.pause(CELEBRATION);
    void this.flow.registered(outcome.student, newsletter);
    this.#entered('signUp');
  }

  #entered(how: 'signIn' | 'signUp'): void {
    this.password().reset('');
    this.account.password().reset('');
    this.#screen.set('email');
    this.#listener.entered(how);
  }
}
