/*
 * Shows when and where an exam takes place, from the lesson view and the exam record together. The
 * card is marked as to come until the lesson has ended or is called off.
 */
import { Component, computed, input } from '@angular/core';
import type { DrivingExam } from '../../offered/driving-exam';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { fullAddress } from '../../offered/lesson-display';
import type { LessonView } from '../../offered/lesson-view';
import { MapLink } from '../map-link';

/** The times and places of an exam day. */
@Component({
  selector: 'exam-meeting',
  imports: [DateAsPipe, MapLink, QrnIcon],
  templateUrl: './exam-meeting.html',
  styleUrl: '../meeting.css',
  host: { class: 'card', '[class.to-come]': '!view().ended && !view().calledOff' },
})
export class ExamMeeting {
  readonly view = input.required<LessonView>();
  readonly exam = input.required<DrivingExam>();

  /**
   * The exam's own address comes first; the lesson's location stands in where that gives none.
   */
  protected readonly centre = computed(
    () => fullAddress(this.exam().attributes.location) ?? this.view().location,
  );
}
