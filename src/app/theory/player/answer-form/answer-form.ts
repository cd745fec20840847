import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { theoryTest } from '../../../../environments/exam-rules';
import { QrnIcon } from '../../../ui';
import type { QuestionVisit } from '../question-visit';

/** The question in words, its answers to tick, and the button that sends them. */
@Component({
  selector: 'answer-form',
  imports: [IonSpinner, QrnIcon],
  templateUrl: './answer-form.html',
  styleUrls: ['../../../ui/answer/answer.css', './answer-form.css'],
})
export class AnswerForm {
  readonly visit = input.required<QuestionVisit>();
  /** The button fills up while the time runs; null: there is no limit. */
  readonly countdown = input<'running' | 'paused' | null>(null);
  /** Drawn before its turn. */
  readonly ahead = input(false);
  readonly sent = output();

  private readonly answers = viewChild.required<ElementRef<HTMLElement>>('answers');
  protected readonly seconds = theoryTest.seconds;
  protected readonly several = computed(
    () => (this.visit().question()?.correctAnswers.length ?? 0) > 1,
  );

  constructor() {
    // The keyboard and the screen reader go on at the question, not at the top of the page.
    afterRenderEffect(() => {
      if (!this.ahead()) this.answers().nativeElement.focus({ preventScroll: true });
    });
  }

  protected send(event: Event): void {
    event.preventDefault();
    if (!this.visit().sending()) this.sent.emit();
  }
}
