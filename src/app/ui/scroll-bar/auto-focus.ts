/*
 * Moves the focus into its host after a render, the first time its input is true.
 */
import { afterRenderEffect, Directive, ElementRef, inject, input } from '@angular/core';

const fields = ['button', 'input', 'select', 'textarea']
  .map((name) => `${name}:not(:disabled, [tabindex="-1"], [hidden])`)
  .join();

/** Puts the focus, once, on the first field or button inside; on the element itself when there is none. */
@Directive({
  selector: '[qrnAutoFocus]',
  host: { '[attr.autofocus]': 'autofocus() ? "true" : null' },
})
export class AutoFocus {
  readonly autofocus = input(false, { alias: 'qrnAutoFocus' });
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #focused = false;

  constructor() {
    afterRenderEffect(() => {
      if (!this.autofocus() || this.#focused) return;
      this.#focused = true;
      // Candidates come in document order. An element under `visibility: hidden` still has boxes,
      // hence the second test.
      const shown = [...this.#host.querySelectorAll<HTMLElement>(fields)].find(
        (field) =>
          field.getClientRects().length && getComputedStyle(field).visibility === 'visible',
      );
      // A plain element ignores `focus()`; a tabindex of -1 lets code focus it and keeps it out of
      // the Tab order.
      if (!shown && this.#host.tabIndex < 0) this.#host.tabIndex = -1;
      (shown ?? this.#host).focus();
    });
  }
}
