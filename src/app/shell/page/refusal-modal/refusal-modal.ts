/*
 * Turns a refused request into a small window. The error and what was asked for come in as inputs;
 * two computed values draw the icon and the sentences from them through the functions of
 * `refusal-text`, so both follow when an input changes. The button and the modal's own closing end
 * in the same `closed` event, and whether the window shows is for its parent to decide.
 */
import { Component, computed, input, output } from '@angular/core';
import type { ServiceError } from '../../../core/errors/service-error';
import { ModalComponent, QrnIcon } from '../../../ui';
import { isNotKnownYet, refusalText, serverReasons, type Asked } from '../refusal-text';

/** Says why the server turned something down. */
@Component({
  selector: 'refusal-modal',
  imports: [ModalComponent, QrnIcon],
  template: `
    <modal-comp [compOptions]="options" (canClose)="closed.emit()">
      <div class="why">
        @if (isOpen()) {
          <span class="tile small sky"><qrn-icon name="Info" /></span>
        } @else {
          <span class="tile small failed"><qrn-icon name="WarningCircle" /></span>
        }
        @for (text of texts(); track text) {
          <p>{{ text }}</p>
        }
        <button type="button" class="btn secondary" (click)="closed.emit()">J’ai compris</button>
      </div>
    </modal-comp>
  `,
  styles: `
    .why {
      display: grid;
      justify-items: center;
      gap: var(--space-3);
    }
    .failed {
      background: var(--color-error-3);
      color: var(--color-error-1);
    }
    .btn {
      margin-top: var(--space-2);
    }
  `,
})
export class RefusalModal {
  readonly error = input.required<ServiceError>();
  readonly asked = input.required<Asked>();
  readonly closed = output();

  protected readonly options = {
    id: 'customModalUpload1',
    size: 'small',
    dynamicHeight: true,
  } as const;
  /**
   * Open is the outcome, not the window: a 500 on `save` gets the "Info" icon, a 422 the warning.
   */
  protected readonly isOpen = computed(() => isNotKnownYet(this.error(), this.asked()));
  /** All the server's reasons, where they are what the student hears. */
  protected readonly texts = computed(() => {
    const text = refusalText(this.error(), this.asked());
    const reasons = serverReasons(this.error());
    // A 422 with "Un", "Deux", "Un" shows "Un" and "Deux": the template tracks by text, so each
    // may occur once. If `refusalText` chose other words, such as those for a heavy picture, they
    // stand alone.
    return reasons.includes(text) ? [...new Set(reasons)] : [text];
  });
}
