/*
 * Keeps the month to show and hands it to the calendar together with the confirmed lessons. The
 * calendar answers a tap with a direction, which moves the month here and flows back down through
 * `calendar`. Lessons and errors of the record count only for a student with one of the two
 * driving flags; others get an empty calendar.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { addMonths, startOfMonth } from 'date-fns';
import { Links } from '../../../../core/ports/links';
import { CurrentStudent } from '../../../../core/student/current-student';
import { DateService } from '../../../../core/util/date-service';
import { keptOptions } from '../../../../ui';
import { BlocErrorComponent } from '../../../../ui/error/bloc-error-component';
import { LessonsService } from '../lessons-service';
import { CalendarDashboardComponent } from './calendar-dashboard-component';

/** The student's confirmed lessons, month by month. It fills the width that its host gives it. */
@Component({
  selector: 'stats-calendar',
  imports: [BlocErrorComponent, CalendarDashboardComponent],
  template: `
    @if (failed()) {
      <bloc-error-comp [compOptions]="{ lightMode: true }" />
    } @else {
      <calendar-dashboard-comp [compOptions]="calendar()" (hasClicked)="updateSlider($event)" />
      <button type="button" class="btn small primary" (click)="links.open('reserver-lecon')">
        Réserver une leçon
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: center;
      gap: var(--space-1);
    }
    .btn {
      justify-self: center;
    }
  `,
})
export class StatsCalendarComponent {
  readonly compOptions = input<Partial<{ isIpad: boolean }> | null>();

  protected readonly links = inject(Links);
  readonly #dates = inject(DateService);
  readonly #current = inject(CurrentStudent);
  readonly #record = inject(LessonsService).confirmedLessonsRecord;
  readonly #options = keptOptions(this.compOptions, { isIpad: false });
  readonly #month = signal(this.#dates.now());
  /**
   * Decides both whether lessons are passed on and whether a failed load is shown, so the two
   * can't disagree.
   */
  readonly #drives = computed(() => {
    const { isUserCanDrive, isUserDrivingSuccess } = this.#current.lifeCycle;
    return isUserCanDrive || isUserDrivingSuccess;
  });

  /**
   * A failed reload doesn't hide lessons that are already known: the error block replaces the
   * calendar only when there is nothing to show in it.
   */
  protected readonly failed = computed(
    () => this.#drives() && this.#record.error() !== null && !this.#record.known(),
  );
  protected readonly calendar = computed(() => ({
    isIpad: this.#options().isIpad,
    date: this.#month(),
    lessons: this.#drives() ? this.#record.list() : [],
  }));

  /**
   * 0 goes back to the present month. Otherwise the step starts from the first of the month,
   * because `addMonths` shortens a day that the target month lacks: 31 January plus 1 would be 28
   * or 29 February, and that day would stick in later steps.
   */
  protected updateSlider(direction: number): void {
    this.#month.update((month) =>
      direction ? addMonths(startOfMonth(month), direction) : this.#dates.now(),
    );
  }
}
