/*
 * Puts one of three questions (`code`, `drive` or `gearbox`) to the student and writes the reply
 * into the two-way `answer` model. The question picks its buttons from a fixed table. A first
 * reply also moves the funnel on, while a changed one only replaces the value.
 */
import { Component, computed, inject, input, model, untracked } from '@angular/core';
import { type Gearbox, GEARBOX_KINDS, gearboxes } from '../../../core/records/gearbox';
import { ChoiceButtons, yesOrNo, type ChoiceOption } from '../../kit/choice-buttons';
import { StepAction } from '../../kit/step-action';
import { GEARBOXES } from '../gearboxes';
import { InfoSheet } from '../info-sheet';
import { SecondFunnel } from '../second-funnel';

interface Answers {
  code: boolean;
  drive: boolean;
  gearbox: Gearbox;
}

/**
 * The mapped type ties each question to options of its own value type, so a gearbox cannot be
 * listed under a yes-or-no question.
 */
const options: { [Question in keyof Answers]: readonly ChoiceOption<Answers[Question]>[] } = {
  code: yesOrNo,
  drive: yesOrNo,
  gearbox: gearboxes.map((value) => ({
    value,
    label: GEARBOX_KINDS[value].name,
    htmlId: GEARBOXES[value].htmlId,
  })),
};

/** A question of two answers. The first tap leads on; who comes back confirms with "Continuer". */
@Component({
  selector: 'choice-step',
  imports: [ChoiceButtons, InfoSheet, StepAction],
  templateUrl: './choice-step.html',
  styleUrl: '../../kit/step.css',
})
export class ChoiceStep<Question extends keyof Answers> {
  readonly question = input.required<Question>();
  readonly answer = model.required<Answers[Question] | null>();

  protected readonly funnel = inject(SecondFunnel);
  protected readonly options = computed(() => options[this.question()]);
  /**
   * Read untracked, so the value is settled at the first read and stays false when the first tap
   * fills in the answer. It is a computed because a required input cannot be read while the class
   * is being constructed.
   */
  protected readonly cameBack = computed(() => untracked(this.answer) !== null);

  protected choose(value: Answers[Question]): void {
    // Must be read before `set`, after which the answer is no longer null.
    const isFirst = this.answer() === null;
    this.answer.set(value);
    if (isFirst) this.funnel.next();
  }
}
