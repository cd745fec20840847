/*
 * Shows a list of choices as cards and holds the value of the chosen one in a two-way model. Each
 * card is a label around a transparent radio button, so the browser itself handles clicks and
 * arrow keys. A change writes the model, and the model in turn decides which card is checked and
 * marked.
 */
import { Component, input, model } from '@angular/core';
import { QrnIcon, QrnPicture } from '../../../ui';

export interface Choice {
  /**
   * Serves as the key of the loop and as the mark of the chosen card, so it must be unique within
   * a list.
   */
  value: string;
  title: string;
  text?: string;
  picture?: string;
}

let count = 0;

/** One of a few, each on a card. The arrow keys move between them. */
@Component({
  selector: 'choice-cards',
  imports: [QrnIcon, QrnPicture],
  template: `
    @for (choice of choices(); track choice.value) {
      <label class="answer" [class.chosen]="choice.value === value()">
        @if (choice.picture) {
          <qrn-picture [name]="choice.picture" [size]="40" />
        }
        <span>
          <b>{{ choice.title }}</b>
          @if (choice.text) {
            <small>{{ choice.text }}</small>
          }
        </span>
        <input
          type="radio"
          [name]="name"
          [value]="choice.value"
          [checked]="choice.value === value()"
          (change)="value.set(choice.value)"
        />
        <em><qrn-icon name="Check" size="smallIcon" /></em>
      </label>
    }
  `,
  styleUrl: '../../../ui/answer/answer.css',
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }
    label {
      position: relative;
      min-height: 64px;
      padding-left: var(--space-4);
      cursor: pointer;
    }
    /* It lies under the tick that stands for it. */
    input {
      position: absolute;
      right: 12px;
      width: 28px;
      height: 28px;
      opacity: 0;
      cursor: pointer;
    }
    b,
    small {
      display: block;
    }
    small {
      font: var(--type-label);
      color: var(--color-neutral-2);
    }
    em {
      border-radius: 50%;
      pointer-events: none;
    }
    label:not(.chosen) em qrn-icon {
      visibility: hidden;
    }
  `,
  host: { role: 'radiogroup' },
})
export class ChoiceCards {
  readonly choices = input.required<readonly Choice[]>();
  readonly value = model('');

  /**
   * Radio buttons of one name exclude each other. The shared counter gives each instance its own
   * group: choice-1, then choice-2.
   */
  protected readonly name = `choice-${++count}`;
}
