/*
 * Creates the online form inside the host element and passes its submission on as an event. One
 * effect owns the form: it runs when the required input is set, and again whenever that input
 * holds another object.
 */
import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';
import { segment } from '../../../core/http/own-servers';
import type { CPFEligibilityStep } from '../../../core/records/cpf-subscription';
import { ONLINE_FORM } from '../../../platform/online-form/online-form';
import { outsideSites } from '../../../../environments/outside-sites';

/** Shows the questionnaire in its element. Each new record takes the form out and brings a fresh one. */
@Directive({ selector: '[fundingForm]' })
export class FundingForm {
  readonly fundingForm = input.required<CPFEligibilityStep>();
  readonly submitted = output();

  constructor() {
    const forms = inject(ONLINE_FORM);
    const container = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Inputs compare by identity, so a copy with equal values also reruns this. FundingRequest
    // spreads its record for that reason.
    effect((onCleanup) => {
      const { typeform_id, cpf_sub_id } = this.fundingForm();
      const remove = forms.create({
        address: `${outsideSites.forms}/to/${segment(typeform_id)}`,
        title: 'Questionnaire d’éligibilité',
        container,
        width: '100%',
        height: '100%',
        hidden: { cpf_sub_id },
        onSubmit: () => this.submitted.emit(),
      });
      // Runs before the effect's next run and on destruction, so the former form goes before its
      // successor is created.
      onCleanup(remove);
    });
  }
}
