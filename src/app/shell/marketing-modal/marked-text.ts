/*
 * Splits a text at each "*" and renders every second piece as strong.
 */
import { Component, computed, input } from '@angular/core';

/** A text whose words between two "*" stand out. */
@Component({
  selector: 'marked-text',
  template: `
    @for (piece of pieces(); track $index) {
      @if ($odd) {
        <strong>{{ piece }}</strong>
      } @else {
        <span>{{ piece }}</span>
      }
    }
  `,
  styles: `
    :host {
      white-space: pre-line;
    }
    strong {
      color: var(--mark, inherit);
    }
  `,
})
export class MarkedText {
  readonly text = input.required<string>();
  /**
   * "a *b* c" gives "a ", "b", " c". A leading "*" yields an empty first piece, so marked words
   * keep their odd index.
   */
  protected readonly pieces = computed(() => this.text().split('*'));
}
