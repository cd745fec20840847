/*
 * Shows a `Waiting` in a modal that can't be closed by hand. The sentences and their clock live in
 * that object; the template turns the box by 180 degrees per turn and hides the averted side from
 * screen readers: after 3 turns it stands at 540 degrees, with the back in view.
 */
import { Component, computed, DestroyRef, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { QrnIcon } from '../../icon/qrn-icon';
import { ModalComponent } from '../../modal/modal-component';
import type { Waiting } from '../waiting';

/** Covers the page while the data change: a box turns from one sentence to the next. */
@Component({
  selector: 'waiting-modal',
  imports: [IonSpinner, ModalComponent, QrnIcon],
  template: `
    <modal-comp [compOptions]="options()">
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

  /**
   * `as const` keeps "small" a literal type instead of any string.
   */
  protected readonly options = computed(() => ({
    id: this.name(),
    size: 'small' as const,
    closable: false,
    dynamicHeight: true,
  }));

  constructor() {
    // The clock began with the `Waiting` itself and would tick on after the modal is gone.
    inject(DestroyRef).onDestroy(() => this.waiting().stop());
  }
}
