/*
 * Shows one week of exam days, with the sessions of the selected day. One signal, the selected day
 * as a text key, carries the state: the Monday, the seven days, the month heading and the sessions
 * are all computed from it. Moving by a week rewrites that key and then tells the host.
 */
import { Component, computed, inject, input, linkedSignal, output, untracked } from '@angular/core';
import { addDays, addWeeks, startOfISOWeek } from 'date-fns';
import { DateService } from '../../../core/util/date-service';
import { ucfirst } from '../../../core/util/utils';
import { keptOptions, QrnIcon, Screen } from '../../../ui';
import { SwipeDirective } from '../../../ui/gestures/swipe-directive';
import { type ChosenSession, firstDayOf, type SessionsByDay } from '../exam-center';

/**
 * Monday comes first, as in startOfISOWeek: a name's place here is the number of days added to the
 * Monday.
 */
const DAYS = ['lun', 'mar', 'mer', 'jeu', 'ven', 'sam', 'dim'];

/** One week at a time: the student picks a day, then one of its free slots. */
@Component({
  selector: 'calendar-code-exam-reservation',
  imports: [QrnIcon, SwipeDirective],
  templateUrl: './calendar-code-exam-reservation-component.html',
  styleUrl: './calendar-code-exam-reservation-component.css',
})
export class CalendarCodeExamReservationComponent {
  /**
   * The opening day reads the sessions untracked, so new sessions do not by themselves move the
   * selection, while the list of slots does follow them.
   */
  readonly compOptions = input<{ sessions?: SessionsByDay | null }>();
  readonly changeWeek = output<'next' | 'previous'>();
  readonly selectSession = output<ChosenSession>();

  readonly #dates = inject(DateService);
  protected readonly screen = inject(Screen);
  readonly #options = keptOptions<{ sessions: SessionsByDay | null }>(this.compOptions, {
    sessions: {},
  });
  /**
   * The second argument is an example of the wanted form. The key must be written like the keys of
   * the sessions, or the lookup by day finds nothing.
   */
  readonly #keyOf = (day: Date) => this.#dates.write(day, '2024-03-05');

  /** As "2024-03-05"; the week that shows is this day's. */
  protected readonly selectedDay = linkedSignal(
    () =>
      firstDayOf(untracked(this.#options).sessions) ?? this.#keyOf(addDays(this.#dates.now(), 1)),
  );
  readonly #monday = computed(() => startOfISOWeek(this.#dates.dateToMoment(this.selectedDay())));

  protected readonly currentWeekDays = computed(() =>
    DAYS.map((dayName, place) => {
      // addDays counts calendar days, not spans of 24 hours, so a change of clock neither repeats
      // nor skips a day.
      const day = addDays(this.#monday(), place);
      return {
        dayName,
        key: this.#keyOf(day),
        dateNumber: day.getDate(),
        month: ucfirst(this.#dates.format(day, 'MMMM')),
      };
    }),
  );
  /**
   * The Set drops repeats and keeps their order: the week of 29 January 2024 gives "Janvier -
   * Février".
   */
  protected readonly currentMonth = computed(() =>
    [...new Set(this.currentWeekDays().map(({ month }) => month))].join(' - '),
  );
  /**
   * Undefined when the day has no entry, but an empty list when its entry is empty.
   */
  protected readonly selectedDaySessions = computed(() =>
    this.#options().sessions?.[this.selectedDay()]?.map((session) => ({
      ...session,
      formattedHour: this.#dates.write(session.starts_at, '09:05'),
      formattedDate: this.#dates.write(session.starts_at, 'Mardi 05 mars'),
    })),
  );

  protected changeWeekEvent(direction: 'next' | 'previous'): void {
    // It counts from the Monday, so each move selects a Monday: "next" from Sunday 31 March 2024
    // gives 1 April.
    this.selectedDay.set(this.#keyOf(addWeeks(this.#monday(), direction === 'next' ? 1 : -1)));
    this.changeWeek.emit(direction);
  }

  protected swiped(way: 'left' | 'right'): void {
    if (!this.screen.desktop()) this.changeWeekEvent(way === 'left' ? 'next' : 'previous');
  }
}
