import { Component, input, output } from '@angular/core';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { GearboxChip } from '../../../../ui/chip/gearbox-chip';
import type { LessonView } from '../../offered/lesson-view';

/** A lesson of the list, to open; or a proposal, to answer. */
@Component({
  selector: 'lesson-card',
  imports: [DateAsPipe, GearboxChip, QrnIcon],
  templateUrl: './lesson-card.html',
  styleUrl: './lesson-card.css',
  host: { class: 'card', role: 'listitem', '[class.proposal]': 'view().waitingConfirm' },
})
export class LessonCard {
  readonly view = input.required<LessonView>();
  /** In place of the meeting point. */
  readonly place = input<string | null>();
  readonly opened = output();
  readonly answered = output<'accept' | 'refuse'>();
}
