import { Component, signal } from '@angular/core';
import { form, FormField, FormRoot, required } from '@angular/forms/signals';
import { TraceMethods } from '../../core/debug/trace-methods';
import { ServiceError } from '../../core/errors/service-error';
import { LoadingButtonComponent, QrnField } from '../../ui';
import { AccountFrame } from '../frame/account-frame/account-frame';
import { isEmail } from '../frame/field-rules';
import { RefusalModal } from '../frame/refusal-modal/refusal-modal';
import { SignedInPage } from '../frame/signed-in-page';

const empty = { email: '', password: '' };

@TraceMethods('EditEmailPage')
@Component({
  selector: 'edit-email-page',
  imports: [AccountFrame, FormField, FormRoot, LoadingButtonComponent, QrnField, RefusalModal],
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
    const email = typed.trim();
    const answer = await this.studentService.updateEmail({ email, password }, student.remoteId);
    if (!answer.ok) return this.refuse(answer.error);
    if (answer.value?.status !== 200) {
      return this.refuse(new ServiceError('E202', 'Update Email', undefined, 200, answer.value));
    }
    this.#old.set(this.currentEmail);
    await this.studentService.updateEmailProfil(email);
    this.wanted().reset(empty);
    this.launchToaster({ text: "Un email t'as été envoyé", bgcolor: 'var(--color-info)' });
  }
}
