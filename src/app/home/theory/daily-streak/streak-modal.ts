/*
 * Shows the figures and dates of a streak handed in by the parent, inside the shared modal. The
 * component holds no state and derives nothing: both counts come straight from the record, and the
 * calendar gets the dates of that same record. Closing is only passed on through `closed`; the
 * component removes nothing itself.
 */
import { Component, input, output } from '@angular/core';
import { counted } from '../../../core/util/plural';
import { DailyStreakCalendarComponent } from '../../../engagement/offered/daily-streak-calendar/daily-streak-calendar-component';
import { ModalComponent, QrnPicture } from '../../../ui';
import type { Streak } from './streak-strip';

/** The present and the best run of days, and the calendar of all of them. */
@Component({
  selector: 'streak-modal',
  imports: [DailyStreakCalendarComponent, ModalComponent, QrnPicture],
  template: `
    <modal-comp
      [compOptions]="{ id: 'customModalDailyStreak', dynamicHeight: true }"
      (canClose)="closed.emit()"
    >
      <span class="tile butter"><qrn-picture name="fire" /></span>
      <h2>Mes jours d'entraînement</h2>
      <p>Réponds à une question de code par jour pour maintenir ta série</p>
      <div class="records">
        <p>
          <qrn-picture name="fire" />Série en cours
          <b>{{ counted(streak().daily_streak_current, 'jour') }}</b>
        </p>
        <p>
          <qrn-picture name="trophy" />Meilleure série
          <b>{{ counted(streak().daily_streak_max, 'jour') }}</b>
        </p>
      </div>
      <calendar-daily-streak [compOptions]="{ dailyStreakDates: streak().dates }" />
    </modal-comp>
  `,
  styles: `
    .tile {
      margin-inline: auto;
    }
    h2 {
      font: var(--type-heading);
    }
    .records {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-2);
    }
    .records p {
      display: grid;
      justify-items: center;
      padding: var(--space-2);
      border-radius: var(--radius-inner);
      background: var(--color-accent-4);
      font: var(--type-label);
    }
    b {
      font: var(--type-heading);
    }
    @media (width >= 768px) {
      h2 {
        font: var(--type-title);
      }
    }
  `,
})
export class StreakModal {
  /**
   * Required and never null, so the modal can be rendered only once there is a record.
   */
  readonly streak = input.required<Streak>();
  readonly closed = output();

  /**
   * A template reaches only the members of its class, so the imported function has to be a field
   * to be called there.
   */
  protected readonly counted = counted;
}
