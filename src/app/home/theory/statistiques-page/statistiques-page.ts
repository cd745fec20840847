/*
 * Brings together the training figures, the results by theme and a promotion for prospects. `load`
 * asks for the themes and the training record side by side, and the computed values derive the
 * theme results and the failure flags from both answers. The themes can also be asked for alone,
 * through `loadThemes`.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { StatsService } from '../../../core/outlets/stats-service';
import type { Result } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import type { Theme } from '../../../theory/engine/offered/serie';
import { SeriesContext } from '../../../theory/engine/offered/series-context';
import { StatsReset } from '../../../theory/series/offered/stats-reset/stats-reset';
import { StatsProgressionComponent } from '../../figures/stats-progression/stats-progression-component';
import { StatsTextComponent } from '../../figures/stats-text/stats-text-component';
import { TrainingRecord } from '../../figures/training-record';
import { promoItem } from '../promo-item';
import { themeFigures } from '../theme-results/theme-figures';
import { ThemeResults } from '../theme-results/theme-results';
import { tips } from './tips';

/**
 * Shared by both events, so that the view and the click name the same item.
 */
const EXPERTS = promoItem('big_pack', 'stat_body', 'experts');

/** Whether the student is ready for the test: figures, scores over time, results by theme. */
@TraceMethods('StatistiquesPage')
@Component({
  selector: 'statistiques-page',
  imports: [PageFrame, StatsProgressionComponent, StatsReset, StatsTextComponent, ThemeResults],
  templateUrl: './statistiques-page.html',
  styles: `
    .big-card {
      text-align: start;
    }
  `,
})
export class StatistiquesPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #record = inject(TrainingRecord);
  readonly #series = inject(SeriesContext);
  readonly #stats = inject(StatsService);
  /**
   * Null until an answer comes; a failure is kept as a result that is not ok.
   */
  readonly #themes = signal<Result<readonly Theme[]> | null>(null);
  protected readonly tips = tips;
  /** The student is known. */
  protected readonly begun = signal(false);

  protected readonly isMember = computed(() => {
    const is = this.#current.lifeCycle;
    return is.isUserRegistered || is.isUserEngaged || is.isUserCanDrive || is.isUserDrivingSuccess;
  });
  protected readonly showsPromo = computed(() => this.begun() && this.#current.isProspect);
  protected readonly themes = computed(() => {
    const [themes, training] = [this.#themes(), this.#record.training()];
    if (!themes || !training) return null;
    // An empty list means that there is nothing to show, whereas null means that an answer is
    // still awaited.
    if (!themes.ok || !this.isMember()) return [];
    return themeFigures(themes.value, training.series ?? [], training.sessions ?? []);
  });
  /**
   * Empty lists count as present; only a missing one makes this false.
   */
  readonly #hasTraining = computed(() => {
    const training = this.#record.training();
    return Boolean(training?.series && training.sessions);
  });
  /**
   * Null is not ok either, so for a member this is also true before the themes have come.
   */
  protected readonly themesFailed = computed(
    () => this.isMember() && !(this.#themes()?.ok && this.#hasTraining()),
  );
  /** Otherwise the figures above have the button that asks again for all. */
  protected readonly onlyThemesFailed = computed(() => this.themesFailed() && this.#hasTraining());

  protected async load(): Promise<void> {
    // Set before the wait, so the promotion doesn't depend on the answers.
    this.begun.set(true);
    await this.whileHere(Promise.all([this.loadThemes(), this.#record.load()]));
    // Reported after the wait, and only if the student is a prospect by then.
    if (this.showsPromo()) this.#stats.send({ name: 'item:viewed', payload: EXPERTS });
  }

  protected async loadThemes(): Promise<void> {
    // Themes that came well stay on display while they are asked for again; a failure is cleared,
    // which takes `themes` back to null.
    if (!this.#themes()?.ok) this.#themes.set(null);
    this.#themes.set(await this.#series.getThemes(this.#current.student));
  }

  protected openPromo(): void {
    this.#stats.send({ name: 'item:clicked', payload: EXPERTS });
    void this.openLink('tunnelpaiementv2');
  }
}
