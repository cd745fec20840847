import { Component, input, output } from '@angular/core';
import { QrnIcon, QrnPicture } from '../../../ui';
import { QrnMinichips } from '../../../ui/chip/qrn-minichips';
import type { DashboardCard } from '../small-card-choice';

/** What the student may do next: a list on a phone, two lines from 768 px. */
@Component({
  selector: 'small-cards',
  imports: [QrnIcon, QrnMinichips, QrnPicture],
  templateUrl: './small-cards.html',
  styleUrl: './small-cards.css',
  host: { class: 'card-list', '[class.four]': 'cards().length === 4' },
})
export class SmallCards {
  readonly cards = input.required<readonly DashboardCard[]>();
  /** The exam card waits for the student's position. */
  readonly asksPosition = input(false);
  readonly chosen = output<DashboardCard>();
}
