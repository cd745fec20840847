/*
 * Takes one e-mail address in a field that the parent owns, so the text can outlive this screen. A
 * valid form emits `sent`, and what follows is up to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { FormField, type FieldTree } from '@angular/forms/signals';
import { MailcheckerService } from '../../../core/outlets/mailchecker-service';
import { AutoFocus } from '../../../ui/scroll-bar/auto-focus';
import { QrnField } from '../../../ui/field/qrn-field';
import { StepAction } from '../../kit/step-action';
import { submitted } from '../submitted';

/** Asks for an address: to sign in or up with, or to send a new password's link to. */
@Component({
  selector: 'tunnel-email-comp',
  imports: [AutoFocus, FormField, QrnField, StepAction],
  templateUrl: './email-step.html',
  styleUrls: ['../../kit/step.css', '../login.css'],
  styles: `
    img {
      align-self: center;
      margin-bottom: var(--space-2);
    }
  `,
})
export class EmailStep {
  readonly purpose = input.required<'login' | 'reset'>();
  readonly field = input.required<FieldTree<string>>();
  readonly busy = input(false);
  readonly sent = output();

  readonly #checker = inject(MailcheckerService);
  protected readonly suggestion = computed(() => {
    const state = this.field()();
    // Text that is not yet a valid address gets no suggestion. The checker receives it without
    // surrounding blanks.
    return state.valid() ? this.#checker.checkeMail(state.value().trim())?.full : null;
  });

  protected send(event: Event): void {
    // `submitted` also stops the browser's own submission and marks the field as touched, so it
    // has to run even when nothing is sent.
    if (submitted(event, this.field())) this.sent.emit();
  }
}
