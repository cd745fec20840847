/*
 * Draws a banner for the outcome of a form and brings it into view when one arrives. The outcome's
 * `kind` picks tint and icon from `looks`; with null no paragraph is drawn, and the host then
 * takes no box in the layout.
 */
import { afterRenderEffect, Component, ElementRef, inject, input } from '@angular/core';
import { QrnIcon } from '../../../ui';
import type { Told } from '../../offered/account-flow';

/**
 * The keys must cover each `kind` that `Told` allows, as the template looks them up directly.
 */
const looks = {
  done: { tint: 'mint', icon: 'Envelope' },
  told: { tint: 'sky', icon: 'Info' },
  failed: { tint: 'red', icon: 'WarningCircle' },
} as const;

/** What came of a form, above it: it is scrolled into view, since the button may lie further down. */
@Component({
  selector: 'told-notice',
  imports: [QrnIcon],
  template: `
    @if (told(); as outcome) {
      @let look = looks[outcome.kind];
      <p class="banner" [class]="look.tint"><qrn-icon [name]="look.icon" /> {{ outcome.text }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      scroll-margin: 88px;
    }
    :host:not(:has(p)) {
      display: contents;
    }
    .banner {
      align-items: center;
      overflow-wrap: anywhere;
    }
  `,
  host: { role: 'alert' },
})
export class ToldNotice {
  readonly told = input.required<Told | null>();

  protected readonly looks = looks;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs after rendering, when the banner has its place in the page. Reading `told()` here makes
    // each new outcome object scroll again, even one with the same text; 'nearest' moves nothing
    // that is already in view.
    afterRenderEffect(() => {
      if (this.told()) element.scrollIntoView({ block: 'nearest' });
    });
  }
}
