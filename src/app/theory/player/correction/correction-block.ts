import { Component, computed, input, output, signal } from '@angular/core';
import type { Question } from '../../engine/offered/question';
import { AnswerCards } from '../offered/answer-cards/answer-cards';

/** The right answers and why, or the question again with the student's answers marked. */
@Component({
  selector: 'correction-block',
  imports: [AnswerCards],
  templateUrl: './correction-block.html',
  styleUrl: './correction-block.css',
})
export class CorrectionBlock {
  readonly question = input.required<Question>();
  readonly letters = input.required<readonly string[]>();
  /** The student has experts to ask; they are in the bar at the bottom then. */
  readonly hasExperts = input(false);
  readonly asked = output();

  protected readonly correction = signal(true);
  protected readonly right = computed(() => {
    const letters = this.question().correctAnswers.map((letter) => letter.toUpperCase());
    return letters.join(', ').replace(/, (\w)$/, ' et $1');
  });
  protected readonly toggle = computed(() => {
    if (this.correction()) return 'Énoncé';
    return this.question().correctAnswers.length > 1 ? 'Réponses' : 'Réponse';
  });
}
