/*
 * Checks the two fields, hands them to `AccountFlow` and passes the signed-in student to the
 * parent. The values are a two-way model shared with the parent, and form, button and suggestion
 * are all derived from it. A refusal ends in `notice` with the fields untouched; a success empties
 * them before `signedIn` is emitted.
 */
import { Component, computed, inject, model, output, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { MailcheckerService } from '../../../core/outlets/mailchecker-service';
import type { Student } from '../../../core/student/student';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { QrnField } from '../../../ui/field/qrn-field';
import { isEmail } from '../../../ui/field/field-rules';
import { goToFirstFault } from '../../../ui/field/first-fault';
import { AccountFlow, type Told } from '../../offered/account-flow';
import { ToldNotice } from '../told-notice/told-notice';

/** An address and a password. What was refused stays, with the reason above it. */
@Component({
  selector: 'sign-in-form',
  imports: [FormField, LoadingButtonComponent, QrnField, ToldNotice],
  templateUrl: './sign-in-form.html',
  styleUrl: '../login-form.css',
})
export class SignInForm {
  readonly values = model({ email: '', password: '' });
  readonly signedIn = output<Student>();
  readonly forgotten = output<void>();

  readonly #flow = inject(AccountFlow);
  readonly #checker = inject(MailcheckerService);
  /**
   * The address as it stood at the last `check`, and not what is being typed since.
   */
  readonly #checked = signal('');

  protected readonly fields = form(this.values, (path) => {
    isEmail(path.email);
    required(path.password);
  });
  protected readonly notice = signal<Told | null>(null);
  /**
   * Shows only while the field still holds the address that was checked: one more letter hides the
   * suggestion until the next `check`. An invalid address gets none.
   */
  protected readonly suggestion = computed(() => {
    const { email } = this.values();
    if (!email || email !== this.#checked() || !this.fields.email().valid()) return null;
    return this.#checker.checkeMail(email)?.full ?? null;
  });
  protected readonly button = computed(() => ({
    type: 'submit' as const,
    text: 'Me connecter',
    disabled: !this.fields().valid(),
  }));

  protected check(): void {
    this.#checked.set(this.values().email);
  }

  /**
   * The update comes first, because `check` reads the address back from `values`; the accepted one
   * then counts as checked.
   */
  protected takeSuggestion(email: string): void {
    this.values.update((values) => ({ ...values, email }));
    this.check();
  }

  protected async signIn(event: Event): Promise<void> {
    event.preventDefault();
    // The order of the list decides which fault is visited first: the address, then the password.
    if (!this.fields().valid()) return goToFirstFault([this.fields.email, this.fields.password]);
    const { email, password } = this.values();
    const outcome = await this.#flow.signIn(email, password);
    // Nothing was asked, so the fields and any earlier notice stay as they are.
    if (!outcome) return;
    this.notice.set(outcome.ok ? null : outcome);
    if (!outcome.ok) return;
    this.values.set({ email: '', password: '' });
    // Emptying the values leaves the touched and dirty marks in place; without this the blank
    // required fields could show as faults.
    this.fields().reset();
    this.signedIn.emit(outcome.student);
  }
}
