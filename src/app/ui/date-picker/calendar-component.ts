import { Component, computed, DestroyRef, ElementRef, inject, input } from '@angular/core';
import { type OnChanges, output, signal } from '@angular/core';
import { addMonths, isSameDay } from 'date-fns';
import { format } from '../../core/util/format-date';
import { randomMinMax, ucfirst } from '../../core/util/utils';
import { QrnIcon } from '../icon/qrn-icon';
import { keptOptions } from '../options/kept-options';
import { TooltipDirective } from '../tooltip/tooltip-directive';
import { ClockFace } from './clock-face';
import { inYear, monthGrid, readDay } from './month-grid';

export interface CalendarOptions {
  id: string;
  /** In pixels, at most 300; as wide as its container without it. */
  size?: number;
  /** Floats over the page, 300 pixels wide. */
  loaded: boolean;
  /** The element that a floating picker belongs to; it keeps the picker inside the window. */
  parent?: HTMLElement;
  editable: boolean;
  type: 'date' | 'datetime' | 'time';
  /** A text is read month first. */
  date?: Date | string;
  /** Tooltip of the selected day. */
  text: string;
}

export interface DayMark {
  date: Date;
  /** One of the classes in `day-marks.css`. */
  look: string;
  /** The day's tooltip; that of its last mark counts. */
  text: string;
}

const LARGEST = 300;
const YEARS = 24;
const WEEK = ['Lundi', 'Mardi', 'Mercredi', 'Jeudi', 'Vendredi', 'Samedi', 'Dimanche'];

/** Picks a day, a day and a time, or a time; or only shows a month. */
@Component({
  selector: 'calendar-comp',
  imports: [ClockFace, QrnIcon, TooltipDirective],
  templateUrl: './calendar-component.html',
  styleUrls: ['./calendar-component.css', './day-marks.css'],
})
export class CalendarComponent implements OnChanges {
  readonly compOptions = input<Partial<CalendarOptions> | null>();
  /** "MM-DD-YYYY", "MM-DD-YYYY HH:MM" or "HH:MM". */
  readonly dateSelected = output<string>();
  readonly marks = signal<readonly DayMark[]>([]);

  protected readonly options = keptOptions<CalendarOptions>(this.compOptions, {
    id: `qrn_calendar_${randomMinMax(10000, 50000)}`,
    loaded: false,
    editable: false,
    type: 'date',
    text: 'Date sélectionnée',
  });
  readonly #now = new Date();
  readonly #container = signal(0);
  protected readonly size = computed(() => {
    const { size = 0, loaded, parent } = this.options();
    const wanted = loaded ? LARGEST : Math.min(size, LARGEST);
    if (!wanted || !parent) return wanted;
    return Math.min(wanted, innerWidth - parent.getBoundingClientRect().left - 10);
  });
  /** Of a day, in pixels; all other sizes follow it. */
  protected readonly cell = computed(() =>
    Math.floor((Math.floor((this.size() || this.#container()) / 7) * 5) / 6),
  );

  protected readonly shown = signal(this.#now);
  protected readonly selected = signal<Date | null>(null);
  protected readonly clock = signal(false);
  /** The last year of the year grid, while it is open. */
  protected readonly lastYear = signal<number | null>(null);
  protected readonly week = WEEK;
  protected readonly title = computed(() => ucfirst(format(this.shown(), 'MMMM yyyy')));
  protected readonly years = computed(() =>
    Array.from({ length: YEARS }, (_, i) => (this.lastYear() ?? 0) - YEARS + 1 + i),
  );
  protected readonly days = computed(() =>
    monthGrid(this.shown()).map((day) => (day ? this.#describe(day) : null)),
  );

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    if (typeof ResizeObserver === 'undefined') return;
    const observer = new ResizeObserver(([entry]) => {
      const width = entry?.contentRect.width ?? 0;
      if (width === this.#container()) return;
      this.#container.set(width);
      if (!this.size()) this.#start();
    });
    observer.observe(host);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  ngOnChanges(): void {
    // Without a new date, what the student has picked stays.
    const date = readDay(this.compOptions()?.date);
    if (date) this.selected.set(date);
    this.#start();
  }

  /** Once there is a width: the selected day is shown, and told. */
  #start(): void {
    this.clock.set(this.options().type === 'time');
    const day = this.selected();
    if (this.cell() && day) this.setDate(day);
  }

  setDate(day: Date): void {
    this.shown.set(day);
    const { type } = this.options();
    if (type === 'date') this.dateSelected.emit(format(day, 'MM-dd-yyyy'));
    else if (type === 'datetime') this.clock.set(true);
    else if (type !== 'time') {
      console.error('UIKIT CalendarComponent: Calendar editable type unknown!');
    }
  }

  protected setEditableDate(day: Date): void {
    if (!this.options().editable) return;
    this.selected.set(day);
    this.setDate(day);
  }

  protected timePicked(time: string): void {
    const { type, loaded } = this.options();
    if (!loaded && type !== 'time') this.clock.set(false);
    const day = this.selected();
    this.dateSelected.emit(day ? `${format(day, 'MM-dd-yyyy')} ${time}` : time);
  }

  /** A month back or on, or a page of years; 0 leads to today. */
  protected prevNext(by: -1 | 0 | 1): void {
    const year = this.lastYear();
    if (by === 0) {
      this.lastYear.set(null);
      this.shown.set(new Date());
    } else if (year !== null) this.lastYear.set(year + by * (YEARS - 1));
    else this.shown.set(addMonths(this.shown(), by));
  }

  protected toggleYear(): void {
    this.lastYear.set(this.lastYear() === null ? this.shown().getFullYear() : null);
  }

  protected changeYear(year: number): void {
    const day = inYear(this.shown(), year);
    this.shown.set(day);
    this.selected.set(day);
    this.lastYear.set(null);
  }

  #describe(day: Date) {
    const { editable, type, text } = this.options();
    const marks = this.marks().filter(({ date }) => isSameDay(date, day));
    const today = isSameDay(day, this.#now);
    const selected = this.selected();
    const chosen = selected !== null && isSameDay(day, selected);
    const classes = marks.map(({ look }) => look);
    if (!marks.length && today && !editable) classes.push('today');
    if (!marks.length && chosen) classes.push('selectedDate');
    const tooltip = marks.at(-1)?.text || (chosen ? text : today ? "Aujourd'hui" : '');
    return {
      day,
      classes: classes.join(' '),
      today,
      chosen,
      tooltip: editable && type !== 'datetime' ? '' : tooltip,
      name: format(day, 'EEEE d MMMM yyyy'),
    };
  }
}
