import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output, signal } from '@angular/core';
import { gearboxOf } from '../../../../core/records/gearbox';
import { ENOUGH_RATINGS, ratingOrNew } from '../../../../core/meeting-points/formats';
import { QrnIcon } from '../../../../ui';
import { QrnButton } from '../../../../ui/button/qrn-button';
import { InstructorPhoto } from '../../../../ui/map/instructor-photo';
import { CommaPipe } from '../../../../ui/pipes/with-comma';
import { BookingLayer } from '../booking-layer/booking-layer';
import type { TeacherDetails } from '../teacher-details';
import { FavoriteButton } from './favorite-button';
import { ReviewCard } from './review-card';
import { ReviewPages } from './review-pages';

/** An instructor, and what students say of them. */
@Component({
  selector: 'teacher-sheet',
  imports: [
    BookingLayer,
    CommaPipe,
    FavoriteButton,
    InstructorPhoto,
    NgTemplateOutlet,
    QrnButton,
    QrnIcon,
    ReviewCard,
  ],
  templateUrl: './teacher-sheet.html',
  styleUrls: ['../steps.css', './teacher-sheet.css'],
})
export class TeacherSheet {
  /** Missing while it is on its way. */
  readonly teacher = input<TeacherDetails>();
  /** The open meeting point. */
  readonly pointId = input<string>();
  readonly closed = output();
  readonly slotsAsked = output<TeacherDetails>();

  protected readonly enoughRatings = ENOUGH_RATINGS;
  protected readonly ratingOrNew = ratingOrNew;
  protected readonly gearboxOf = gearboxOf;
  protected readonly reviews = new ReviewPages();
  protected readonly showAllPdR = signal(false);
  /** With an open meeting point the others wait to be asked for. */
  protected readonly points = computed(() => {
    const all = this.teacher()?.locations ?? [];
    if (!this.pointId()) return { shown: all, others: [] };
    const first = all.find(({ id }) => id === this.pointId()) ?? all[0];
    return { shown: first ? [first] : [], others: all.filter((point) => point !== first) };
  });

  /** Reviews that come late would open over the hours. */
  protected askSlots(teacher: TeacherDetails): void {
    this.reviews.close();
    this.slotsAsked.emit(teacher);
  }
}
