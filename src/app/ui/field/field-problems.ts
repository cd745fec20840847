/*
 * Shows a field's problems, one line each, in a polite live region that stays in the page even
 * when it is empty.
 */
import { Component, input } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { afterRelease } from './after-release';

/** What is wrong with a field, under it. */
@Component({
  selector: 'field-problems',
  imports: [QrnIcon],
  template: `
    @for (problem of shown(); track problem) {
      <p class="err"><qrn-icon name="WarningCircle" size="smallIcon" />{{ problem }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    /* It stays there for screen readers, but takes no place. */
    :host:not(:has(p)) {
      position: absolute;
    }
    p {
      display: flex;
      gap: 6px;
      padding-left: 16px;
      font: var(--type-label);
      color: var(--color-error-1);
      overflow-wrap: anywhere;
      text-align: start;
    }
    qrn-icon {
      margin-top: 2px;
    }
  `,
  host: { 'aria-live': 'polite' },
})
export class FieldProblems {
  /**
   * Each text should occur once, as the loop tracks lines by their text; `FormFieldBase` drops
   * doubles.
   */
  readonly problems = input.required<readonly string[]>();

  /**
   * Needs the injection context of a field initialiser, since `afterRelease` injects its press
   * state.
   */
  protected readonly shown = afterRelease(this.problems);
}
