/*
 * Replaces the emoji it knows with pictures, in two ways: `withDrawnEmoji` returns markup as a
 * string, and the component renders plain text in parts. Both use one table and one pattern, so an
 * emoji that isn't in the table stays as the phone draws it.
 */
import { Component, computed, input } from '@angular/core';

/**
 * The keys go into the pattern unescaped, and the first that fits wins. A key that begins with
 * another key must therefore stand before it.
 */
const drawn: Readonly<Record<string, string>> = {
  '😇': 'smiling-face-with-halo',
  '😊': 'smiling-face-with-smiling-eyes',
  '😌': 'relieved-face',
  '😎': 'smiling-face-with-sunglasses',
  '😉': 'winking-face',
  '✍️': 'writing-hand',
  '🎵': 'musical-note',
  '🏆': 'trophy',
  '🚗': 'automobile',
  '💨': 'dashing-away',
  '🚀': 'rocket',
  '🍫': 'chocolate-bar',
  '✨': 'sparkles',
  '👑': 'crown',
  '⭐️': 'star',
  '💪': 'flexed-biceps',
  '⛰': 'mountain',
  '👏': 'clapping-hands',
  '🦅': 'eagle',
  '📚': 'books',
  '🤕': 'face-with-head-bandage',
  '👀': 'eyes',
  '👍': 'thumbs-up',
  '👇': 'backhand-index-pointing-down',
  '💡': 'light-bulb',
  '🧐': 'face-with-monocle',
  '⚠️': 'warning',
  '🎯': 'bullseye',
  '⏱️': 'stopwatch',
  '⏰': 'alarm-clock',
  '🤞': 'crossed-fingers',
  '📊': 'bar-chart',
  '📝': 'memo',
  '🌱': 'seedling',
  '🎉': 'party-popper',
  '🚦': 'vertical-traffic-light',
  '🌧️': 'cloud-with-rain',
  '😴': 'sleeping-face',
  '⛔': 'no-entry',
  '⌚': 'watch',
  '🤓': 'nerd-face',
  '💸': 'money-with-wings',
  '0️⃣': 'keycap-0',
  '1️⃣': 'keycap-1',
  '3️⃣': 'keycap-3',
  '4️⃣': 'keycap-4',
  '5️⃣': 'keycap-5',
  '7️⃣': 'keycap-7',
  '9️⃣': 'keycap-9',
  '2️⃣': 'keycap-2',
  '❤️': 'red-heart',
  '👌': 'ok-hand',
  '😭': 'loudly-crying-face',
  '🎁': 'wrapped-gift',
};
/**
 * The brackets make `split` keep the emoji themselves: 'Go 🚀!' becomes 'Go ', '🚀' and '!'.
 */
const emoji = new RegExp(`(${Object.keys(drawn).join('|')})`, 'u');
const pictureOf = (text: string) =>
  drawn[text] ? `quorna-assets/pictures/${drawn[text]}.svg` : '';

/** The same for markup that has no emoji inside its tags. */
export function withDrawnEmoji(markup: string): string {
  const image = (text: string) =>
    `<img src="${pictureOf(text)}" alt="${text}" width="20" height="20">`;
  // `replace` needs the g flag to reach every emoji; `split` does without it.
  return markup.replace(new RegExp(emoji, 'gu'), image);
}

/** A text whose emoji come from our set of pictures, the same on every phone. */
@Component({
  selector: 'emoji-text',
  template: `@for (part of parts(); track $index) {
    @if (part.picture) {
      <img [src]="part.picture" [alt]="part.text" width="20" height="20" />
    } @else {
      <span>{{ part.text }}</span>
    }
  }`,
  styles: `
    :host {
      white-space: pre-line;
    }
    img {
      display: inline-block;
      width: var(--emoji, 20px);
      height: var(--emoji, 20px);
      vertical-align: -4px;
      filter: var(--emoji-filter, none);
    }
  `,
})
export class EmojiText {
  readonly text = input.required<string>();

  /**
   * Two emoji side by side have an empty part between them, which shows as an empty span.
   */
  protected readonly parts = computed(() =>
    this.text()
      .split(emoji)
      .map((text) => ({ text, picture: pictureOf(text) })),
  );
}
