/*
 * Draws the three steps as tiles and marks each by comparing its number with the active one. One
 * tile template serves two layouts, equal columns on a desktop and a slider elsewhere, so a change
 * to a tile shows in both. The component keeps no progress of its own; the parent moves it through
 * active.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { QrnIcon, Screen } from '../../../ui';
import { SliderDirective } from '../../../ui/slider/slider-directive';

/**
 * The step numbers must match those of FundingRequest.activeStep, and the order here is the order
 * on screen. mobileWidth is in pixels and counts in the slider alone; on a desktop the grid shares
 * out the row.
 */
const eligibiliteCPFSteps = [
  { step: 1, text: 'Mon éligibilité', icon: 'ID', mobileWidth: 140 },
  { step: 2, text: 'Ma signature', icon: 'Pencil', mobileWidth: 130 },
  { step: 3, text: 'Mon récapitulatif', icon: 'QuestionSquare', mobileWidth: 155 },
];

/** Which of the three steps the student is at. */
@Component({
  selector: 'funding-steps',
  imports: [NgTemplateOutlet, QrnIcon, SliderDirective],
  template: `
    @if (desktop()) {
      <div class="row"><ng-container [ngTemplateOutlet]="tiles" /></div>
    } @else {
      <div [appSlider]="{ inline: true, bounce: true, forceRemoveArrows: true, startAt: active() }">
        <ng-container [ngTemplateOutlet]="tiles" />
      </div>
    }
    <ng-template #tiles>
      @for (tile of steps; track tile.step) {
        @let isActive = tile.step === active();
        <div
          class="step"
          [class]="isActive ? 'ongoing' : tile.step < active() ? 'done' : 'inactive'"
          [style.width.px]="desktop() ? null : tile.mobileWidth"
          [attr.aria-current]="isActive ? 'step' : null"
        >
          <qrn-icon size="smallIcon" [name]="tile.step < active() ? 'Check' : tile.icon" />
          {{ tile.text }}
        </div>
      }
    </ng-template>
  `,
  styles: `
    :host > div {
      gap: var(--space-2);
    }
    .row {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
    }
    .step {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 6px;
      min-width: min-content;
      height: 44px;
      padding-inline: 6px;
      border-radius: var(--radius-inner);
      background: var(--color-neutral-4);
      color: var(--color-neutral-2);
      font: var(--type-label);
      white-space: nowrap;
    }
    .done {
      background: var(--color-success-3);
      color: var(--color-success-1);
    }
    .ongoing {
      background: var(--color-secondary-4);
      color: var(--color-secondary-1);
      font-weight: 700;
    }
  `,
  host: { role: 'group', 'aria-label': 'Étapes de ta demande' },
})
export class FundingSteps {
  /**
   * With 2, tile 1 is done and shows a check, tile 2 is ongoing and carries aria-current, and tile
   * 3 is inactive. The slider also takes this number as its startAt.
   */
  readonly active = input.required<number>();

  protected readonly steps = eligibiliteCPFSteps;
  protected readonly desktop = inject(Screen).desktop;
}
