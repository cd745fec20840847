/*
 * Shows one exam center, on a map where its position is known, and lets the student confirm it.
 * Confirming asks the wizard for the center's slots, and the wizard moves on once they have come.
 * While they are awaited the button shows as loading, and a second click does nothing because
 * loadExamCenterSessions returns early when busy.
 */
import { Component, computed, inject, input } from '@angular/core';
import { positionOf } from '../../../platform/map/position';
import { QrnPicture } from '../../../ui';
import { QrnButton } from '../../../ui/button/qrn-button';
import { QrnPlaceMap } from '../../../ui/map/place-map';
import type { ExamCenter } from '../exam-center';
import { ExamWizard } from '../exam-wizard';

@Component({
  selector: 'map-step',
  imports: [QrnButton, QrnPicture, QrnPlaceMap],
  template: `
    @let shown = center();
    @if (position(); as place) {
      <qrn-place-map [position]="place" [name]="shown.site_name" />
    }
    <div class="center">
      <span class="tile big butter"><qrn-picture name="classical-building" /></span>
      <div>
        <h1>{{ shown.site_name }}</h1>
        <p class="address">{{ shown.address }}<br />{{ shown.zipcode }} {{ shown.city }}</p>
      </div>
    </div>
    <qrn-button
      class="last"
      [buttonData]="{
        type: 'primaryButton',
        label: 'Confirmer ce centre',
        loading: wizard.isBusy(),
      }"
      (click)="wizard.loadExamCenterSessions()"
    />
  `,
  styleUrl: './step.css',
  styles: `
    qrn-place-map {
      height: 370px;
      border-radius: var(--radius);
    }
    @media (width < 768px) {
      qrn-place-map {
        height: 307px;
        margin-inline: calc(-1 * var(--edge));
        border-radius: 0;
      }
    }
  `,
})
export class MapStep {
  /**
   * For display alone: the slots are loaded for the wizard's selectedExamCenter, so the parent has
   * to pass that same center.
   */
  readonly center = input.required<ExamCenter>();

  protected readonly wizard = inject(ExamWizard);
  /**
   * Computed rather than read at construction, because a required input has no value yet at that
   * point. When the result is falsy, the template leaves the map out and the rest of the step
   * still works.
   */
  protected readonly position = computed(() =>
    positionOf(this.center().latitude, this.center().longitude),
  );
}
