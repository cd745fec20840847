/*
 * Shows the calendar component in several set-ups and lists what the first group emits. The
 * pickers of that group come from an array, and their dateSelected events pass through hear() into
 * one shared list, in order of arrival. The marked calendar is reached directly instead: its
 * button calls mark(), which writes into the component's own marks signal.
 */
import { Component, signal, viewChild } from '@angular/core';
import { addDays } from 'date-fns';
import {
  CalendarComponent,
  type CalendarOptions,
} from '../../src/app/ui/date-picker/calendar-component';

/** The date picker in each of its types, and as a calendar to read. */
@Component({
  selector: 'date-picker-widgets',
  imports: [CalendarComponent],
  template: `
    @for (picker of pickers; track $index) {
      <section [attr.aria-label]="picker.id">
        <h2>{{ picker.id }}</h2>
        <calendar-comp [compOptions]="picker" (dateSelected)="hear($event)" />
      </section>
    }
    <section aria-label="marked">
      <h2>marked</h2>
      <calendar-comp #marked [compOptions]="{ date: '12-25-2030' }" />
      <button type="button" class="link" (click)="mark()">Marquer</button>
    </section>
    <section aria-label="popup">
      <h2>popup</h2>
      <calendar-comp [compOptions]="{ loaded: true, editable: true, type: 'datetime' }" />
    </section>
    <ol>
      @for (line of heard(); track $index) {
        <li>{{ line }}</li>
      }
    </ol>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 300px), 1fr));
      gap: 32px 24px;
      padding: 16px;
    }
    section {
      min-height: 330px;
    }
  `,
})
export class DatePickerWidgets {
  protected readonly heard = signal<string[]>([]);
  protected readonly marked = viewChild.required<CalendarComponent>('marked');
  /**
   * The id serves as heading and as the region's accessible name, by which the tests find a
   * picker.
   */
  protected readonly pickers: Partial<CalendarOptions>[] = [
    { id: 'date', editable: true, date: '01-31-2024' },
    { id: 'datetime', editable: true, type: 'datetime', size: 420 },
    { id: 'time', type: 'time', editable: true },
  ];

  protected hear(value: string): void {
    this.heard.update((heard) => [...heard, value]);
  }

  protected mark(): void {
    // Two kinds times six states give twelve names, from waitingLesson to pastCancelledExam.
    const looks = ['Lesson', 'Exam'].flatMap((what) =>
      ['waiting', 'confirmed', 'cancelled', 'pastWaiting', 'pastConfirmed', 'pastCancelled'].map(
        (state) => state + what,
      ),
    );
    // One look a day, starting tomorrow: waitingLesson falls on day 1 and pastCancelledExam on day
    // 12, so even the past looks get a future date.
    const marks = looks.map((look, i) => ({ date: addDays(new Date(), i + 1), look, text: look }));
    this.marked().marks.set(marks);
  }
}
