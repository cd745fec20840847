/*
 * Gives the student what they need to spot their instructor, and reports back through two outputs,
 * `called` and `givenUp`. Position and address both come from the lesson view, and copying the
 * address shows a confirmation for three seconds.
 */
import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { CLIPBOARD } from '../../../../platform/clipboard/clipboard';
import { positionOf } from '../../../../platform/map/position';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { QrnStreetView } from '../../../../ui/map/street-view/qrn-street-view';
import { LATE_MINUTES } from '../../offered/absence-window';
import { phoneLink } from '../../offered/lesson-display';
import type { LessonView } from '../../offered/lesson-view';
import { TeacherPortrait } from '../../teacher-portrait';

/** Helps to find an instructor who may be close by: face, phone, car and place. */
@Component({
  selector: 'find-teacher',
  imports: [DateAsPipe, QrnIcon, QrnStreetView, TeacherPortrait],
  templateUrl: './find-teacher.html',
  styleUrl: './find-teacher.css',
})
export class FindTeacher {
  readonly view = input.required<LessonView>();
  readonly called = output();
  readonly givenUp = output();

  readonly #clipboard = inject(CLIPBOARD);
  readonly #point = computed(() => this.view().lesson.departure_point);
  #timer?: ReturnType<typeof setTimeout>;

  /**
   * Compared by coordinates, so that a reloaded lesson with the same place doesn't hand the street
   * view a new position. Two missing positions are equal as well.
   */
  protected readonly position = computed(
    () => positionOf(this.#point()?.latitude, this.#point()?.longitude),
    { equal: (a, b) => a?.lat === b?.lat && a?.lng === b?.lng },
  );
  protected readonly locationCopied = signal(false);
  protected readonly phoneLink = phoneLink;
  protected readonly lateMinutes = LATE_MINUTES;

  constructor() {
    // Otherwise the timer would outlive the component.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
  }

  protected async copyToClipboard(): Promise<void> {
    this.locationCopied.set(await this.#clipboard.write(this.view().fullDepartureLocation));
    // A copy at 0 s and another at 2 s: without this, the first timer would take the second
    // confirmation away after one second.
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.locationCopied.set(false), 3000);
  }
}
