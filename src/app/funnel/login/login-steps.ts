/*
 * Shows the login screen that `FunnelLogin` names, and a waiting modal while its flow waits. The
 * steps lead back to the same object: the e-mail step through `sent`, the other two by receiving
 * it whole. The e-mail step serves twice, with a different field and method for login and for
 * reset.
 */
import { Component, input } from '@angular/core';
import { WaitingModal } from '../../ui/waiting/waiting-modal/waiting-modal';
import { EmailStep } from './email-step/email-step';
import type { FunnelLogin } from './funnel-login';
import { PasswordStep } from './password-step/password-step';
import { RegisterStep } from './register-step/register-step';

/** The four screens on which a guest signs in or up, the same in both funnels. */
@Component({
  selector: 'login-steps',
  imports: [EmailStep, PasswordStep, RegisterStep, WaitingModal],
  template: `
    @let state = login();
    @switch (state.screen()) {
      @case ('email') {
        <tunnel-email-comp
          purpose="login"
          [field]="state.email"
          [busy]="state.checking()"
          (sent)="state.checkEmail()"
        />
      }
      @case ('reset_password') {
        <tunnel-email-comp purpose="reset" [field]="state.resetEmail" (sent)="state.reset()" />
      }
      @case ('password') {
        <tunnel-password-comp [login]="state" />
      }
      @case ('sign_up') {
        <tunnel-register-comp [login]="state" />
      }
    }
    @if (state.flow.waiting(); as waiting) {
      @let isNew = state.screen() === 'sign_up';
      <waiting-modal
        [name]="isNew ? 'customModalAccountCreation' : 'customModalLoadingData'"
        [waiting]="waiting"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class LoginSteps {
  /**
   * Must stay the same instance while the screens change: the switch destroys a step when another
   * case shows, and the typed texts live on in here.
   */
  readonly login = input.required<FunnelLogin>();
}
