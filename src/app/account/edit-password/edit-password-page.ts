import { Component, signal } from '@angular/core';
import { form, FormField, FormRoot } from '@angular/forms/signals';
import { TraceMethods } from '../../core/debug/trace-methods';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { LoadingButtonComponent } from '../../ui/loading-button/loading-button-component';
import { QrnField } from '../../ui/field/qrn-field';
import { isNewPassword, repeats } from '../../ui/field/field-rules';
import { SignedInPage } from '../../shell/page/signed-in-page';
import { HelpButton } from '../frame/help-button';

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
    if (!answer.ok) return this.refuse(answer.error);
    this.passwords().reset(empty);
    this.launchToaster({
      text: 'Ton mot de passe a bien été mis à jour',
      kind: 'done',
    });
  }
}
