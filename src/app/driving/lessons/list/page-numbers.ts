import { Component, computed, input, output } from '@angular/core';
import { QrnIcon } from '../../../ui';
import { pageNumbers } from './list-rules';

@Component({
  selector: 'page-numbers',
  imports: [QrnIcon],
  template: `
    <button
      type="button"
      aria-label="Page précédente"
      [disabled]="page() === 1"
      (click)="chosen.emit(page() - 1)"
    >
      <qrn-icon name="ArrowLeft" />
    </button>
    @for (n of numbers(); track n) {
      <button
        type="button"
        class="number"
        [attr.aria-label]="'Page ' + n"
        [attr.aria-current]="n === page() ? 'page' : null"
        (click)="chosen.emit(n)"
      >
        {{ n }}
      </button>
    }
    <button
      type="button"
      aria-label="Page suivante"
      [disabled]="page() === count()"
      (click)="chosen.emit(page() + 1)"
    >
      <qrn-icon name="ArrowRight" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: var(--space-1);
    }
    button {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: var(--radius-inner);
      font: var(--type-strong);
    }
    .number {
      background: var(--color-neutral-4);
    }
    [aria-current] {
      background: var(--color-secondary-1);
      color: var(--color-white);
    }
    :disabled {
      opacity: 0.2;
      cursor: default;
      @media (width >= 768px) {
        visibility: hidden;
      }
    }
  `,
  host: { role: 'navigation', 'aria-label': 'Pages' },
})
export class PageNumbers {
  readonly page = input.required<number>();
  readonly count = input.required<number>();
  readonly chosen = output<number>();

  protected readonly numbers = computed(() => pageNumbers(this.page(), this.count()));
}
