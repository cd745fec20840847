import { Component, computed, input, output } from '@angular/core';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import type { LessonView } from '../../offered/lesson-view';
import { MapLink } from '../map-link';
import { PhoneLink } from '../phone-link';

/** When and where a lesson starts, and what to do when the instructor isn't there. */
@Component({
  selector: 'lesson-meeting',
  imports: [DateAsPipe, MapLink, PhoneLink, QrnIcon],
  templateUrl: './lesson-meeting.html',
  styleUrl: '../meeting.css',
  host: { class: 'card', '[class.to-come]': 'toCome()' },
})
export class LessonMeeting {
  readonly view = input.required<LessonView>();
  readonly teacherNotFound = output();

  protected readonly toCome = computed(() => !this.view().ended && !this.view().calledOff);
}
