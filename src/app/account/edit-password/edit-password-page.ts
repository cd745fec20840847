/*
 * Changes the password, given the old one and the new one typed twice. Submitting the form runs
 * submitPasswordChangeForm, which empties the fields on success and hands a failure to
 * #notChanged. That method also covers the case in which the change may have been made although no
 * answer said so.
 */
import { Component, signal } from '@angular/core';
import { form, FormField, FormRoot } from '@angular/forms/signals';
import { TraceMethods } from '../../core/debug/trace-methods';
import { type ServiceError, STUDENT_LEFT } from '../../core/errors/service-error';
import { mayHaveArrived } from '../../core/http/settle';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { LoadingButtonComponent } from '../../ui/loading-button/loading-button-component';
import { QrnField } from '../../ui/field/qrn-field';
import { isNewPassword, repeats } from '../../ui/field/field-rules';
import { isToldAlready } from '../../shell/page/refusal-text';
import { SignedInPage } from '../../shell/page/signed-in-page';
import { HelpButton } from '../frame/help-button';

const TRY_NEW_ONE = 'Si tu dois te reconnecter, essaie d’abord avec ton nouveau mot de passe.';
const empty = { oldPassword: '', newPassword: '', confirmNewPassword: '' };

@TraceMethods('EditPasswordPage')
@Component({
  selector: 'edit-password-page',
  imports: [HelpButton, PageFrame, FormField, FormRoot, LoadingButtonComponent, QrnField],
  templateUrl: './edit-password-page.html',
  styleUrl: '../frame/form-card.css',
})
export class EditPasswordPage extends SignedInPage {
  protected readonly passwords = form(
    signal(empty),
    (path) => {
      isNewPassword(path.oldPassword);
      isNewPassword(path.newPassword);
      // Ties the confirmation to the new password, so that a typing slip shows in the form before
      // anything is sent.
      repeats(path.confirmNewPassword, path.newPassword);
    },
    { submission: { action: () => this.submitPasswordChangeForm() } },
  );

  protected async submitPasswordChangeForm(): Promise<void> {
    if (this.isOffline()) return;
    const { newPassword, confirmNewPassword, oldPassword } = this.passwords().value();
    const answer = await this.studentService.updatePassword(
      newPassword,
      confirmNewPassword,
      oldPassword,
    );
    // Returns before the reset, so the typed passwords stay in the fields for another try.
    if (!answer.ok) return this.#notChanged(answer.error);
    this.passwords().reset(empty);
    this.launchToaster({
      text: 'Ton mot de passe a bien été mis à jour',
      kind: 'done',
    });
  }

  /**
   * The advice to try the new password comes in addition to the refusal, not in its place. It is
   * given when the request may have arrived, and for errors that are told elsewhere except
   * STUDENT_LEFT; any other error goes straight to refuse.
   */
  #notChanged(error: ServiceError): void {
    // The answer that was lost had the new session with it: the old one may end at any moment.
    if (mayHaveArrived(error) || (isToldAlready(error) && error !== STUDENT_LEFT))
      this.launchToaster({ text: TRY_NEW_ONE, kind: 'told', duration: 8000 });
    this.refuse(error);
  }
}
