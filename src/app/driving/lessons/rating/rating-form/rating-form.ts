/*
 * Collects a note, reasons, a comment and the wish to stay anonymous, and emits them as one
 * rating. It posts nothing: the page around it does, and tells through `sending` that it is busy.
 * The entries are not reset when `lesson` changes, so each lesson needs an instance of its own.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { ActButton } from '../../../../ui/act-button/act-button';
import { QrnCheckbox } from '../../../../ui/checkbox/qrn-checkbox';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { type DrivingLesson, endOf, startOf } from '../../offered/driving-lesson';
import type { LessonRating } from '../../offered/lesson-actions';
import { teacherPicture } from '../../offered/lesson-display';
import { TeacherPortrait } from '../../teacher-portrait';
import { needsComment, REASONS } from '../rating-rules';

/** The note, the reasons and the comment for one lesson. */
@Component({
  selector: 'rating-form',
  imports: [ActButton, DateAsPipe, QrnCheckbox, TeacherPortrait],
  templateUrl: './rating-form.html',
  styleUrl: './rating-form.css',
  host: { class: 'card' },
})
export class RatingForm {
  readonly lesson = input.required<DrivingLesson>();
  readonly sending = input(false);
  readonly rated = output<LessonRating>();

  protected readonly notes = [1, 2, 3, 4, 5];
  protected readonly reasons = REASONS;
  /**
   * `duration` is in seconds: 7200 puts the end two hours after the start, and a missing or zero
   * one falls back to `endOf`. Missing parts of the place are dropped, so a name without a city
   * shows no dash.
   */
  protected readonly about = computed(() => {
    const lesson = this.lesson();
    const { teacher, departure_point: place, duration } = lesson;
    return {
      teacherName: teacher?.first_name,
      picture: teacherPicture(teacher),
      end: duration ? startOf(lesson) + duration * 1000 : endOf(lesson),
      location: [place?.name, place?.city].filter(Boolean).join(' - '),
    };
  });

  /**
   * Null until a note is chosen, which keeps `canSubmit` false.
   */
  protected readonly userNotation = signal<number | null>(null);
  protected readonly userTags = signal<readonly string[]>([]);
  protected readonly userComments = signal('');
  protected readonly isAnonymous = signal(false);
  /**
   * A note of 3 with nine characters still needs more, with ten it passes; 4 and 5 need no
   * comment.
   */
  protected readonly needComment = computed(() =>
    needsComment(this.userNotation(), this.userComments()),
  );
  protected readonly canSubmit = computed(
    () => this.userNotation() !== null && !this.needComment(),
  );

  /**
   * Works as a switch: a reason already chosen is taken out, a new one goes to the end. A new
   * array is built each time, as the signal would not notice a change inside the old one.
   */
  protected addUserTag(tag: string): void {
    this.userTags.update((tags) =>
      tags.includes(tag) ? tags.filter((it) => it !== tag) : [...tags, tag],
    );
  }

  /**
   * To be called once `canSubmit` holds, as the `!` takes for granted that there is a note.
   * `anonymous` is sent as 1 or false, not as true.
   */
  protected submit(): void {
    this.rated.emit({
      id: this.lesson().id,
      rate: this.userNotation()!,
      comment: this.userComments(),
      anonymous: this.isAnonymous() && 1,
      tags: this.userTags(),
    });
  }
}
