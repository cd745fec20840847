import { Component, computed, input, model, output } from '@angular/core';
import { ActButton } from '../../../../ui/act-button/act-button';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { LessonDialog } from '../../lesson-dialog';
import { FREE_HOURS } from '../../offered/free-cancellation';
import type { Cancellation, LessonView } from '../../offered/lesson-view';

/** Says what cancelling costs, and asks once more. */
@Component({
  selector: 'cancel-lesson',
  imports: [ActButton, DateAsPipe, LessonDialog],
  templateUrl: './cancel-lesson.html',
  styleUrls: ['../../facts.css', './cancel-lesson.css'],
})
export class CancelLesson {
  readonly view = input.required<LessonView>();
  readonly cancellation = input.required<Cancellation>();
  /** Without it no refund is promised: an instructor may have accepted. Null while that is asked. */
  readonly isSure = input.required<boolean | null>();
  readonly sending = input(false);
  readonly asking = model(false);
  /** With the terms that the student has read. */
  readonly confirmed = output<Cancellation>();

  /** Nobody can tell what it costs: the student decides. */
  protected readonly isUntold = computed(() => !this.cancellation().due && this.isSure() === false);

  protected readonly freeHours = FREE_HOURS;
}
