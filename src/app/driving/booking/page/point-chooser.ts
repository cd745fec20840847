/*
 * Lists the meeting points of one instructor and hands back the one that is tapped. It keeps no
 * state: the instructor comes in as an input, and both the choice and the closing go out as
 * events, so the parent decides what opens next.
 */
import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../../ui';
import { BookingLayer } from './booking-layer/booking-layer';
import type { OpenPoint } from './place-choice';
import type { TeacherDetails } from './teacher-details';

/** For who came with an instructor, and without a meeting point. */
@Component({
  selector: 'point-chooser',
  imports: [BookingLayer, QrnIcon],
  template: `
    <booking-layer
      label="Réserver une leçon"
      [secondLine]="teacher().first_name"
      [photo]="teacher().photo"
      (closed)="closed.emit()"
    >
      <h3>À quel point de rendez-vous ?</h3>
      @for (point of teacher().locations; track point.id) {
        <button type="button" class="card list-row" (click)="chosen.emit(point)">
          <span class="tile small"><qrn-icon name="Pin" color="primary-1" /></span>
          <span class="place">
            <b>{{ point.name }}</b>
            <span class="grey">{{ point.city }}</span>
          </span>
          <qrn-icon name="Chevron" />
        </button>
      }
    </booking-layer>
  `,
  styleUrl: './steps.css',
  styles: `
    .place {
      flex: 1;
      display: grid;
    }
  `,
})
export class PointChooser {
  readonly teacher = input.required<TeacherDetails>();
  /**
   * Emits the location object straight from the instructor's list, so its id, name and city can be
   * used as an open point without a lookup.
   */
  readonly chosen = output<OpenPoint>();
  readonly closed = output();
}
