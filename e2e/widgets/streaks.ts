/*
 * Feeds the streak calendar with training days counted back from now and written as year-month-day
 * text.
 */
import { Component } from '@angular/core';
import { DailyStreakCalendarComponent } from '../../src/app/engagement/offered/daily-streak-calendar/daily-streak-calendar-component';

/**
 * Holds runs of three, two and one day, with gaps between them.
 */
const days = [0, 1, 2, 5, 6, 9, 30, 31, 32, 40];

/** The days on which a student has trained. */
@Component({
  selector: 'streaks-widgets',
  imports: [DailyStreakCalendarComponent],
  template: `
    <h1>Jours d’affilée</h1>
    <calendar-daily-streak [compOptions]="{ dailyStreakDates: dates }" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 24px;
      padding: 16px;
    }
  `,
})
export class StreaksWidgets {
  /**
   * The Swedish locale writes 2026-12-31; in Paris 23:30 UTC that day already gives 2027-01-01.
   */
  protected readonly dates = days.map((ago) =>
    new Date(Date.now() - ago * 24 * 3600 * 1000).toLocaleDateString('sv', {
      timeZone: 'Europe/Paris',
    }),
  );
}
