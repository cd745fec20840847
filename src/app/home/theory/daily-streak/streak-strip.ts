/*
 * Draws a card with the current run and five days around today, and emits `chosen` when it is
 * tapped. The record comes in as an input, from which `days` is derived together with the clock; a
 * null record shows two placeholder bars instead of the button.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Clock } from '../../../core/util/clock';
import type { GamificationService } from '../../../engagement/offered/gamification-service';
import { QrnIcon, QrnPicture } from '../../../ui';
import { buildDailyStreakDays } from './streak-days';

/**
 * `streak-days` imports this back as a type only, so the two files form no cycle at run time.
 */
export type Streak = GamificationService['dailyStreaks'];

/** The last days of training, on a small phone. */
@Component({
  selector: 'streak-strip',
  imports: [QrnIcon, QrnPicture],
  template: `
    @if (streak(); as known) {
      <button type="button" class="card" (click)="chosen.emit()">
        <span class="top">
          Jours d’affilée
          <b><qrn-picture name="fire" [size]="24" />{{ known.daily_streak_current }}</b>
        </span>
        <span class="week" aria-hidden="true">
          @for (day of days(); track day.dayString) {
            <span [class.done]="day.isStreak" [class.today]="day.isActive">
              <i>
                @if (day.isStreak) {
                  <qrn-icon name="Check" size="smallIcon" />
                }
              </i>
              {{ day.dayString }}
            </span>
          }
        </span>
      </button>
    } @else {
      <div class="card"><i class="bone"></i><i class="bone"></i></div>
    }
  `,
  styleUrl: './streak-strip.css',
})
export class StreakStrip {
  /** Null keeps its room. */
  readonly streak = input.required<Streak | null>();
  readonly chosen = output();

  readonly #clock = inject(Clock);
  /**
   * The template tracks days by name, which works because five days in a row never repeat a
   * weekday.
   */
  protected readonly days = computed(() =>
    buildDailyStreakDays(this.streak()?.dates ?? [], this.#clock.now()),
  );
}
