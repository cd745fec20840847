/*
 * Shows one meeting point from the details it is given and emits when it is to close; the
 * teacher's gearbox and car become one short label for the template.
 */
import { Component, input, output } from '@angular/core';
import { gearboxOf } from '../../../../core/records/gearbox';
import { ratingOrNew } from '../../../../core/meeting-points/formats';
import type { PointTeacher } from '../../../../core/meeting-points/meeting-point';
import { QrnIcon } from '../../../../ui';
import { InstructorPhoto } from '../../../../ui/map/instructor-photo';
import { CommaPipe } from '../../../../ui/pipes/with-comma';
import type { LocationDetails } from '../location-details';

/** A meeting point: who teaches there, and when. */
@Component({
  selector: 'point-sheet',
  imports: [CommaPipe, InstructorPhoto, QrnIcon],
  templateUrl: './point-sheet.html',
  styleUrl: './point-sheet.css',
})
export class PointSheet {
  readonly details = input.required<LocationDetails>();
  readonly closed = output();

  protected readonly ratingOrNew = ratingOrNew;

  protected car({ automatic_car, car_brand, car_model }: PointTeacher): string {
    // Missing or empty parts drop out before joining, so a model without a brand gets no leading
    // space; with neither, the text is empty and the brackets go too.
    const car = [car_brand, car_model].filter(Boolean).join(' ');
    return `${gearboxOf(automatic_car).short}${car && ` (${car})`}`;
  }
}
