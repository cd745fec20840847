import { Component, inject, model } from '@angular/core';
import { isAutomatic } from '../../../core/records/gearbox';
import { ChoiceButtons, yesOrNo } from '../../kit/choice-buttons';
import { StepAction } from '../../kit/step-action';
import { FirstFunnel } from '../first-funnel';

/** What the student has already: two questions, and a word for who has no theory test. */
@Component({
  selector: 'question-step',
  imports: [ChoiceButtons, StepAction],
  templateUrl: './question-step.html',
  styleUrl: '../../kit/step.css',
})
export class QuestionStep {
  readonly answer = model<boolean | null>(null);

  protected readonly funnel = inject(FirstFunnel);
  protected readonly yesOrNo = yesOrNo;
  protected readonly gearbox = isAutomatic(this.funnel.product.gearboxType)
    ? 'automatique'
    : 'manuelle';
}
