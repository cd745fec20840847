import { Component, inject } from '@angular/core';
import { IosAttSliderComponent } from '../../engagement/offered/ios-att-slider/ios-att-slider-component';
import { ArrivalPrompts } from './arrival-prompts';
import { BankUpdate } from './bank-update';
import { CpfWelcome } from './cpf-welcome';

/** The prompts that have a window of their own. Few visits see one: this code comes when one is due. */
@Component({
  selector: 'arrival-windows',
  imports: [BankUpdate, CpfWelcome, IosAttSliderComponent],
  template: `
    @if (prompts.shown(); as shown) {
      @switch (shown.prompt) {
        @case ('bank') {
          <bank-update [onDashboard]="shown.at === 'dashboard'" (closed)="shown.end()" />
        }
        @case ('tracking') {
          <ios-att-slider-comp (outputIOSATT)="shown.end()" />
        }
        @case ('cpf') {
          <cpf-welcome [subscriptions]="prompts.toWelcome()" (closed)="shown.end()" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ArrivalWindows {
  protected readonly prompts = inject(ArrivalPrompts);
}
