/*
 * Holds the values, rules and current step of the sign-up, starting from what an earlier visit
 * kept. The page writes through set and move, and reads canGoOn to learn whether the fields of the
 * current step are valid. What keep stores is read back when the next instance is built, until
 * finish removes it.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { form, required, validate } from '@angular/forms/signals';
import type { Town } from '../../core/places/postal-code-service';
import { getPercent } from '../../core/util/utils';
import { isEmail, isMobile, isName, isNewPassword } from '../../ui/field/field-rules';
import { goToFirstFault } from '../../ui/field/first-fault';
import type { NewAccount } from '../offered/account-flow';
import { forgetSignUp, keepSignUp, keptSignUp } from '../offered/kept-sign-up';
import { EmailCheck } from '../offered/email-check';
import { PASSWORD_STEP, steps } from './steps';

export interface SignUpValues {
  firstName: string;
  lastName: string;
  town: Town | null;
  phone: string;
  email: string;
  password: string;
  /** "oui" or "non". */
  drivingSchool: string;
  motivation: string;
}

const nothing: SignUpValues = {
  firstName: '',
  lastName: '',
  town: null,
  phone: '',
  email: '',
  password: '',
  drivingSchool: '',
  motivation: '',
};

/** What a new student has typed, a screen at a time. All but the password survives a reload. */
@Injectable()
export class SignUpForm {
  readonly email = inject(EmailCheck);
  readonly #kept = keptSignUp();
  /**
   * Later spreads win: the defaults fill what was not kept, and the password ends up empty
   * whatever the store held.
   */
  readonly #values = signal<SignUpValues>({ ...nothing, ...this.#kept?.values, password: '' });
  #finished = false;

  readonly fields = form(this.#values, (path) => {
    isName(path.firstName);
    isName(path.lastName);
    required(path.town);
    isMobile(path.phone);
    isEmail(path.email);
    // A taken address makes the field invalid like a misspelt one, so canGoOn turns false on its
    // step.
    validate(path.email, ({ value }) =>
      this.email.isTaken(value())
        ? { kind: 'mailAlreadyTaken', message: 'Adresse mail déjà utilisée.' }
        : null,
    );
    isNewPassword(path.password, { brief: true });
    required(path.drivingSchool);
    required(path.motivation);
  });
  /** The student takes the school's advice and offers. */
  readonly newsletter = signal(this.#kept?.newsletter ?? true);
  /**
   * Kept at step 5, the student starts again at step 3, where the password is asked for; kept at
   * step 1, they start at 1.
   */
  readonly #step = signal(Math.min(this.#kept?.step ?? 0, PASSWORD_STEP));
  readonly step = this.#step.asReadonly();
  readonly isLast = computed(() => this.step() === steps.length - 1);
  readonly percent = computed(() => getPercent(this.step() + 1, steps.length));
  readonly values = this.#values.asReadonly();
  readonly canGoOn = computed(() =>
    steps[this.step()]!.fields.every((name) => this.fields[name]().valid()),
  );

  set<K extends keyof SignUpValues>(name: K, value: SignUpValues[K]): void {
    this.#values.update((values) => ({ ...values, [name]: value }));
  }

  move(by: 1 | -1): void {
    // Stays within the list: back from step 0 remains 0, and on from step 5 remains 5.
    this.#step.update((step) => Math.min(Math.max(0, step + by), steps.length - 1));
    // Runs on entering the step from either side and is not waited for; the page checks again
    // before it goes on.
    if (this.step() === PASSWORD_STEP) void this.email.check(this.values().email);
  }

  goToFirstFault(): void {
    goToFirstFault(steps[this.step()]!.fields.map((name) => this.fields[name]));
  }

  keep(): void {
    // The page also calls this when it is destroyed, which would store again what finish has just
    // removed.
    if (this.#finished) return;
    const values = { ...this.values(), password: '' };
    keepSignUp({ values, step: this.step(), newsletter: this.newsletter() });
  }

  /** The account is there: nothing of this is needed any more. */
  finish(): void {
    this.#finished = true;
    forgetSignUp();
  }

  account(): NewAccount {
    const { town, firstName, lastName, email, password, phone } = this.values();
    // Without a town the id is an empty string. The answers on driving school and motivation are
    // not part of the account; the page sends them separately.
    const postalCodeId = String(town?.pc_id ?? '');
    const newsletter = this.newsletter();
    return { firstName, lastName, email, password, phone, postalCodeId, newsletter };
  }
}
