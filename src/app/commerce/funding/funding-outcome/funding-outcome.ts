/*
 * Renders one Outcome with a single button, whose tap is merely reported through chosen; what
 * follows is up to the parent. The help sentence depends on the outcome, while the phone link
 * under it also needs a device that can call.
 */
import { Component, inject, input, output } from '@angular/core';
import { environment } from '../../../../environments/environment';
import { Device } from '../../../platform/device/device';
import { QrnIcon, QrnPicture } from '../../../ui';
import type { Outcome } from '../funding-texts';

/** What has become of a request for funding. */
@Component({
  selector: 'funding-outcome',
  imports: [QrnIcon, QrnPicture],
  template: `
    @let told = outcome();
    <qrn-picture alt="Quorna" [name]="told.picture" [size]="96" />
    <h2>{{ told.title }}</h2>
    @for (line of told.lines; track line) {
      <p>{{ line }}</p>
    }
    @if (told.next) {
      <b class="banner sky"><qrn-icon name="ArrowRight" />{{ told.next }}</b>
    }
    <button type="button" class="btn primary" (click)="chosen.emit()">{{ told.button }}</button>
    @if (told.help) {
      <p class="help">Tu as une question ? Notre équipe est là pour toi.</p>
      @if (canCall) {
        <a class="btn secondary small" [href]="'tel:' + phone.replaceAll(' ', '')">
          <qrn-icon name="Phone" />{{ phone }}
        </a>
      }
    }
  `,
  styles: `
    h2 {
      font: var(--type-title);
      text-wrap: balance;
    }
    .banner {
      text-align: start;
    }
    .help {
      margin-top: var(--space-3);
      color: var(--color-neutral-2);
    }
    a.btn.small {
      margin: 0;
    }
  `,
  host: { class: 'card empty-state' },
})
export class FundingOutcome {
  readonly outcome = input.required<Outcome>();
  readonly chosen = output();

  /**
   * Shown with its spaces, which the template strips for the link: "01 02 03" would dial 010203.
   */
  protected readonly phone = environment.callCenterPhone;
  /**
   * Decided once, at creation. The pointer query covers touch devices that do not count as phones.
   */
  protected readonly canCall = inject(Device).isPhone || matchMedia('(pointer: coarse)').matches;
}
