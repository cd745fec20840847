/*
 * Sends a new email address together with the password, and goes on showing the former address
 * afterwards. Submitting the form runs submitEmailChangeForm, which asks the server first and only
 * then touches local data and empties the fields. A refusal leaves the typed values as they are.
 */
import { Component, signal } from '@angular/core';
import { form, FormField, FormRoot, required } from '@angular/forms/signals';
import { TraceMethods } from '../../core/debug/trace-methods';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { LoadingButtonComponent } from '../../ui/loading-button/loading-button-component';
import { QrnField } from '../../ui/field/qrn-field';
import { isEmail } from '../../ui/field/field-rules';
import { SignedInPage } from '../../shell/page/signed-in-page';
import { HelpButton } from '../frame/help-button';

const empty = { email: '', password: '' };

@TraceMethods('EditEmailPage')
@Component({
  selector: 'edit-email-page',
  imports: [HelpButton, PageFrame, FormField, FormRoot, LoadingButtonComponent, QrnField],
  templateUrl: './edit-email-page.html',
  styleUrl: '../frame/form-card.css',
})
export class EditEmailPage extends SignedInPage {
  /** Until the mail is confirmed the old address is the one that the student knows. */
  readonly #old = signal<string | null>(null);
  protected readonly wanted = form(
    signal(empty),
    (path) => {
      isEmail(path.email);
      required(path.password);
    },
    { submission: { action: () => this.submitEmailChangeForm() } },
  );

  protected get currentEmail(): string {
    return this.#old() ?? this.student()?.email ?? '';
  }

  protected async submitEmailChangeForm(): Promise<void> {
    const student = this.student();
    if (!student || this.isOffline()) return;
    const { email: typed, password } = this.wanted().value();
    // Both calls get the trimmed address. The password goes out exactly as typed, as a space may
    // belong to it.
    const email = typed.trim();
    const answer = await this.studentService.updateEmail({ email, password }, student.remoteId);
    if (!answer.ok) return this.refuse(answer.error);
    // Must come before updateEmailProfil, which is handed the new address: currentEmail would
    // otherwise risk reading that one. On a second change during the same visit it returns #old
    // again, so the first address stays.
    this.#old.set(this.currentEmail);
    await this.studentService.updateEmailProfil(email);
    this.wanted().reset(empty);
    this.launchToaster({ text: "Un email t'a été envoyé", kind: 'told' });
  }
}
