/*
 * Splits a text into runs with runsOf and draws them in order, again whenever the text changes. A
 * link run becomes an anchor whose address is also its visible text; the others go to emoji-text,
 * with their look as the CSS class.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Links } from '../../../core/ports/links';
import { EmojiText } from '../../../ui/text/emoji-text';
import { runsOf } from '../sheets/sheet';

/** A text of a recap sheet, with its marks. */
@Component({
  selector: '[sheetText]',
  imports: [EmojiText],
  template: `@for (run of runs(); track $index) {
    @if (run.look === 'link') {
      <a
        class="link"
        [href]="run.text"
        (click)="open($event, run.text)"
        [textContent]="run.text"
      ></a>
    } @else {
      <emoji-text [text]="run.text" [class]="run.look" />
    }
  }`,
  styles: `
    .bold,
    .figure,
    .link {
      font-weight: 700;
    }
    .figure,
    .link {
      color: var(--color-primary-1);
    }
  `,
})
export class SheetText {
  readonly sheetText = input.required<string>();

  readonly #links = inject(Links);
  protected readonly runs = computed(() => runsOf(this.sheetText()));

  /**
   * The anchor keeps a real address, so its own navigation has to be stopped before Links opens
   * the same one; otherwise the click would also leave the page.
   */
  protected open(event: Event, link: string): void {
    event.preventDefault();
    void this.#links.open(link);
  }
}
