import { Component, computed, input, output, viewChild } from '@angular/core';
import { BackPressed, ModalComponent, QrnIcon } from '../../ui';

/** A window about a lesson. Escape or a stray tap beside it close it only where nothing is lost by that. */
@Component({
  selector: 'lesson-dialog',
  imports: [BackPressed, ModalComponent, QrnIcon],
  template: `
    <modal-comp [compOptions]="options()" (canClose)="closed.emit()" (backPressed)="close()">
      <div class="body"><ng-content /></div>
      @if (!closable()) {
        <button type="button" class="disc" aria-label="Fermer" (click)="close()">
          <qrn-icon name="Times" />
        </button>
      }
    </modal-comp>
  `,
  styles: `
    .body {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
      text-align: start;
    }
    .disc {
      position: absolute;
      top: var(--space-2);
      right: var(--space-2);
      margin: 0;
    }
  `,
})
export class LessonDialog {
  readonly modalId = input.required<string>();
  readonly heading = input.required<string>();
  readonly closable = input(false);
  readonly closed = output();

  private readonly modal = viewChild.required(ModalComponent);
  protected readonly options = computed(() => ({
    id: this.modalId(),
    title: this.heading(),
    closable: this.closable(),
    dynamicHeight: true,
  }));

  close(): void {
    this.modal().closeModal();
  }
}
