import { Component, computed, inject, input, model, untracked } from '@angular/core';
import { ChoiceButtons, yesOrNo, type ChoiceOption } from '../../kit/choice-buttons';
import { StepAction } from '../../kit/step-action';
import { InfoSheet } from '../info-sheet';
import { SecondFunnel } from '../second-funnel';

const gearboxes: readonly ChoiceOption<string>[] = [
  { label: 'Boîte manuelle', value: 'bvm', htmlId: 'bouton-manual' },
  { label: 'Boîte automatique', value: 'bva', htmlId: 'bouton-auto' },
];

/** A question of two answers. The first tap leads on; who comes back confirms with "Continuer". */
@Component({
  selector: 'choice-step',
  imports: [ChoiceButtons, InfoSheet, StepAction],
  templateUrl: './choice-step.html',
  styleUrl: '../../kit/step.css',
})
export class ChoiceStep<T> {
  readonly question = input.required<'code' | 'drive' | 'gearbox'>();
  readonly answer = model.required<T | null>();

  protected readonly funnel = inject(SecondFunnel);
  protected readonly options = computed(
    () => (this.question() === 'gearbox' ? gearboxes : yesOrNo) as readonly ChoiceOption<T>[],
  );
  protected readonly cameBack = computed(() => untracked(this.answer) !== null);

  protected choose(value: T): void {
    const isFirst = this.answer() === null;
    this.answer.set(value);
    if (isFirst) this.funnel.next();
  }
}
