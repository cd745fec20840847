/*
 * Derives two values from the required `badge`, whether it was obtained and the text of its date,
 * so both follow when the parent binds another badge. `opened` carries no payload: the parent has
 * to know which badge it bound.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { DateService } from '../../core/util/date-service';
import { QrnIcon } from '../../ui';
import type { Badge } from '../offered/badge';
import { BadgePicture } from '../offered/badge-picture/badge-picture';

/** One badge of a list. */
@Component({
  selector: 'badge-card',
  imports: [BadgePicture, QrnIcon],
  templateUrl: './badge-card.html',
  styleUrls: ['../badge-colours.css', './badge-card.css'],
})
export class BadgeCard {
  readonly badge = input.required<Badge>();
  /** In a list of several categories: each badge names its own. */
  readonly withCategory = input(false);
  readonly opened = output();

  readonly #dates = inject(DateService);
  protected readonly isObtained = computed(() => this.badge().obtained_at !== null);
  protected readonly date = computed(() =>
    this.#dates.write(this.badge().obtained_at, '05/03/2024'),
  );
}
