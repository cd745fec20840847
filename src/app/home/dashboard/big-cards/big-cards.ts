import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { QrnIcon, Screen } from '../../../ui';
import { SliderDirective } from '../../../ui/slider/slider-directive';
import { EmojiText, withDrawnEmoji } from '../../../ui/text/emoji-text';
import type { CachedBigCard } from '../big-card-text';

/** One card at a time on a phone, a strip from 768 px. */
@Component({
  selector: 'big-cards',
  imports: [EmojiText, NgTemplateOutlet, QrnIcon, SliderDirective],
  templateUrl: './big-cards.html',
  styleUrl: './big-cards.css',
})
export class BigCards {
  /** Grey shapes stand in for none. */
  readonly cards = input.required<readonly CachedBigCard[]>();
  /** The link that is being opened. */
  readonly opening = input<string | null>(null);
  readonly chosen = output<CachedBigCard>();

  protected readonly desktop = inject(Screen).desktop;
  protected readonly slides = computed(() =>
    this.cards().map((card, place) => ({
      card,
      pattern: `p${(place % 4) + 1}`,
      // No line begins with a mark of punctuation.
      markup: withDrawnEmoji(card.text.replace(/ ([!?:])/g, '&nbsp;$1')),
    })),
  );
}
