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
    const letters = this.question().correctAnswers;
    return letters.map((letter, i) => ({
      letter: letter.toUpperCase(),
      before: i === 0 ? '' : i === letters.length - 1 ? ' et ' : ', ',
    }));
  });
  protected readonly toggle = computed(() => {
    if (this.correction()) return 'Énoncé';
    return this.right().length > 1 ? 'Réponses' : 'Réponse';
  });
}
