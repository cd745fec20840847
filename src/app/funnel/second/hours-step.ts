/*
 * Lets the student choose how many hours to buy from the offers recommended. The list shows the
 * offer that the answers currently come to, so hours named in the address appear preselected. A
 * change is written to `answers.hours` at once, and the button stores the shown offer before
 * moving on. If the recommendations fail, a retry replaces the list.
 */
import { Component, computed, inject } from '@angular/core';
import { QrnSelect } from '../../ui/select/qrn-select';
import { StepAction } from '../kit/step-action';
import { StepProblem } from '../kit/step-problem';
import { hourLabel } from './recommendation';
import { SecondFunnel } from './second-funnel';

@Component({
  selector: 'app-driving-hours',
  imports: [QrnSelect, StepAction, StepProblem],
  template: `
    <h1 id="question-title">Combien d'heures <span>souhaites-tu</span> acheter&nbsp;?</h1>
    @if (funnel.recommendations.problem(); as problem) {
      <step-problem [problem]="problem" (retried)="funnel.recommend()" />
    } @else {
      <qrn-select
        fieldId="drop-down-menu"
        label="Nombre d'heures de conduite"
        [options]="options()"
        [loading]="funnel.recommendations.loading()"
        [value]="answers.offer()"
        (valueChange)="answers.hours.set($event)"
      />
    }
    <step-action [disabled]="!answers.offer()" (pressed)="goOn()" />
  `,
  styleUrl: '../kit/step.css',
  styles: `
    h1 span {
      white-space: nowrap;
    }
  `,
})
export class HoursStep {
  protected readonly funnel = inject(SecondFunnel);
  protected readonly answers = this.funnel.answers;
  /**
   * The whole offer is the value, not its number of hours, since `answers.hours` takes an offer.
   */
  protected readonly options = computed(() =>
    this.funnel.recommendations.offers().map((value) => ({ label: hourLabel(value), value })),
  );

  /** What the address had chosen beforehand is now the student's own answer. */
  protected goOn(): void {
    // Needed when the student changes nothing: `hours` would stay null, and `byScreen` would then
    // leave this screen out. Once it is set, `offer` follows these hours and no longer those in
    // the address.
    this.answers.hours.set(this.answers.offer());
    this.funnel.next();
  }
}
