import { Component, inject } from '@angular/core';
import { Links } from '../../core/ports/links';
import { QrnIcon } from '../../ui';

/** Leads to the help centre, from the heading of a page. */
@Component({
  selector: 'help-button',
  imports: [QrnIcon],
  template: `
    <button type="button" class="icon-btn" aria-label="Aide" (click)="links.open('faq')">
      <qrn-icon name="QuestionSquare" />
    </button>
  `,
  styles: `
    button {
      background: var(--color-neutral-4);
    }
  `,
})
export class HelpButton {
  protected readonly links = inject(Links);
}
