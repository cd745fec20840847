/*
 * Shows the same calendar at two widths, with a plain object of signals provided in place of the
 * lessons service. Both calendars get that one record by injection, so a button acts on both at
 * once. It starts empty and without error; one button sets the lessons, the other the error, and
 * neither undoes what the other did.
 */
import { Component, signal } from '@angular/core';
import { CurrentStudent } from '../../src/app/core/student/current-student';
import { StatsCalendarComponent } from '../../src/app/driving/lessons/offered/calendar/stats-calendar-component';
import { DrivingLesson } from '../../src/app/driving/lessons/offered/driving-lesson';
import type { LessonStatus } from '../../src/app/driving/lessons/offered/lesson-status';
import { LessonsService } from '../../src/app/driving/lessons/offered/lessons-service';

const DAY = 86_400_000;
const STATUSES: LessonStatus[] = ['awaiting confirmation', 'confirmed', 'declined'];

/**
 * Today has no lesson, as offset 0 is left out. Dates are counted from the moment this module
 * loads, so a test must set its clock before that. The status changes with `i % 3` and the exam
 * with `i % 6`: indexes 0 to 2 have none, 3 to 5 have one, so six lessons cover the six pairs,
 * once before today and once after.
 */
const lessons = [-6, -5, -4, -3, -2, -1, 1, 2, 3, 4, 5, 6].map(
  (days, i) =>
    new DrivingLesson({
      id: String(i + 1),
      starts_at: new Date(Date.now() + days * DAY).toISOString(),
      ends_at: new Date(Date.now() + days * DAY + 7_200_000).toISOString(),
      status: STATUSES[i % 3],
      driving_exam_id: i % 6 < 3 ? null : 1,
      teacher: { first_name: 'Léa', last_name: 'Martin' },
      departure_point: { line_1: '12 cours Vitton', zipcode: '69006', city: 'Lyon' },
    }),
);

/**
 * Lives in the module, not in the component, so its contents outlast a change of route.
 */
const record = {
  list: signal<DrivingLesson[]>([]),
  error: signal<object | null>(null),
  // Stays false after an error alone, since it looks at the list only.
  known: () => record.list().length > 0,
};

/** The dashboard's calendar in both widths, with a day of each colour once the lessons have come. */
@Component({
  selector: 'lesson-calendar-widgets',
  imports: [StatsCalendarComponent],
  template: `
    <section class="card" aria-label="wide" style="width: 435px"><stats-calendar /></section>
    <section class="card" aria-label="compact" style="width: 324px">
      <stats-calendar [compOptions]="{ isIpad: true }" />
    </section>
    <button type="button" class="link" (click)="record.list.set(lessons)">Charger</button>
    <button type="button" class="link" (click)="record.error.set({})">Échouer</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 16px;
      padding: 16px;
    }
  `,
  providers: [
    { provide: CurrentStudent, useValue: { lifeCycle: { isUserCanDrive: true } } },
    { provide: LessonsService, useValue: { confirmedLessonsRecord: record } },
  ],
})
export class LessonCalendarWidgets {
  protected readonly record = record;
  protected readonly lessons = lessons;
}
