/*
 * Fills in the account form held by `FunnelLogin` and signs up once it is valid. The town is the
 * one field that may still be on its way from the autocomplete, which reports it through
 * `pickTown`. So the button may be tapped before the town is there, and `send` waits for it before
 * judging the form.
 */
import { Component, computed, inject, input, signal, untracked, viewChild } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { of } from 'rxjs';
import { PostalCodeService, type Town } from '../../../core/places/postal-code-service';
import { isRecord } from '../../../core/util/json';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { AutoFocus } from '../../../ui/scroll-bar/auto-focus';
import { QrnCheckbox } from '../../../ui/checkbox/qrn-checkbox';
import { QrnField } from '../../../ui/field/qrn-field';
import { AutocompleteComponent } from '../../../ui/lookup/autocomplete-component';
import { StepAction } from '../../kit/step-action';
import type { FunnelLogin } from '../funnel-login';
import { submitted } from '../submitted';

/** All that a new account needs, on one screen. */
@Component({
  selector: 'tunnel-register-comp',
  imports: [AutocompleteComponent, AutoFocus, FormField, QrnCheckbox, QrnField, StepAction],
  templateUrl: './register-step.html',
  styleUrls: ['../../kit/step.css', '../login.css'],
  styles: `
    .legal {
      font: var(--type-label);
      font-weight: 400;
      color: var(--color-neutral-2);
    }
  `,
})
export class RegisterStep {
  readonly login = input.required<FunnelLogin>();

  readonly #towns = inject(PostalCodeService);
  readonly #navigation = inject(NavigationService);
  private readonly townField = viewChild.required(AutocompleteComponent);

  protected readonly waits = signal(false);
  /** The town may be all that lacks: the tap on the button decides it. */
  protected readonly canSend = computed(() => {
    const { account } = this.login();
    const isComing = this.townField().isComing();
    const lacking = account().errorSummary();
    // A complete form has no errors, and `every` is then true. If town and phone are both lacking,
    // the phone holds the button back; if only the town is, a lookup under way is enough.
    return lacking.every(({ fieldTree }) => isComing && fieldTree === account.town);
  });

  /** The town picked on an earlier visit is found again without asking for it. */
  protected readonly lookup = computed(() => {
    // Read untracked, or each pick would rebuild this configuration while the student is using the
    // field.
    const town = untracked(this.login().account.town().value);
    return {
      id: 'tunnelPaiementRegisterPageAutocomplete',
      service: {
        // If "Lyon" was picked earlier, the text "Lyon" is answered at once with that town.
        get: (text: string) => (town?.name === text ? of([town]) : this.#towns.get(text)),
      },
      fieldname: 'name',
      placeholder: 'Code postal *',
      value: town?.name ?? '',
    };
  });

  protected pickTown(picked: unknown): void {
    // Anything but a record empties the town, and the form's `required` rule then fails again.
    const town = isRecord(picked) ? (picked as unknown as Town) : null;
    this.login().account.town().value.set(town);
  }

  protected open(link: 'cgv' | 'privacy_policy'): void {
    void this.#navigation.open(link, { target: '_system' });
  }

  protected async send(event: Event): Promise<void> {
    // Needed before the first `await`: when `submitted` prevents it again, the browser would
    // already have sent the form.
    event.preventDefault();
    this.townField().markAsTouched();
    this.waits.set(true);
    // Judged any earlier, a town still being looked up would count as missing.
    await this.townField().settled();
    this.waits.set(false);
    if (submitted(event, this.login().account)) void this.login().signUp();
  }
}
