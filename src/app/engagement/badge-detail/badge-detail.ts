import { Component, computed, inject, input, output } from '@angular/core';
import { DateService } from '../../core/util/date-service';
import { QrnButton } from '../../ui/button/qrn-button';
import type { Badge } from '../offered/badge';
import { BadgePicture } from '../offered/badge-picture/badge-picture';

/** One badge with what comes next: its next level, or the button that leads to it. */
@Component({
  selector: 'badge-detail',
  imports: [BadgePicture, QrnButton],
  templateUrl: './badge-detail.html',
  styleUrls: ['../badge-colours.css', './badge-detail.css'],
})
export class BadgeDetail {
  readonly badge = input.required<Badge>();
  readonly next = input<Badge | null>(null);
  /** How many its group has. */
  readonly levels = input(0);
  readonly busy = input(false);
  readonly act = output();

  readonly #dates = inject(DateService);
  protected readonly isObtained = computed(() => this.badge().obtained_at !== null);
  protected readonly date = computed(() =>
    this.#dates.write(this.badge().obtained_at, '05/03/2024'),
  );
}
