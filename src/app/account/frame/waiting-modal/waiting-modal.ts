import { Component, DestroyRef, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular';
import { ModalComponent, QrnIcon } from '../../../ui';
import type { Waiting } from '../waiting';

/** Covers the page while the account changes: a box turns from one sentence to the next. */
@Component({
  selector: 'waiting-modal',
  imports: [IonSpinner, ModalComponent, QrnIcon],
  template: `
    <modal-comp [compOptions]="{ id: name(), size: 'small', closable: false }">
      @let shown = waiting().faces();
      <div class="content">
        @if (waiting().done()) {
          <span class="check"><qrn-icon name="Check" /></span>
        } @else {
          <ion-spinner name="crescent" aria-hidden="true" />
        }
        <div class="box" role="status">
          <div class="turning" [style.--turn]="180 * shown.turns + 'deg'">
            <p [attr.aria-hidden]="shown.turns % 2 === 1">{{ shown.front }}</p>
            <p class="back" [attr.aria-hidden]="shown.turns % 2 === 0">{{ shown.back }}</p>
          </div>
        </div>
      </div>
    </modal-comp>
  `,
  styleUrl: './waiting-modal.css',
})
export class WaitingModal {
  readonly waiting = input.required<Waiting>();
  /** The id of the modal's element. */
  readonly name = input('customModalLoadingData');

  constructor() {
    inject(DestroyRef).onDestroy(() => this.waiting().stop());
  }
}
