/*
 * Submits the password form that `FunnelLogin` holds and starts the sign-in.
 */
import { Component, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { AutoFocus } from '../../../ui/scroll-bar/auto-focus';
import { QrnField } from '../../../ui/field/qrn-field';
import { StepAction } from '../../kit/step-action';
import type { FunnelLogin } from '../funnel-login';
import { submitted } from '../submitted';

@Component({
  selector: 'tunnel-password-comp',
  imports: [AutoFocus, FormField, QrnField, StepAction],
  templateUrl: './password-step.html',
  styleUrls: ['../../kit/step.css', '../login.css'],
  styles: `
    .link.aside {
      align-self: center;
    }
  `,
})
export class PasswordStep {
  readonly login = input.required<FunnelLogin>();

  protected send(event: Event): void {
    const login = this.login();
    // `submitted` comes first, so the event is stopped and the field marked in any case. `isWrong`
    // then holds back a password that was already refused until its text changes.
    if (submitted(event, login.password) && !login.isWrong()) void login.signIn();
  }
}
