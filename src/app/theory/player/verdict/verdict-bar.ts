/*
 * Turns the state of one question visit into a line of text, and tells the parent through outputs
 * what the student wants next. The text derives from the visit's own signals, so it follows the
 * answer without a call from the parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { QrnIcon } from '../../../ui';
import { AppScroller } from '../../../ui/scroll-bar/app-scroller';
import { AutoFocus } from '../../../ui/scroll-bar/auto-focus';
import type { QuestionVisit } from '../question-visit';

/** Says whether the answer was right, also by ear: the button that takes the focus is described by it. */
@Component({
  selector: 'verdict-bar',
  imports: [AppScroller, AutoFocus, QrnIcon],
  templateUrl: './verdict-bar.html',
  styleUrl: './verdict-bar.css',
})
export class VerdictBar {
  readonly visit = input.required<QuestionVisit>();
  readonly hasExperts = input(false);
  readonly asked = output();
  readonly next = output();

  protected readonly verdict = computed(() => {
    const { right, letters, firstAnswer } = this.visit();
    if (right()) return firstAnswer() ? 'Première bonne réponse\u00a0!' : 'Bonne réponse\u00a0!';
    // Comes before the look at `firstAnswer`: without a chosen letter, even a first try is called
    // unanswered, not a first mistake.
    if (!letters().length) return "Tu n'as pas répondu";
    return firstAnswer() ? 'Première erreur (rien de grave)' : 'Mauvaise réponse\u00a0!';
  });
}
