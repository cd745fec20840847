/*
 * Shows the score of the run that just ended, with the best score and the number of runs. The
 * verdict comes from the answer service or, failing that, from the browser's history entry, where
 * each load that finds one stores it again. With neither, a student who is no guest gets the known
 * totals fetched.
 */
import { Component, inject, signal } from '@angular/core';
import { CurrentStudent } from '../../../core/student/current-student';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnButton } from '../../../ui/button/qrn-button';
import { AnswerService, type CrashTestResult } from '../../engine/offered/answer-service';
import { SeriesService } from '../../engine/offered/series-service';
import { BadgeSlider } from '../badge-slider/badge-slider';
import { ScoreStar } from '../score-star/score-star';

/** A run of sudden death has ended. */
@Component({
  selector: 'sudden-death-page',
  imports: [BadgeSlider, PageFrame, QrnButton, ScoreStar],
  templateUrl: './sudden-death-page.html',
  styleUrl: './sudden-death-page.css',
})
export class SuddenDeathPage extends BasePage {
  protected override readonly countsAsView = false;
  readonly #students = inject(CurrentStudent);
  readonly #answers = inject(AnswerService);
  readonly #series = inject(SeriesService);

  protected readonly close = {
    type: 'navigationButton',
    iconName: 'Times',
    iconColor: 'white',
    backgroundColor: 'secondary-3',
  } as const;
  protected readonly replay = { type: 'blackButton', label: 'Rejouer !' } as const;

  /**
   * Stays 0 when no verdict is found, since the fetched totals hold no score for this run.
   */
  protected readonly crashTestScore = signal(0);
  /** Null when they did not come. */
  protected readonly maxScore = signal<number | null>(0);
  protected readonly numberCrash = signal<number | null>(0);

  protected async load(): Promise<void> {
    // The service goes first, so a fresh run wins over a verdict kept in the history entry.
    const verdict = this.#answers.crashTestAnswerObs.value ?? this.#keptVerdict();
    if (verdict) {
      this.crashTestScore.set(verdict.current_score);
      this.maxScore.set(verdict.max_score);
      this.numberCrash.set(verdict.sessions_count);
      // Survives a reload of this page.
      history.replaceState({ ...history.state, verdict }, '');
    } else if (!this.#students.isGuest()) {
      const known = await this.whileHere(this.#series.fetchCrashTestData());
      // A failed fetch gives null, which keeps "unknown" apart from a real 0. A guest without a
      // verdict keeps the initial zeros.
      this.maxScore.set(known.ok ? known.value.max_score : null);
      this.numberCrash.set(known.ok ? known.value.sessions_count : null);
    }
  }

  #keptVerdict(): CrashTestResult | undefined {
    // The state of a history entry can be null, hence the optional access.
    return (history.state as { verdict?: CrashTestResult } | null)?.verdict;
  }
}
