/*
 * Chooses between the lesson calendar and the score chart by whether the student is in driving
 * mode, and loads the chart's code only when it is needed. It can also ask the shared
 * DashboardBuilder to build the big cards again.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, resource } from '@angular/core';
import { CurrentStudent } from '../../../core/student/current-student';
import { StatsCalendarComponent } from '../../../driving/lessons/offered/calendar/stats-calendar-component';
import { SessionsService } from '../../../theory/engine/offered/sessions-service';
import { StatsTextComponent } from '../../figures/stats-text/stats-text-component';
import { Screen } from '../../../ui';
import { DashboardBuilder } from '../dashboard-builder';
import { isDrivingMode } from '../small-card-choice';

/** The student's figures, beside the calendar of their lessons or the chart of their scores. */
@Component({
  selector: 'dashboard-figures',
  imports: [NgComponentOutlet, StatsCalendarComponent, StatsTextComponent],
  templateUrl: './dashboard-figures.html',
  styleUrl: './dashboard-figures.css',
  host: { '[class.drives]': 'drives()' },
})
export class DashboardFigures {
  readonly #current = inject(CurrentStudent);
  readonly #sessions = inject(SessionsService);
  readonly #builder = inject(DashboardBuilder);
  readonly #screen = inject(Screen);

  protected readonly drives = computed(() => isDrivingMode(this.#current.lifeCycle));
  /** Whoever drives does not fetch the chart of the scores. */
  protected readonly chart = resource({
    // Undefined keeps the loader from running; a plain false would count as a value and start it.
    params: () => !this.drives() || undefined,
    loader: async () => {
      const code = await import('../../figures/stats-progression/stats-progression-component');
      return code.StatsProgressionComponent;
    },
  });
  protected readonly chartInputs = { compOptions: { calledFrom: 'dashboard' } };
  /**
   * Goes by width alone: 1019 gives true, 1020 false, whatever the device.
   */
  protected readonly isIpad = computed(() => this.#screen.width() < 1020);

  /** The big cards lacked the same answers as the figures. */
  protected rebuildCards(): void {
    // Relies on an earlier prepare for the draws and clicks. In driving mode the sessions go
    // unused and the lessons are reloaded instead.
    void this.#builder.buildBigCards(this.#sessions.sessionsOrReport(this.#current.student));
  }
}
