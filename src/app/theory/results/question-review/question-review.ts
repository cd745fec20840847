/*
 * Shows one correction as a panel whose title and icon are known at once, while the question is
 * fetched only when the panel opens. `follow` starts that fetch on the correction, whose signals
 * then feed the media and the explanation.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { ExpandResultsComponent } from '../../../ui/cards/expand-results-component';
import { AnswerCards } from '../../player/offered/answer-cards/answer-cards';
import { MediaComponent } from '../../player/offered/media/media-component';
import type { Correction } from '../corrections';
import { MissingPart } from '../missing-part/missing-part';

/** One answered question: right or wrong, and all about it once it is opened. */
@Component({
  selector: 'question-review',
  imports: [AnswerCards, ExpandResultsComponent, MediaComponent, MissingPart],
  templateUrl: './question-review.html',
  styleUrl: './question-review.css',
})
export class QuestionReview {
  readonly correction = input.required<Correction>();
  readonly mediaFullscreen = output<boolean>();

  protected readonly panel = computed(() => {
    const { number, isRight } = this.correction();
    return {
      id: `result_q_${number}`,
      title: `Question ${number}`,
      icontitle: isRight ? 'tick-white' : 'cross-white',
      keepopen: true,
    };
  });
  /** What is in the panel is made when it opens for the first time. */
  protected readonly seen = signal(false);
  protected readonly media = computed(() => ({
    question: this.correction().question(),
    scope: 'results' as const,
    serieType: 'entrainement',
  }));
  /**
   * An empty list stands both for an explanation that is switched off and for a question that is
   * not here yet.
   */
  protected readonly explanation = computed(() => {
    const { question, explained } = this.correction();
    return explained() ? (question()?.correction ?? []) : [];
  });

  protected follow(closed: boolean): void {
    // Closing leaves `seen` true, so content that was made once is not made again.
    if (closed) return;
    this.seen.set(true);
    // Runs at every opening: `load` returns at once when the question is here, and after a failure
    // opening the panel again is the retry.
    void this.correction().load();
  }
}
