import { Component, computed, input, output } from '@angular/core';
import { ActButton } from '../act-button/act-button';
import { ModalComponent } from '../modal/modal-component';
import { QrnPicture } from '../picture/qrn-picture';
import { QrnButton } from '../button/qrn-button';

/**
 * Tells something, or asks "yes or no" before an act when it has a `cancelLabel`. The text stands
 * between its tags. Its host shows it with `@if` and drops it on either output.
 */
@Component({
  selector: 'notice-dialog',
  imports: [ActButton, ModalComponent, QrnButton, QrnPicture],
  template: `
    <modal-comp [compOptions]="window()" (canClose)="closed.emit()">
      @if (picture(); as name) {
        <span class="tile big"><qrn-picture [name]="name" /></span>
      }
      <h2>{{ heading() }}</h2>
      <div class="words"><ng-content /></div>
      <div class="buttons">
        @if (cancelLabel(); as label) {
          <act-button [label]="confirmLabel()" [busy]="busy()" (act)="confirmed.emit()" />
          <button type="button" class="btn secondary" [disabled]="busy()" (click)="closed.emit()">
            {{ label }}
          </button>
        } @else {
          <qrn-button
            [buttonData]="{ type: 'primaryButton', label: confirmLabel() }"
            (click)="confirm()"
          />
        }
      </div>
    </modal-comp>
  `,
  styles: `
    :host {
      display: contents;
    }
    .tile {
      margin-inline: auto;
    }
    h2 {
      padding: 0 var(--space-4);
      font: var(--type-title);
      text-wrap: balance;
    }
    .words:empty {
      display: none;
    }
    .words ::ng-deep p + p {
      margin-top: var(--space-2);
    }
    .buttons {
      display: grid;
      gap: var(--space-2);
    }
  `,
})
export class NoticeDialog {
  readonly heading = input.required<string>();
  /** A name of `pictures.txt`. */
  readonly picture = input<string>();
  readonly confirmLabel = input('J’ai compris');
  readonly cancelLabel = input<string>();
  /** The answer is on its way: the button turns its ring, and nothing closes the window. */
  readonly busy = input(false);
  /** Without it only the buttons close the window; its host then answers `(backPressed)`. */
  readonly closable = input(true);
  /** The main button. */
  readonly confirmed = output();
  /** Every other way out; also the main button of a window without a second one, after `confirmed`. */
  readonly closed = output();

  protected readonly window = computed(() => ({
    dynamicHeight: true,
    closable: this.closable() && !this.busy(),
  }));

  protected confirm(): void {
    this.confirmed.emit();
    this.closed.emit();
  }
}
