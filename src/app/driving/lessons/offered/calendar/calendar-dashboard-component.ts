/*
 * Turns a list of lessons into three month pages, the shown month between its neighbours, and
 * slides the strip when that month moves by one. The options feed a month number and a map of
 * lessons by day, and both feed the pages, so new options recompute them. A tap on a control
 * changes no month in here: the component emits `hasClicked` and waits for the host to pass
 * another `date`.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Links } from '../../../../core/ports/links';
import { Clock } from '../../../../core/util/clock';
import { type DateInput, DateService } from '../../../../core/util/date-service';
import { ucfirst } from '../../../../core/util/utils';
import { wantsLessMotion } from '../../../../platform/less-motion';
import { keptOptions, QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { monthGrid } from '../../../../ui/date-picker/month-grid';
import { LessonDialog } from '../../lesson-dialog';
import type { DrivingLesson } from '../driving-lesson';
import { type LessonDay, lessonDay } from './lesson-days';

export interface CalendarDashboardOptions {
  /** In the month to show; the present one without it. */
  date?: DateInput;
  lessons: readonly DrivingLesson[];
  isIpad: boolean;
}

/**
 * `write` takes its pattern as an example date. Lessons, cells and today must all be written with
 * this one, since the results are compared as map keys.
 */
const DAY = '2024-03-05';

/** One month of lessons, between its neighbours. Its controls only ask the host for another month. */
@Component({
  selector: 'calendar-dashboard-comp',
  imports: [DateAsPipe, LessonDialog, QrnIcon],
  templateUrl: './calendar-dashboard-component.html',
  styleUrl: './calendar-dashboard-component.css',
  host: { '[class.compact]': 'options().isIpad' },
})
export class CalendarDashboardComponent {
  readonly compOptions = input<Partial<CalendarDashboardOptions> | null>();
  /** The month before, the present one, the next. */
  readonly hasClicked = output<-1 | 0 | 1>();

  readonly #dates = inject(DateService);
  readonly #clock = inject(Clock);
  readonly #links = inject(Links);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  protected readonly options = keptOptions<CalendarDashboardOptions>(this.compOptions, {
    lessons: [],
    isIpad: false,
  });
  protected readonly weekdays = [...'LMMJVSD'];
  protected readonly opened = signal<LessonDay | null>(null);

  /** Months since the year 0. */
  readonly #month = computed(() => {
    // One running number makes neighbours and steps plain additions, even over a new year. March
    // 2026 is 2026 * 12 + 2 = 24314, as `getMonth` counts from 0.
    const date = this.#dates.dateToMoment(this.options().date ?? this.#clock.now());
    return date.getFullYear() * 12 + date.getMonth();
  });
  /**
   * Lessons of a day keep the order they have in the options. `lessonDay` tells of the last one,
   * so the host has to pass them sorted by start.
   */
  readonly #byDay = computed(() => {
    const days = new Map<string, DrivingLesson[]>();
    for (const lesson of this.options().lessons) {
      const day = this.#dates.write(lesson.starts_at, DAY);
      days.set(day, [...(days.get(day) ?? []), lesson]);
    }
    return days;
  });
  protected readonly pages = computed(() => [-1, 0, 1].map((by) => this.#page(this.#month() + by)));

  constructor() {
    // The new month is in the middle at once, and slides in from where it stood: no tap is lost.
    let before: number | undefined;
    // Runs after rendering, when the required `strip` can be read, and again when the month
    // changes. The first run has no `before`, so its step is 0 and nothing moves; a jump of
    // several months isn't animated either.
    afterRenderEffect(() => {
      const step = this.#month() - (before ?? this.#month());
      before = this.#month();
      if (Math.abs(step) !== 1 || wantsLessMotion()) return;
      // With this single keyframe the animation ends at the strip's own style. A step of 1 starts
      // one strip width to the right, a step of -1 one to the left.
      const from = { transform: `translateX(${step * 100}%)`, offset: 0 };
      this.strip().nativeElement.animate([from], { duration: 300, easing: 'ease-in-out' });
    });
  }

  protected lessonDetails({ id }: DrivingLesson): void {
    this.opened.set(null);
    void this.#links.open(`lecons/${id}`);
  }

  #page(month: number) {
    const now = this.#clock.now();
    const today = this.#dates.write(now, DAY);
    // Undoes the running number: 24311, the page before January 2026, gives year 2025 and index
    // 11, December.
    const [year, index] = [Math.floor(month / 12), month % 12];
    const cells = monthGrid(new Date(year, index, 1)).map((date) => {
      // An empty place in the grid stays null, so that the days after it keep their column.
      if (!date) return null;
      const day = { year, month: index + 1, day: date.getDate() };
      const key = this.#dates.write(day, DAY);
      const lessons = lessonDay(this.#byDay().get(key) ?? [], now.getTime());
      return { day, isToday: key === today, lessons };
    });
    const title = ucfirst(this.#dates.format({ year, month: index + 1, day: 1 }, 'MMMM yyyy'));
    return { month, title, cells };
  }
}
