import { Component, computed, input, output, signal } from '@angular/core';
import { ENOUGH_RATINGS } from '../../../../../core/meeting-points/formats';
import { gearboxOf } from '../../../../../core/records/gearbox';
import { QrnIcon } from '../../../../../ui';
import { InstructorPhoto } from '../../../../../ui/map/instructor-photo';
import { CommaPipe } from '../../../../../ui/pipes/with-comma';
import { starsOf, type ResultCard } from '../result-card';

/** A small card has room for so many whole lines of instructors. */
const FEW = 4;

/** A meeting point in the finder: its hours, its instructors, the way to the purchase. */
@Component({
  selector: 'point-card',
  imports: [CommaPipe, InstructorPhoto, QrnIcon],
  templateUrl: './point-card.html',
  styleUrl: './point-card.css',
  host: {
    class: 'card',
    role: 'group',
    '[attr.aria-label]': 'card().address',
    '[class.active]': 'active()',
    '[class.small]': 'small()',
  },
})
export class PointCard {
  readonly card = input.required<ResultCard>();
  readonly active = input(false);
  /** In a phone's slider, where it has a handle and can collapse. */
  readonly small = input(false);
  readonly expanded = input(true);

  readonly chosen = output();
  readonly toggled = output();
  readonly bought = output();

  protected readonly tabs = ['Horaires', 'Enseignants'];
  protected readonly tab = signal('Horaires');
  protected readonly crowded = computed(() => this.small() && this.card().teachers.length > FEW);
  protected readonly starsOf = starsOf;
  protected readonly enough = ENOUGH_RATINGS;
  protected readonly gearboxOf = gearboxOf;
}
