/*
 * Turns the current prompt of `ArrivalPrompts` into its component, one at a time, and keeps the
 * video panel beside it whether or not a prompt is shown. Each prompt reports its end through
 * `shown.end()`; this component holds no state of its own and leaves what follows to
 * `ArrivalPrompts`.
 */
import { Component, inject } from '@angular/core';
import { IosAttSliderComponent } from '../../../engagement/offered/ios-att-slider/ios-att-slider-component';
import { VideoPanel } from '../../../shell/video/video-panel';
import { ArrivalPrompts } from './arrival-prompts';
import { BankUpdate } from './bank-update';
import { CpfWelcome } from './cpf-welcome';

/** Draws the page's `ArrivalPrompts` and its `VideoOverlay`; stands after the frame. */
@Component({
  selector: 'arrival-host',
  imports: [BankUpdate, CpfWelcome, IosAttSliderComponent, VideoPanel],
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
    <video-panel />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ArrivalHost {
  /**
   * Not provided here: the instance comes from an injector further up, so it is shared with
   * whoever fills it there.
   */
  protected readonly prompts = inject(ArrivalPrompts);
}
