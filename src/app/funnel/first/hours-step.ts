/*
 * Lets the student pick a number of hours from the choices that the funnel has loaded. The pick is
 * written straight into the funnel's own signal, so it outlives this component. While the choices
 * are null the select shows as loading and the button stays disabled.
 */
import { Component, computed, inject } from '@angular/core';
import { QrnSelect } from '../../ui/select/qrn-select';
import { StepAction } from '../kit/step-action';
import { FirstFunnel } from './first-funnel';

@Component({
  selector: 'tunnel-select-hour-comp',
  imports: [QrnSelect, StepAction],
  template: `
    <h1 id="question-title">Sélectionne le nombre d'heures que tu souhaites réaliser</h1>
    <qrn-select
      fieldId="tunnelFormSelectHour"
      label="Nombre d'heures de conduite"
      [options]="options()"
      [loading]="!funnel.hourChoices()"
      [(value)]="funnel.hours"
    />
    <step-action
      htmlId="bouton-confirm"
      [disabled]="!chosen()"
      [busy]="funnel.busy()"
      (pressed)="funnel.next()"
    >
      @if (chosen()?.price; as price) {
        <p id="price-bar" role="status">
          <span id="price-tag">{{ chosen()?.resume_text }}</span>
          <b id="price">{{ price }}</b>
        </p>
      }
    </step-action>
  `,
  styleUrl: '../kit/step.css',
  styles: `
    #price-bar {
      display: flex;
      justify-content: space-between;
      gap: var(--space-4);
      font: var(--type-lead);
    }
  `,
})
export class HoursStep {
  protected readonly funnel = inject(FirstFunnel);
  readonly #choices = computed(() => this.funnel.hourChoices() ?? []);
  protected readonly options = computed(() =>
    this.#choices().map(({ resume_text, quantity }) => ({ label: resume_text, value: quantity })),
  );
  /**
   * Looked up again whenever the choices change: if 20 was picked and the new list has no 20, this
   * is undefined and the button is disabled, though the funnel still holds 20.
   */
  protected readonly chosen = computed(() =>
    this.#choices().find(({ quantity }) => quantity === this.funnel.hours()),
  );
}
