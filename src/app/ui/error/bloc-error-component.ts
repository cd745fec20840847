/*
 * Puts the error face with its default texts where content is missing, announced as an alert.
 * Options and screen width meet in one computed class, which the styles use to choose padding and,
 * in light mode on narrower screens, a smaller picture and heading.
 */
import { Component, computed, inject, input } from '@angular/core';
import { keptOptions } from '../options/kept-options';
import { Screen } from '../screen/screen';
import { ErrorFace } from './error-face';

export interface BlocErrorOptions {
  debug: boolean;
  lightMode: boolean;
}

/** Stands in place of a content that failed to load. */
@Component({
  selector: 'bloc-error-comp',
  imports: [ErrorFace],
  template: `<error-face role="alert" [class]="look()" />`,
  styles: `
    :host {
      display: block;
      max-width: var(--width-read);
      margin: 0 auto;
    }
    error-face {
      padding: 32px 24px;
    }
    @media (width < 768px), (height < 600px) {
      error-face {
        padding: 16px;
      }
    }
    .light-mode {
      padding: 8px;
    }
    @media (width < 1020px) {
      .light-mode {
        --picture: 80px;
        --error-heading: var(--type-heading);
      }
    }
  `,
})
export class BlocErrorComponent {
  readonly compOptions = input<Partial<BlocErrorOptions> | null>();

  /**
   * Both defaults are false, so without options the look depends on the screen alone.
   */
  readonly #options = keptOptions<BlocErrorOptions>(this.compOptions, {
    debug: false,
    lightMode: false,
  });
  readonly #screen = inject(Screen);
  protected readonly look = computed(() => {
    // Light mode comes first and wins on a desktop too; otherwise a desktop gets a card and
    // smaller screens no class.
    if (this.#options().lightMode) return 'light-mode';
    return this.#screen.desktop() ? 'card qrn-card-ui' : '';
  });
}
