/*
 * Draws a score as a round gauge with a title and a sentence beside it, and projects the parent's
 * content underneath. Both the wording and the gauge are computed from the inputs, so a new score
 * or a change in expert access redraws them without further calls.
 */
import { Component, computed, inject, input } from '@angular/core';
import { RadialProgressComponent, Screen } from '../../../ui';
import { EmojiText } from '../../../ui/text/emoji-text';
import type { Score } from '../score';
import { bandOf } from '../score-band';

/** The score, and a word to the student; below them what stands between the tags. */
@Component({
  selector: 'score-card',
  imports: [EmojiText, RadialProgressComponent],
  template: `
    <section class="card">
      <div class="top">
        <radial-progress-comp [compOptions]="gauge()" />
        <div>
          <h2><emoji-text [text]="band().title" /></h2>
          <p><emoji-text [text]="band().text" /></p>
        </div>
      </div>
      <ng-content />
    </section>
  `,
  styles: `
    :host {
      display: block;
    }
    section,
    .top {
      display: grid;
      gap: var(--space-4);
    }
    .top {
      grid-template-columns: auto 1fr;
      align-items: center;
    }
    .top > div {
      container-type: inline-size;
    }
    h2 {
      color: var(--color-primary-2);
      font: var(--type-cheer);
      /* The longest word of all, with its "!", fits into one line. */
      font-size: min(32px, 15cqi);
      letter-spacing: 0.02em;
      text-wrap: balance;
      overflow-wrap: anywhere;
    }
    @media (width >= 768px) {
      section {
        padding: var(--space-6);
      }
      .top {
        gap: var(--space-6);
      }
      h2 {
        margin-bottom: var(--space-1);
        font-size: 48px;
        line-height: 52px;
      }
    }
  `,
})
export class ScoreCard {
  readonly score = input.required<Score>();
  /**
   * Stays false until the parent says otherwise, which selects the wording for students without
   * experts.
   */
  readonly hasExperts = input(false);

  readonly #width = inject(Screen).width;
  /**
   * Reads both inputs, so the words change by themselves if expert access becomes known after the
   * score.
   */
  protected readonly band = computed(() => bandOf(this.score(), this.hasExperts()));
  /**
   * The size follows the live width: 425 still gives the small gauge of 35, 426 the one of 60.
   */
  protected readonly gauge = computed(() => ({
    score: this.score().value,
    scoreMax: this.score().reference,
    size: this.#width() > 425 ? 60 : 35,
  }));
}
