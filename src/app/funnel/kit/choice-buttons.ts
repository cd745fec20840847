/*
 * Draws one button per option and emits the value of the tapped one. It keeps no choice of its
 * own: the parent hands the chosen value back through `value`, and a button whose option equals it
 * gets the check mark and `aria-pressed`. The comparison is `===`, so an object shows as chosen
 * only if it is the same instance.
 */
import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../ui';

export interface ChoiceOption<T> {
  label: string;
  value: T;
  /**
   * Both the button's id and the key that tracks the list, so it must be unique in the whole page.
   */
  htmlId: string;
}

export const yesOrNo: readonly ChoiceOption<boolean>[] = [
  { label: 'Oui', value: true, htmlId: 'bouton-yes' },
  { label: 'Non', value: false, htmlId: 'bouton-no' },
];

/** The answers to the screen's question. Buttons, since a tap may lead on. */
@Component({
  selector: 'choice-buttons',
  imports: [QrnIcon],
  template: `
    @for (option of options(); track option.htmlId) {
      @let isChosen = option.value === value();
      <button
        type="button"
        class="answer"
        [id]="option.htmlId"
        [class.chosen]="isChosen"
        [attr.aria-pressed]="isChosen"
        (click)="chosen.emit(option.value)"
      >
        <span>{{ option.label }}</span>
        @if (isChosen) {
          <qrn-icon name="Check" />
        }
      </button>
    }
  `,
  styleUrl: '../../ui/answer/answer.css',
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
    button.answer {
      min-height: 64px;
      padding: 0 var(--space-5);
      font: var(--type-strong);
      text-align: start;
      transition: scale var(--motion-press);
    }
    button.answer:not(.chosen) {
      border-color: var(--color-neutral-4);
    }
    button.answer:active {
      scale: 0.98;
    }
    .chosen {
      color: var(--color-secondary-1);
    }
  `,
  host: { role: 'group', 'aria-labelledby': 'question-title' },
})
export class ChoiceButtons<T> {
  readonly options = input.required<readonly ChoiceOption<T>[]>();
  /**
   * `NoInfer` leaves T to be decided by `options`, so a value of another type is an error.
   */
  readonly value = input<NoInfer<T> | null>();
  readonly chosen = output<T>();
}
