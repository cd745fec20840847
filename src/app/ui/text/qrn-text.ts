import { Component, computed, input, output } from '@angular/core';
import { richTextSegments } from './rich-text';

/** A run of text whose marked stretches have a style of their own or act as links. */
@Component({
  selector: 'qrn-text',
  templateUrl: './qrn-text.html',
  styleUrl: './qrn-text.css',
})
export class QrnText {
  readonly rawText = input<string | null>();
  readonly type = input<string | null>();
  readonly opts = input<string[] | null>();
  readonly clickHandler = output<string>();

  protected readonly segments = computed(() =>
    richTextSegments(this.rawText() ?? '', this.type() || 'body', this.opts() ?? []),
  );

  protected handleClick(link: string): void {
    if (link) this.clickHandler.emit(link);
  }

  /** Goes the way of a tap, so that hosts that listen on the element itself hear it too. */
  protected press(event: Event): void {
    (event.target as HTMLElement).click();
  }
}
