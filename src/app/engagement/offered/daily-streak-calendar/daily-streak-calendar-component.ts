/*
 * Shows one month as rows of seven cells, marking today and the days found in `dailyStreakDates`.
 * `#month` holds the month on display, and `#draw` turns it into the signals for the template.
 * Moving goes through `changeMonthEvent`, which stops at the month in which the component was
 * created, redraws, and then tells the host through `changeMonth`.
 */
import {
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  type OnInit,
} from '@angular/core';
import { createGesture, type Gesture } from '@ionic/core/components';
import { addMonths, isSameMonth } from 'date-fns';
import { DateService } from '../../../core/util/date-service';
import { format } from '../../../core/util/format-date';
import { ucfirst } from '../../../core/util/utils';
import { monthGrid } from '../../../ui/date-picker/month-grid';
import { QrnIcon } from '../../../ui/icon/qrn-icon';
import { keptOptions } from '../../../ui/options/kept-options';
import { Screen } from '../../../ui/screen/screen';
import { dayText } from '../../streak-rules';

interface Cell {
  dayNumber: number;
  isStreak: boolean;
  /** It is today. */
  isActive: boolean;
}

/** A month with the days on which the student has trained, up to the present one. */
@Component({
  selector: 'calendar-daily-streak',
  imports: [QrnIcon],
  templateUrl: './daily-streak-calendar-component.html',
  styleUrl: './daily-streak-calendar-component.css',
})
export class DailyStreakCalendarComponent implements OnInit {
  readonly compOptions = input<{ dailyStreakDates?: readonly string[] } | null>();
  readonly changeMonth = output<'next' | 'previous'>();

  readonly #dates = inject(DateService);
  readonly #screen = inject(Screen);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #options = keptOptions<{ dailyStreakDates: readonly string[] }>(this.compOptions, {
    dailyStreakDates: [],
  });
  /** Months and days are those of Paris, written as plain dates. */
  readonly #lastMonth = this.#today();
  /**
   * Starts as today. `addMonths` shortens the day where it must, so 31 March 2026 goes back to 28
   * February and no month is skipped.
   */
  #month = this.#lastMonth;

  protected readonly days = [
    ['L', 'lundi'],
    ['M', 'mardi'],
    ['M', 'mercredi'],
    ['J', 'jeudi'],
    ['V', 'vendredi'],
    ['S', 'samedi'],
    ['D', 'dimanche'],
  ];
  protected readonly currentMonth = signal('');
  protected readonly weeks = signal<(Cell | null)[][]>([]);
  protected readonly isMaxMonthYear = signal(true);

  constructor() {
    let swipe: Gesture | null = null;
    // The gesture needs the rendered element, and `??=` creates it once; later runs, when
    // `desktop` changes, merely switch it on or off.
    afterRenderEffect(() => {
      swipe ??= createGesture({
        el: this.#element,
        gestureName: 'month-swipe-gesture',
        threshold: 30,
        // A swipe to the left has a negative `deltaX` and asks for the next month.
        onEnd: ({ deltaX }) => this.changeMonthEvent(deltaX < 0 ? 'next' : 'previous'),
      });
      swipe.enable(!this.#screen.desktop());
    });
    inject(DestroyRef).onDestroy(() => swipe?.destroy());
  }

  ngOnInit(): void {
    this.#draw();
  }

  protected changeMonthEvent(direction: 'next' | 'previous'): void {
    // A swipe can ask for the next month at any time, so the limit has to be held here and not by
    // a button alone.
    if (direction === 'next' && this.isMaxMonthYear()) return;
    this.#month = addMonths(this.#month, direction === 'next' ? 1 : -1);
    this.#draw();
    this.changeMonth.emit(direction);
  }

  #today(): Date {
    const now = this.#dates.now();
    return new Date(now.getFullYear(), now.getMonth(), now.getDate());
  }

  #draw(): void {
    const today = dayText(this.#today());
    const { dailyStreakDates } = this.#options();
    const cells = monthGrid(this.#month).map((day) => {
      if (!day) return null;
      const text = dayText(day);
      // Compared as text: a date counts only when it is written exactly as `dayText` writes it.
      const isStreak = dailyStreakDates.includes(text);
      return { dayNumber: day.getDate(), isStreak, isActive: text === today };
    });
    // Relies on `monthGrid` giving whole weeks: 35 cells make five rows, the second holding cells
    // 7 to 13.
    this.weeks.set(
      Array.from({ length: cells.length / 7 }, (_, i) => cells.slice(7 * i, 7 * i + 7)),
    );
    this.currentMonth.set(ucfirst(format(this.#month, 'MMMM')));
    this.isMaxMonthYear.set(isSameMonth(this.#month, this.#lastMonth));
  }
}
